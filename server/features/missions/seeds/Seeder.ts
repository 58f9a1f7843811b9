import type { missionMaker } from '../maker';
import type { MissionPlan } from '../plans';
import type { Progress } from './figures';

/** Creates missions and adds them, with the figures of their players. */
export interface Seeder extends ReturnType<typeof missionMaker> {
  add(plan: MissionPlan, play?: Progress): MissionPlan;
}
