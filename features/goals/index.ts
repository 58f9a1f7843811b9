export { BusinessGoals, type IBusinessGoalsProps } from './BusinessGoalGrid';
export { createCurrentUserBusinessGoals } from './createCurrentUserBusinessGoals';
export { GoalPopupList } from './GoalPopupList';
export { GoalSliderPopupList } from './GoalSliderPopupList';
export type { GoalPopupType } from './openLevels';
