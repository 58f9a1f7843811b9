import { mechanicCodes } from './codes';
import * as missions from './missions';

/**
 * The gamification domain: missions, forms and duels, rewards, transactions, activities, evaluations, kudos.
 * Every family has a file of its own with `api`, `consts`, `actions`, `epics` and `slices`.
 */
export const myMechanicConst = { ...mechanicCodes, ...missions.consts };
export const myMechanicAction = { ...missions.actions };
export const myMechanicApi = { ...missions.api };
export const myMechanicEpic = { ...missions.epics };
export const myMechanicReducer = { ...missions.slices };
