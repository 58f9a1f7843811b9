import type { World } from '../../world/World';
import { missionsOf } from './missionSeeds';
import { addFigure, allTasks, type Figure, type TaskPlan } from './plans';

/** The tasks of running missions that somebody takes part in. */
function openTasks(world: World, uid: string): TaskPlan[] {
  const now = world.clock.now();
  return [...missionsOf(world).byId.values()]
    .filter((plan) => now >= plan.begin && now < plan.end && plan.players.includes(uid))
    .flatMap(allTasks);
}

/** What somebody sold or did counts in every mission that asks for it. */
export function countActivity(world: World, uid: string, activityUId: string, amount: Partial<Figure>): void {
  const missions = missionsOf(world);
  for (const task of openTasks(world, uid)) {
    if (task.activityUId === activityUId) addFigure(missions, task.id, uid, amount);
  }
  missions.lastItemTime = world.clock.now();
}

/** Tasks that are done by doing something once, such as finishing a quiz. */
export function completeTasks(world: World, uid: string, isDone: (task: TaskPlan) => boolean): void {
  const missions = missionsOf(world);
  for (const task of openTasks(world, uid)) {
    if (isDone(task) && !missions.figures.get(task.id)?.has(uid)) addFigure(missions, task.id, uid, { earned: task.target });
  }
}
