import type { World } from '../../world/World';
import { missionsOf } from './missionSeeds';
import { addFigure, allTasks, type Figure, type TaskPlan } from './plans';
import { payingFor } from './prizes';
import { openMissions } from './ranking';

/** What somebody sold or did counts in every mission that asks for it. */
export function countActivity(world: World, uid: string, activityUId: string, amount: Partial<Figure>): void {
  const missions = missionsOf(world);
  const asking = openMissions(world, uid).flatMap(allTasks).filter((task) => task.activityUId === activityUId);
  payingFor(world, uid, () => asking.forEach((task) => addFigure(missions, task.id, uid, amount)));
  missions.lastItemTime = world.clock.now();
}

/** Tasks that are done by doing something once, such as finishing a quiz. */
export function completeTasks(world: World, uid: string, isDone: (task: TaskPlan) => boolean): void {
  const missions = missionsOf(world);
  const isNew = (task: TaskPlan) => !missions.figures.get(task.id)?.has(uid);
  const done = openMissions(world, uid).flatMap(allTasks).filter((task) => isNew(task) && isDone(task));
  payingFor(world, uid, () => done.forEach((task) => addFigure(missions, task.id, uid, { earned: task.target })));
}
