/*
 * Joins the parts of the sign-in domain with those of `unused` into single objects for importers.
 * If both have a key, the one from `unused` wins.
 */
import { actions, consts, epics } from './actions';
import { api } from './api';
import { slices } from './reducers';
import * as unused from './unused';

export type { PasswordChange, RefreshGrant, UserGrant } from './api';
export { loginAsGuest } from './api';

export const myAuthApi = { ...api, ...unused.api };
export const myAuthConst = { ...consts, ...unused.consts };
export const myAuthAction = { ...actions, ...unused.actions };
export const myAuthEpic = { ...epics, ...unused.epics };
export const myAuthReducer = { ...slices, ...unused.slices };
