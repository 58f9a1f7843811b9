export * from './core';
export type * from './records';
export { myAuthAction, myAuthApi, myAuthConst, myAuthEpic, myAuthReducer } from './auth';
export { myCommonAction, myCommonApi, myCommonConst, myCommonEpic, myCommonReducer } from './common';
export {
  myOrganizationAction,
  myOrganizationApi,
  myOrganizationConst,
  myOrganizationEpic,
  myOrganizationReducer,
} from './organization';
