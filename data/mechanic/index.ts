/*
 * Merges the parts of each domain into five objects, so that the rest of the app can reach them
 * through one import. The parts are joined by spreading, so if two domains export the same key,
 * the later one silently wins. Keep the names unique across the domains.
 */
import * as activities from './activities';
import { mechanicCodes } from './codes';
import * as evaluations from './evaluations';
import * as forms from './forms';
import * as formStatistics from './formStatistics';
import * as kudos from './kudos';
import * as missions from './missions';
import * as rewards from './rewards';
import * as transactions from './transactions';
import * as unused from './unused';

/**
 * The same codes are also part of `myMechanicConst`; here they can be imported by their own names.
 */
export const { MissionMechanism, MissionNodeUType, MissionStatus, MissionTaskUType, MissionUType } = mechanicCodes;

/**
 * Missions, forms, duels, rewards, transactions, activities, evaluations and kudos. Each file exports its `api`,
 * `consts`, `actions`, `epics` and `slices`.
 */
export const myMechanicConst = {
  ...mechanicCodes,
  ...missions.consts,
  ...forms.consts,
  ...formStatistics.consts,
  ...rewards.consts,
  ...transactions.consts,
  ...activities.consts,
  ...evaluations.consts,
  ...kudos.consts,
  ...unused.consts,
};
export const myMechanicAction = {
  ...missions.actions,
  ...forms.actions,
  ...formStatistics.actions,
  ...rewards.actions,
  ...transactions.actions,
  ...activities.actions,
  ...evaluations.actions,
  ...kudos.actions,
  ...unused.actions,
};
export const myMechanicApi = {
  ...missions.api,
  ...forms.api,
  ...formStatistics.api,
  ...rewards.api,
  ...transactions.api,
  ...activities.api,
  ...evaluations.api,
  ...kudos.api,
  ...unused.api,
};
export const myMechanicEpic = {
  ...missions.epics,
  ...forms.epics,
  ...formStatistics.epics,
  ...rewards.epics,
  ...transactions.epics,
  ...activities.epics,
  ...evaluations.epics,
  ...kudos.epics,
  ...unused.epics,
};
/**
 * The keys are only names for picking a reducer. A screen chooses its own key for the state, as
 * `missions.test.ts` does when it stores `userMissionDetail` as `missionDetail`.
 */
export const myMechanicReducer = {
  ...missions.slices,
  ...forms.slices,
  ...formStatistics.slices,
  ...rewards.slices,
  ...transactions.slices,
  ...activities.slices,
  ...evaluations.slices,
  ...kudos.slices,
  ...unused.slices,
};
