import type { ScoreInfo, ScoreType, ValueInfo } from '#/data/records';
import { localized } from './texts';

export const scoreTypes = {
  points: {
    ScoreTypeId: 1,
    Name: localized('Puan', 'Points'),
    Abbreviation: localized('puan', 'points'),
    Icon: 'star',
  },
  gold: { ScoreTypeId: 2, Name: localized('Altın', 'Gold'), Abbreviation: localized('altın', 'gold'), Icon: 'coins' },
} satisfies Record<string, ScoreType>;

export type ScoreName = keyof typeof scoreTypes;
export type Amounts = Record<ScoreName, number>;

export const scoreNames = Object.keys(scoreTypes) as ScoreName[];

export function balances(amounts: Amounts): ScoreInfo[] {
  return scoreNames.map((name, i) => ({
    ...scoreTypes[name],
    ScoreTypeName: scoreTypes[name].Name,
    Value: amounts[name],
    Ordinal: 10 - i,
    IsDefault: i === 0,
  }));
}

/** Returns an amount as cards, totals and rankings expect it. */
export function scoreValues(amount: number, score: ScoreName = 'points'): ValueInfo[] {
  return [{ Id: 1, ...scoreTypes[score], Value: amount, EarnedValue: amount, ValueInfoType: 'SCR' }];
}
