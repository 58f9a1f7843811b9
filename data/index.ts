export * from './core';
export type * from './records';

export * from './admin';
export { myAuthAction, myAuthApi, myAuthConst, myAuthEpic, myAuthReducer } from './auth';
export * from './calendar';
export { myCommonAction, myCommonApi, myCommonConst, myCommonEpic, myCommonReducer } from './common';
export type { PingResult } from './common';
export {
  myCommunicationAction,
  myCommunicationApi,
  myCommunicationConst,
  myCommunicationEpic,
  myCommunicationReducer,
} from './communication';
export * from './external';
export { myFormAction, myFormApi, myFormConst, myFormEpic, myFormReducer } from './form';
export * from './form/typeCodes';
export {
  myMechanicAction,
  myMechanicApi,
  myMechanicConst,
  myMechanicEpic,
  myMechanicReducer,
} from './mechanic';
export {
  myOrganizationAction,
  myOrganizationApi,
  myOrganizationConst,
  myOrganizationEpic,
  myOrganizationReducer,
} from './organization';
