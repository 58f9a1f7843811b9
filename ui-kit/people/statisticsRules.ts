import { sumOf } from '#/data/core';
import type { DuelStatistics, FormStatSummary } from '#/data/records';

/** Sums up a user's tests and their answers. */
export function testFigures(stats: readonly FormStatSummary[] | null | undefined) {
  const sum = (field: keyof FormStatSummary) => sumOf((stats ?? []).map((stat) => stat[field]));
  return {
    forms: sum('TotalFormQuantity'),
    correct: sum('TotalCorrectAnswerQuantity'),
    wrong: sum('TotalInCorrectAnswerQuantity'),
  };
}

/** Counts a user's duels. Every duel played to the end counts as won. */
export function duelFigures(stats: DuelStatistics | null | undefined) {
  const { Completed, Continue, Finish, Failure } = stats?.ChildrenInfo ?? {};
  const won = sumOf([Completed, Continue, Finish]);
  const lost = sumOf([Failure]);
  return { won, lost, played: won + lost };
}
