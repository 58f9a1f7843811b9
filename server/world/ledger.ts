import type { ScoreTransaction } from '#/data/records';
import { Chance } from './chance';
import { day, timeText } from './clock';
import type { People } from './people';
import { scoreNames, scoreTypes, type Amounts, type ScoreName } from './scores';
import type { World } from './World';

/** One movement of somebody's points. */
export interface Entry {
  id: number;
  uid: string;
  score: ScoreName;
  /** below 0: spent or taken */
  amount: number;
  kind: 'Mission' | 'Form' | 'Activity' | 'Manual' | 'Order' | 'Reward';
  text: string;
  /** Where points were spent outside the application. */
  channel?: 'TALQORA';
  time: number;
}

/** Books a movement. Balances and histories are read from here, so nothing else has to be told. */
export function book(world: World, entry: Omit<Entry, 'id' | 'time'>): void {
  world.ledger.push({ ...entry, id: world.ledger.length + 1, time: world.clock.now() });
}

function sum(world: World, uid: string, counts: (amount: number) => boolean): Amounts {
  const own = world.ledger.filter((entry) => entry.uid === uid && counts(entry.amount));
  const total = (score: ScoreName) =>
    own.reduce((all, entry) => (entry.score === score ? all + entry.amount : all), 0);
  return Object.fromEntries(scoreNames.map((score) => [score, total(score)])) as Amounts;
}

/** What somebody may spend. */
export const remaining = (world: World, uid: string): Amounts => sum(world, uid, () => true);

/** What somebody has won, spent or not. */
export const earned = (world: World, uid: string): Amounts => sum(world, uid, (amount) => amount > 0);

const sources: [Entry['kind'], string, number][] = [
  ['Mission', 'Telefon Yarışı ödülü', 1],
  ['Form', 'Ürün bilgisi quizi', 1],
  ['Activity', 'Telefon satışı', 1],
  ['Manual', 'Ay sonu düzeltmesi', -1],
  ['Manual', 'Doğum günü hediyesi', 1],
  ['Order', 'Kahve Çeki', -1],
  ['Reward', 'Altın Rozet', 1],
];

export function createLedger(people: People, now: number): Entry[] {
  const chance = new Chance('ledger');
  const entries = people.all
    .filter((person) => person.userName !== 'can')
    .flatMap(({ uid }): Omit<Entry, 'id'>[] => [
      { uid, score: 'points', kind: 'Manual', text: 'Devreden puan', amount: 500, time: now - 151 * day },
      { uid, score: 'gold', kind: 'Manual', text: 'Devreden altın', amount: 25, time: now - 151 * day },
      ...Array.from({ length: uid === 'u1' ? 70 : 12 }, (_, i) => {
        const [kind, text, sign] = sources[i % sources.length] as (typeof sources)[number];
        const score: ScoreName = i % 9 === 8 ? 'gold' : 'points';
        const size = score === 'gold' ? 1 : uid === 'u1' ? 5 : 10;
        return { uid, score, kind, text, amount: sign * chance.between(1, 20) * size, time: now - chance.next() * 150 * day };
      }),
    ]);
  return entries.map((entry, i) => ({ id: i + 1, ...entry }));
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
    TransactionTime: timeText(entry.time),
    WinTime: timeText(entry.time),
  };
}
