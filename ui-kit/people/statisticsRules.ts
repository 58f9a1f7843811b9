import { sumOf } from '#/data/core';
import type { DuelStatistics, FormStatSummary } from '#/data/records';

/** How many tests somebody has taken, and how they answered in them. */
export function testFigures(stats: readonly FormStatSummary[] | null | undefined) {
  const sum = (field: keyof FormStatSummary) => sumOf((stats ?? []).map((stat) => stat[field]));
  return {
    forms: sum('TotalFormQuantity'),
    correct: sum('TotalCorrectAnswerQuantity'),
    wrong: sum('TotalInCorrectAnswerQuantity'),
  };
}

/** How somebody's duels ended: whoever plays to the end counts as a winner. */
export function duelFigures(stats: DuelStatistics | null | undefined) {
  const { Completed, Continue, Finish, Failure } = stats?.ChildrenInfo ?? {};
  const won = sumOf([Completed, Continue, Finish]);
  const lost = sumOf([Failure]);
  return { won, lost, played: won + lost };
}
