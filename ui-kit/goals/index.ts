export { BusinessGoals, type IBusinessGoalsProps } from './BusinessGoals';
export { createCurrentUserBusinessGoals, createCurrentUserBusinessGoalsPaged } from './createBusinessGoals';
export { GoalPopupList } from './GoalPopupList';
export { GoalSliderPopupList } from './GoalSliderPopupList';
export { areOwnGoals } from './goalRules';
export type { GoalPopupType } from './openLevels';
