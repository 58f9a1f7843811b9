import type { Chance } from '../../../world/chance';
import type { World } from '../../../world/World';
import { activityPlan, anything, salesOf } from '../../transactions/sales';
import { countsFor } from '../countsFor';
import { addFigure, allTasks, type MissionPlan, type Missions, type TaskPlan } from '../plans';

export interface Play {
  /** The first person's place in the ranking … */
  place?: number;
  /** … and figure there; otherwise something near the target. */
  own?: number;
  allEqual?: number;
  /** Nobody has begun. */
  isEmpty?: boolean;
  without?: string;
  /** What is known of each from elsewhere. */
  known?(uid: string, task: TaskPlan): number;
}

/** Nobody knows what all this costs: turnovers are made up. */
const isSold = ({ activityUId = '', unit }: TaskPlan) =>
  unit.CalcInfoType !== 'UNT' && (activityUId === anything || Boolean(activityPlan(activityUId)));

/** Counts what people have sold while the mission ran. */
function countSales(world: World, missions: Missions, { begin, end }: MissionPlan, players: string[], task: TaskPlan): void {
  const taking = new Set(players);
  for (const { uid, activityUId, status, quantity, time } of salesOf(world)) {
    const amount = quantity * countsFor(task, activityUId);
    if (!amount || status === 'CNL' || time < begin || time >= end || !taking.has(uid)) continue;
    addFigure(missions, task.id, uid, { [status === 'DEC' ? 'declared' : 'earned']: amount });
  }
}

/** Gives the players their figures. */
export function fill(world: World, missions: Missions, chance: Chance, plan: MissionPlan, play: Play): void {
  if (play.isEmpty) return;
  const players = plan.players.filter((uid) => uid !== play.without);
  for (const task of allTasks(plan)) {
    if (isSold(task) && !play.allEqual) {
      countSales(world, missions, plan, players, task);
      continue;
    }
    if (play.known || task.kind === 'CND') {
      for (const uid of players) addFigure(missions, task.id, uid, { earned: play.known?.(uid, task) ?? task.target });
      continue;
    }
    const middle = play.own ?? task.target * (0.3 + chance.next() * 0.85);
    const place = play.place ?? Math.ceil(players.length / 3);
    const step = Math.max(1, Math.round(middle / players.length / 0.8));
    const others = players.filter((uid) => uid !== 'u1');
    const order =
      others.length < players.length
        ? [...others.slice(0, place - 1), 'u1', ...others.slice(place - 1)]
        : others;
    order.forEach((uid, i) => {
      const noise = uid === 'u1' ? 0 : Math.floor(chance.next() * step);
      // Whoever stands below is further down, whoever stands above further up; only the last ones share a figure.
      const ladder = Math.max(
        1,
        Math.round(middle) + (place - 1 - i) * step + (i > place - 1 ? noise : -noise),
      );
      const total = play.allEqual ?? ladder;
      const declared = i % 5 === 2 && play.allEqual === undefined ? Math.floor(total / 10) : 0;
      addFigure(missions, task.id, uid, { earned: total - declared, declared });
    });
  }
}
