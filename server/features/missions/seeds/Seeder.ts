import type { missionMaker } from '../maker';
import type { MissionPlan } from '../plans';
import type { Play } from './figures';

/** Makes missions and puts them into the firm, with figures for everybody who takes part. */
export interface Seeder extends ReturnType<typeof missionMaker> {
  add(plan: MissionPlan, play?: Play): MissionPlan;
}
