import { expect, it } from 'vitest';
import { duelFigures, testFigures } from './statisticsRules';

it('counts the duels won, lost and played', () => {
  const ChildrenInfo = { Completed: 2, Continue: 1, Finish: 1, Failure: 3 };
  expect(duelFigures({ DuelCount: 9, ChildrenInfo })).toEqual({ won: 4, lost: 3, played: 7 });
  const none = { Completed: null, Failure: null } as never;
  expect(duelFigures({ DuelCount: 9, ChildrenInfo: none })).toEqual({ won: 0, lost: 0, played: 0 });
});

it('sums up the tests of all kinds', () => {
  const stats = [
    { TotalFormQuantity: 2, TotalCorrectAnswerQuantity: 5 },
    { TotalFormQuantity: 1, TotalInCorrectAnswerQuantity: 4 },
  ];
  expect(testFigures(stats)).toEqual({ forms: 3, correct: 5, wrong: 4 });
  expect(testFigures(null)).toEqual({ forms: 0, correct: 0, wrong: 0 });
});
