/*
 * Defines the two kinds of score and shapes amounts of them for responses. The names carry both
 * languages until `inLanguage` picks one.
 */
import type { ScoreInfo, ScoreType, ValueInfo } from '#/data/records';
import { localized } from './texts';

/**
 * `satisfies` checks the entries but keeps their keys, from which `ScoreName` is derived.
 */
export const scoreTypes = {
  points: { Name: localized('Puan', 'Points'), Abbreviation: localized('puan', 'points'), Icon: 'star' },
  gold: { Name: localized('Altın', 'Gold'), Abbreviation: localized('altın', 'gold'), Icon: 'coins' },
} satisfies Record<string, ScoreType>;

export type ScoreName = keyof typeof scoreTypes;
export type Amounts = Record<ScoreName, number>;

/**
 * Follows the order of `scoreTypes`, so points come first and `balances` makes them the default.
 */
export const scoreNames = Object.keys(scoreTypes) as ScoreName[];

export const scoreTypeIds: Record<ScoreName, number> = { points: 1, gold: 2 };

export function scoreInfo(score: ScoreName, Value: number): ScoreInfo {
  const { Name, Icon } = scoreTypes[score];
  return { ScoreTypeId: scoreTypeIds[score], ScoreTypeName: Name, Name, Icon, Value };
}

export function balances(amounts: Amounts): ScoreInfo[] {
  // Points get the ordinal 10 and gold 9.
  return scoreNames.map((name, i) => ({
    ...scoreInfo(name, amounts[name]),
    Ordinal: 10 - i,
    IsDefault: i === 0,
  }));
}

/** Returns an amount as cards, totals and rankings expect it. */
export function scoreValues(amount: number, score: ScoreName = 'points', earned = amount): ValueInfo[] {
  const ScoreTypeId = scoreTypeIds[score];
  // Unless told otherwise, the earned value equals the amount.
  return [{ Id: 1, ScoreTypeId, ...scoreTypes[score], Value: amount, EarnedValue: earned, ValueInfoType: 'SCR' }];
}
