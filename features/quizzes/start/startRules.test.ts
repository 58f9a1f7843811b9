/*
 * Checks the rules of the start screen as pure functions: buttons offered, chances left, duration
 * and passing texts, and the grouping of question rules. Most forms come from one helper that
 * describes a joined form with a given status and run number.
 */
import { beforeAll, describe, expect, test } from 'vitest';
import type { Form } from '#/data/records';
import { changeLanguage } from '#/ui-kit/texts';
import { chancesLeft, durationText, passRule, startActions } from './startRules';
import { questionGroups } from './questionGroups';

// The expected texts below are Turkish, so the language must be set before the first test runs.
beforeAll(() => changeLanguage('tr'));

/**
 * Allows three runs unless overridden; the extra fields are spread last so that they win.
 */
const played = (Status: string, Instance: number, more: Partial<Form> = {}): Partial<Form> => ({
  FormUType: 'QUIZ',
  IsJoin: true,
  MaxInstanceCount: 3,
  Stat: { Status, Instance },
  ...more,
});

describe('startActions', () => {
  // The case with texts uses 10 and 9 on purpose: compared as texts, "10" sorts before "9" and no
  // run would be left.
  test.each<[string, string, Partial<Form>]>([
    ['join', 'before the first run', { FormUType: 'QUIZ' }],
    ['start', 'during a run', played('CON', 1)],
    ['again complete ranking', 'after a run with others left', played('CMP', 1)],
    [
      'again complete ranking',
      'if the numbers of runs are texts',
      JSON.parse('{"IsJoin":true,"MaxInstanceCount":"10","Stat":{"Status":"CMP","Instance":"9"}}'),
    ],
    ['complete ranking', 'after the last run', played('CMP', 3)],
    ['again ranking', 'after a run that failed', played('FLR', 1)],
    ['ranking', 'once it is completed', played('FIN', 1)],
    ['', 'after a survey', played('CMP', 1, { FormUType: 'SRVY', MaxInstanceCount: 1 })],
  ])('offers "%s" %s', (actions, _when, form) => expect(startActions(form).join(' ')).toBe(actions));
});

// A limit of 250 is hidden before the first run, being at least 200, but counts down from 249 once
// one is played.
test.each<[string | null, Partial<Form>]>([
  ['3', { MaxInstanceCount: 3 }],
  ['-', played('CMP', 3)],
  ['-', played('FIN', 1)],
  ['-', {}],
  [null, { MaxInstanceCount: 250 }],
  ['249', played('CMP', 1, { MaxInstanceCount: 250 })],
  [null, played('CMP', 1, { FormUType: 'SRVY' })],
])('returns %s as the chances left', (left, form) => expect(chancesLeft(form)).toBe(left));

// 3725 is 3600 + 2 × 60 + 5; units of zero are left out, so 300 gives minutes only.
test.each([
  [3725, '1 saat 2 dk 5 sn'],
  ['300', '5 dk'],
  [5, '5 sn'],
  [0, ''],
  [undefined, ''],
])('formats %s seconds as "%s"', (seconds, text) => expect(durationText(seconds)).toBe(text));

test('returns the rule for passing only if it has a value', () => {
  expect(passRule({ FormTheory: 'WLS', TheoryType: 'CNT', TheoryValue: 2 })).toBe(
    'Tamamlaman İçin Gereken Yanlış Limiti',
  );
  expect(passRule({ FormTheory: 'WWS', TheoryType: 'CNT', TheoryValue: 0 })).toBeNull();
});

// The two alike rules add up to 10 questions although another stands between them. The last has no
// prizes, so it stays apart with a score of 0.
test('groups question rules with the same number, time and prizes', () => {
  const rule = (QuestionCount: number, ...values: number[]) => ({
    QuestionCount,
    Duration: 20,
    FormQuestionPrizes: values.map((PrizeValue) => ({ PrizeType: 'SCR', PrizeValue })),
  });
  expect(questionGroups([rule(5, 10), rule(3, 10), rule(5, 10), rule(5)])).toEqual([
    { count: 10, score: 10, seconds: 20 },
    { count: 3, score: 10, seconds: 20 },
    { count: 5, score: 0, seconds: 20 },
  ]);
});
