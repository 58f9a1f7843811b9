import { rounded } from '#/data/core';
import type { LeaderboardEntry, ValueInfo } from '#/data/records';

const isWhole = ({ Icon }: ValueInfo) => Icon !== 'percent';
const whole = (value: number | null | undefined) => value && rounded(value);

/** Values with or without what is declared but not approved yet. */
export const shownValues = (values: readonly ValueInfo[] | null | undefined, includeDeclared: boolean): ValueInfo[] =>
  (values ?? []).map((info) =>
    includeDeclared ? info : { ...info, Value: info.EarnedValue, IsHidden: info.IsEarnedHidden },
  );

export const wholeValues = (values: readonly ValueInfo[]): ValueInfo[] =>
  values.map((info) => (isWhole(info) ? { ...info, Value: whole(info.Value) } : info));

/** A ranking by what is counted: places and whole numbers, with or without declarations. */
export const shownRows = (rows: readonly LeaderboardEntry[] | null, includeDeclared: boolean): LeaderboardEntry[] =>
  (rows ?? []).map((row) => ({
    ...row,
    Rank: includeDeclared ? row.Rank : row.EarnedRank,
    ValueInfos: wholeValues(shownValues(row.ValueInfos, includeDeclared)),
  }));
