import type { ScoreTransaction } from '#/data/records';
import type { World } from '.';
import { Chance } from './chance';
import { day, timeText } from './clock';
import type { People } from './people';
import { accountOf, scoreTypes, type ScoreName } from './scores';

/** One movement of somebody's points. */
export interface Entry {
  id: number;
  uid: string;
  score: ScoreName;
  /** below 0: spent or taken */
  amount: number;
  kind: 'Mission' | 'Form' | 'Activity' | 'Manual' | 'Order' | 'Reward';
  text: string;
  time: number;
}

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
  return people.all
    .filter((person) => person.userName !== 'can')
    .flatMap((person) =>
      Array.from({ length: person.uid === 'u1' ? 70 : 12 }, (_, i) => {
        const [kind, text, sign] = sources[i % sources.length] as (typeof sources)[number];
        const score: ScoreName = i % 9 === 8 ? 'gold' : 'points';
        return {
          uid: person.uid,
          score,
          kind,
          text,
          amount: sign * chance.between(1, 20) * 10,
          time: now - chance.next() * 150 * day,
        };
      }),
    )
    .map((entry, i) => ({ id: i + 1, ...entry }));
}

/** Books a movement, so that history and balance agree. */
export function book(world: World, entry: Omit<Entry, 'id' | 'time'>): void {
  const account = accountOf(world.accounts, entry.uid);
  account.remaining[entry.score] += entry.amount;
  if (entry.amount > 0) account.earned[entry.score] += entry.amount;
  world.ledger.push({ ...entry, id: world.ledger.length + 1, time: world.clock.now() });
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
