import { featureState, type World } from '../../world/World';
import { countsFor } from './countsFor';
import { missionsOf } from './missionSeeds';
import { addFigure, allTasks, type Figure, type TaskPlan } from './plans';
import { payCompletedLevels } from './prizes';
import { openMissions } from './ranking';

/** Counts an activity in all missions of the user that include it and were running at that time. */
export function countActivity(
  world: World,
  uid: string,
  activityUId: string,
  amount: Partial<Figure>,
  doneAt = world.clock.now(),
): void {
  const missions = missionsOf(world);
  const { earned = 0, declared = 0 } = amount;
  payCompletedLevels(world, uid, () => {
    for (const task of openMissions(world, uid, doneAt).flatMap(allTasks)) {
      const worth = countsFor(task, activityUId);
      if (worth) addFigure(missions, task.id, uid, { earned: earned * worth, declared: declared * worth });
    }
  });
  missions.lastItemTime = world.clock.now();
}

/** Completes tasks that take a single step, such as finishing a quiz. */
export function completeTasks(world: World, uid: string, isDone: (task: TaskPlan) => boolean): void {
  const missions = missionsOf(world);
  const isNew = (task: TaskPlan) => !missions.figures.get(task.id)?.has(uid);
  const done = openMissions(world, uid)
    .flatMap(allTasks)
    .filter((task) => isNew(task) && isDone(task));
  payCompletedLevels(world, uid, () =>
    done.forEach((task) => addFigure(missions, task.id, uid, { earned: task.target })),
  );
}

const seenOf = featureState(() => ({ entries: 0 }));

/** Updates the mission for the users' levels, which counts all points that they have earned. */
export function updateUserLevels(world: World): void {
  const seen = seenOf(world);
  if (seen.entries === world.ledger.length) return;
  seen.entries = world.ledger.length;
  const earned = new Map<string, Figure>();
  for (const { uid, score, amount } of world.ledger) {
    if (score !== 'points' || amount < 0) continue;
    earned.set(uid, { earned: (earned.get(uid)?.earned ?? 0) + amount, declared: 0 });
  }
  const { byId, byParam, figures, rankings } = missionsOf(world);
  const plans = (byParam.get('SegmentMission') ?? []).flatMap((id) => byId.get(id) ?? []);
  for (const { id } of plans.flatMap(allTasks)) figures.set(id, earned);
  rankings.clear();
}
