import type { ScoreInfo, ScoreType } from '#/data/records';
import { Chance } from './chance';
import type { People } from './people';

export const scoreTypes = {
  points: { ScoreTypeId: 1, Name: 'Puan', Abbreviation: 'puan', Icon: 'star' },
  gold: { ScoreTypeId: 2, Name: 'Altın', Abbreviation: 'altın', Icon: 'coins' },
} satisfies Record<string, ScoreType>;

export type ScoreName = keyof typeof scoreTypes;

/** What people may spend, and what they earned before they spent any of it. */
export interface Account {
  remaining: Record<ScoreName, number>;
  earned: Record<ScoreName, number>;
}

export type Accounts = Map<string, Account>;

export function createAccounts(people: People): Accounts {
  const chance = new Chance('accounts');
  const accounts: Accounts = new Map();
  for (const person of people.all) {
    const points = chance.between(4, 60) * 50;
    const gold = chance.between(0, 12) * 5;
    const isNew = person.userName === 'can';
    accounts.set(person.uid, {
      remaining: { points: isNew ? 0 : points, gold: isNew ? 0 : gold },
      earned: { points: isNew ? 0 : points + chance.between(5, 40) * 50, gold: isNew ? 0 : gold + 20 },
    });
  }
  const first = accounts.get('u1');
  if (first)
    Object.assign(first, { remaining: { points: 1200, gold: 45 }, earned: { points: 4350, gold: 80 } });
  return accounts;
}

export function accountOf(accounts: Accounts, partyUId: string): Account {
  let account = accounts.get(partyUId);
  if (!account) {
    account = { remaining: { points: 0, gold: 0 }, earned: { points: 0, gold: 0 } };
    accounts.set(partyUId, account);
  }
  return account;
}

export function balances(amounts: Record<ScoreName, number>): ScoreInfo[] {
  return (Object.keys(scoreTypes) as ScoreName[]).map((name, i) => ({
    ...scoreTypes[name],
    ScoreTypeName: scoreTypes[name].Name,
    Value: amounts[name],
    Ordinal: 10 - i,
    IsDefault: i === 0,
  }));
}
