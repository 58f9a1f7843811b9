import type { ScoreTransaction } from '#/data/records';
import { SeededRandom } from './SeededRandom';
import { day, dayStart, hour, monthStart, timeText } from './clock';
import { isNew } from './people';
import { scoreNames, scoreTypes, type Amounts, type ScoreName } from './scores';
import { localized } from './texts';
import type { World } from './World';

/** A change of a user's balance. */
export interface Entry {
  id: number;
  uid: string;
  score: ScoreName;
  /** Negative if the points were spent or taken away. */
  amount: number;
  kind: 'Mission' | 'Form' | 'Activity' | 'Manual' | 'Order' | 'Reward';
  text: string;
  /** The mission that has paid the points. */
  missionId?: number;
  /** Set if the points were spent outside the app. */
  channel?: 'TALQORA';
  time: number;
}

/** Changes a balance. Balances and lists of transactions are both computed from these entries. */
export function book(world: World, entry: Omit<Entry, 'id' | 'time'> & { time?: number }): void {
  world.ledger.push({ time: world.clock.now(), ...entry, id: world.ledger.length + 1 });
}

function sum(world: World, uid: string, counts: (amount: number) => boolean): Amounts {
  const own = world.ledger.filter((entry) => entry.uid === uid && counts(entry.amount));
  const total = (score: ScoreName) => own.reduce((all, entry) => (entry.score === score ? all + entry.amount : all), 0);
  return Object.fromEntries(scoreNames.map((score) => [score, total(score)])) as Amounts;
}

/** Returns the user's balances. */
export const remaining = (world: World, uid: string): Amounts => sum(world, uid, () => true);

/** Returns all that the user has ever earned. */
export const earned = (world: World, uid: string): Amounts => sum(world, uid, (amount) => amount > 0);

/** Adds manual transactions, the last of which raises the balance to a sum that buys something. */
export function openAccounts(world: World): void {
  const random = new SeededRandom('accounts');
  for (const person of world.people.all) {
    if (isNew(person)) continue;
    const { uid } = person;
    const manual = (text: string, amount: number, time: number, score: ScoreName = 'points') =>
      book(world, { uid, score, amount, kind: 'Manual', text, time });
    const daysAgo = (days: number) => dayStart(world.openedAt, -days) + 9 * hour;
    const monthsAgo = (months: number) => monthStart(world.openedAt, 1 - months) - hour;
    manual(localized('Doğum günü hediyesi', 'Birthday present'), 100, daysAgo(random.between(5, 140)));
    manual(localized('Ay sonu düzeltmesi', 'Correction at the end of the month'), -20, monthsAgo(random.between(1, 3)));
    manual(
      localized('İş yıl dönümü', 'Work anniversary'),
      random.between(2, 12) * 5,
      daysAgo(random.between(5, 140)),
      'gold',
    );
    // `messageSeeds` contains a notification about these points.
    if (uid === 'u1') manual(localized('Sayım gecesi', 'Stocktaking night'), 50, world.openedAt - 1.9 * day);
    const wish = uid === 'u1' ? 1200 : random.between(4, 60) * 50;
    const missing = wish - remaining(world, uid).points;
    if (missing > 0) manual(localized('Devreden puan', 'Carried over'), missing, monthsAgo(6));
  }
}

export function entryRecord(entry: Entry): ScoreTransaction & { WinTime: string } {
  return {
    ScoreTransactionId: entry.id,
    ReferenceType: entry.kind,
    Explanation: entry.text,
    Summary: entry.text,
    ActionType: entry.amount < 0 ? 'O' : 'I',
    Score: Math.abs(entry.amount),
    ScoreType: scoreTypes[entry.score],
    WinTime: timeText(entry.time),
  };
}
