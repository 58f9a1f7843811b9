import type { World } from '../../world/World';
import { missionsOf } from './missionSeeds';
import { addFigure, type LevelPlan, type MissionPlan, type TaskPlan } from './plans';

/** Returns the same day of the next week or month. */
function endOfNext({ end, repeats }: MissionPlan): number {
  const at = new Date(end);
  return repeats === 'weekly' ? at.setDate(at.getDate() + 7) : at.setMonth(at.getMonth() + 1);
}

// Above the ids of all other missions.
const firstId = 2_000_000;

/** Starts the next week or month of a repeating mission. */
export function beginNextRound(world: World, plan: MissionPlan): void {
  const missions = missionsOf(world);
  const { all, byId, byParam, figures } = missions;
  let id = Math.max(firstId, ...byId.keys()) + 1;
  const end = endOfNext(plan);
  const passed = Math.min(1, (world.clock.now() - plan.end) / (end - plan.end));
  // Users who aren't signed in go on at their former pace.
  const carryOver = (former: TaskPlan, task: TaskPlan) => {
    // Shares of a turnover target grow over time, other rates stay the same.
    const share = task.unit.CalcInfoType === 'PER' && !task.shareOf ? 1 : passed;
    for (const [uid, { earned }] of figures.get(former.id) ?? []) {
      const since = world.sessions.isSignedIn(uid) ? 0 : Math.floor(earned * share);
      if (since) addFigure(missions, task.id, uid, { earned: since });
    }
    return task;
  };
  // The mission itself gets the highest id, because only ids of missions are checked when the next one starts.
  const copyLevel = (level: LevelPlan): LevelPlan => ({
    ...level,
    id: id++,
    tasks: level.tasks.map((task) => carryOver(task, { ...task, id: id++ })),
    partitions: level.partitions?.map(copyLevel),
  });
  const next: MissionPlan = { ...plan, levels: plan.levels.map(copyLevel), begin: plan.end, end, id };
  all.push(next);
  byId.set(next.id, next);
  for (const ids of byParam.values()) {
    const at = ids.indexOf(plan.id);
    // Screens that show several months keep the former ones.
    const isOneOfMany = ids.some((one) => one !== plan.id && byId.get(one)?.name === plan.name);
    if (at >= 0) ids.splice(at, isOneOfMany ? 0 : 1, next.id);
  }
}
