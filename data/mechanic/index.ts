import { mechanicCodes } from './codes';

/**
 * The gamification domain: missions, forms and duels, rewards, transactions, activities, evaluations, kudos.
 * Every family has a file of its own with `api`, `consts`, `actions`, `epics` and `slices`.
 */
export const myMechanicConst = { ...mechanicCodes };
export const myMechanicAction = {};
export const myMechanicApi = {};
export const myMechanicEpic = {};
export const myMechanicReducer = {};
