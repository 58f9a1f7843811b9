export { createCurrentUserParamMission } from './createCurrentUserParamMission';
export { type IParamMissionProps, ParamMission } from './ParamMission';
export type { LevelPageProps } from './LevelPage';
export { PageCard } from './PageCard';
export { shownParty } from './shownParty';
