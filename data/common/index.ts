import { actions, consts, epics } from './actions';
import { api } from './api';
import { slices } from './reducers';
import * as unused from './unused';

export type { PingResult } from './actions';
export type { LogEntry, Upload } from './api';

export const myCommonApi = { ...api, ...unused.api };
export const myCommonConst = { ...consts, ...unused.consts };
export const myCommonAction = { ...actions, ...unused.actions };
export const myCommonEpic = { ...epics, ...unused.epics };
export const myCommonReducer = { ...slices, ...unused.slices };
