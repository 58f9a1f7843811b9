/*
 * Joins the organization code from two sources into five exported objects. The spread of `unused`
 * comes last, so its entry wins when both sources share a key.
 */
import { actions, consts, epics } from './actions';
import { api } from './api';
import { slices } from './reducers';
import * as unused from './unused';

export const myOrganizationApi = { ...api, ...unused.api };
export const myOrganizationConst = { ...consts, ...unused.consts };
export const myOrganizationAction = { ...actions, ...unused.actions };
export const myOrganizationEpic = { ...epics, ...unused.epics };
export const myOrganizationReducer = { ...slices, ...unused.slices };
