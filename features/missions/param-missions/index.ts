export { createCurrentUserParamMission } from './createCurrentUserParamMission';
export { type IParamMissionProps, ParamMission } from './ParamMission';
