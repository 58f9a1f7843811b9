import type { World } from '../../world/World';
import { missionsOf } from './missionSeeds';
import { addFigure, type LevelPlan, type MissionPlan, type TaskPlan } from './plans';

/** The same day of the next week or month. */
function endOfNext({ end, repeats }: MissionPlan): number {
  const at = new Date(end);
  return repeats === 'weekly' ? at.setDate(at.getDate() + 7) : at.setMonth(at.getMonth() + 1);
}

// Far from the ids of seeds and journeys.
const firstId = 2_000_000;

/** What is asked of people week after week, or month after month. */
export function beginNextRound(world: World, plan: MissionPlan): void {
  const missions = missionsOf(world);
  const { all, byId, byParam, figures } = missions;
  let id = Math.max(firstId, ...byId.keys()) + 1;
  const end = endOfNext(plan);
  const passed = Math.min(1, (world.clock.now() - plan.end) / (end - plan.end));
  // Those whom nobody uses the application as have gone on as before.
  const goOn = (former: TaskPlan, task: TaskPlan) => {
    // A share of the turnover grows with it; any other rate is as it was.
    const share = task.unit.CalcInfoType === 'PER' && !task.shareOf ? 1 : passed;
    for (const [uid, { earned }] of figures.get(former.id) ?? []) {
      const since = world.sessions.isSignedIn(uid) ? 0 : Math.floor(earned * share);
      if (since) addFigure(missions, task.id, uid, { earned: since });
    }
    return task;
  };
  // Levels and tasks are numbered along with their mission, which therefore takes the highest number.
  const afresh = (level: LevelPlan): LevelPlan => ({
    ...level,
    id: id++,
    tasks: level.tasks.map((task) => goOn(task, { ...task, id: id++ })),
    partitions: level.partitions?.map(afresh),
  });
  const next: MissionPlan = { ...plan, levels: plan.levels.map(afresh), begin: plan.end, end, id };
  all.push(next);
  byId.set(next.id, next);
  for (const ids of byParam.values()) {
    const at = ids.indexOf(plan.id);
    // Pages that lead through the months keep those before.
    const isOneOfMany = ids.some((one) => one !== plan.id && byId.get(one)?.name === plan.name);
    if (at >= 0) ids.splice(at, isOneOfMany ? 0 : 1, next.id);
  }
}
