import { actions, consts, epics } from './actions';
import { api } from './api';
import { slices } from './reducers';
import * as unused from './unused';

export type { DuelPoolRequest, DuelRequest } from './api';
export * from './typeCodes';

export const myFormApi = { ...api, ...unused.api };
export const myFormConst = { ...consts, ...unused.consts };
export const myFormAction = { ...actions, ...unused.actions };
export const myFormEpic = { ...epics, ...unused.epics };
export const myFormReducer = slices;
