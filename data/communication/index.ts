/*
 * Merges two sets of api calls, constants, actions, epics and reducers into the domain's public
 * objects; for a key in both, `unused` wins, being spread last.
 */
import { actions, consts, epics } from './actions';
import { api } from './api';
import { slices } from './reducers';
import * as unused from './unused';

export const myCommunicationApi = { ...api, ...unused.api };
export const myCommunicationConst = { ...consts, ...unused.consts };
export const myCommunicationAction = { ...actions, ...unused.actions };
export const myCommunicationEpic = { ...epics, ...unused.epics };
export const myCommunicationReducer = { ...slices, ...unused.slices };
