import { describe, expect, test } from 'vitest';
import type { Form, FormLifelineUsage, FormQuestion } from '#/data/records';
import { isUsable, lifelinesOf } from './lifelineRules';
import { announcementOf } from './announcementOf';
import type { PlayInfo } from './playSlices';
import {
  activeQuestion,
  answeredBefore,
  formDeadline,
  hasRunsLeft,
  isLastQuestion,
  questionCount,
  questionDeadline,
} from './runRules';

const now = new Date('2026-05-04T10:00:00').getTime();
const ago = (seconds: number) => new Date(now - seconds * 1000).toISOString();
const aQuestion = (more: Partial<FormQuestion> = {}): FormQuestion => ({
  QuestionId: 1,
  QuestionUType: 'SCHO',
  ...more,
});
const aForm = (more: Partial<Form> = {}): Form => ({ FormId: 1, FormUType: 'QUIZ', ...more });

test.each<[string, number | undefined, Partial<FormQuestion>, Partial<Form>]>([
  ['its own time', 20.5, { Duration: 30, StartTime: ago(10) }, { CompletionDuration: 600 }],
  ['another second if its own time is up', 1, { Duration: 30, StartTime: ago(40) }, {}],
  ['its own time from now if it has no start', 30.5, { Duration: 30 }, {}],
  ['its own time from now if it starts in the year 9999', 30.5, { Duration: 30, StartTime: '9999-12-31T23:59:59' }, {}],
  ['the time that is left for the form', 540.5, {}, { CompletionDuration: '600', Stat: { StartTime: ago(60) } }],
  ['the whole time of a form that has not started', 600.5, { Duration: 0 }, { CompletionDuration: 600 }],
  ['no deadline without a limit', undefined, {}, { CompletionDuration: 0, Stat: { StartTime: ago(60) } }],
])('gives a question %s', (_what, seconds, question, form) => {
  const deadline = questionDeadline(aQuestion(question), aForm(form), now);
  expect(deadline ? (deadline.getTime() - now) / 1000 : undefined).toBe(seconds);
});

test('does not extend a form whose time is up', () => {
  const form = aForm({ CompletionDuration: 60, Stat: { StartTime: ago(90) } });
  expect(formDeadline(form, now)?.getTime()).toBeLessThan(now);
});

describe('the questions of a run', () => {
  const [first, second] = [aQuestion(), aQuestion({ QuestionId: 2 })];
  const inTurn = aForm({ FormMechanism: 'SQAO', QuestionCount: 5 });
  test.each([
    ['if all are known', { formDetail: aForm(), questions: [first, second], activeQuestionIndex: 1 }, 2, 2, true],
    ['if they come one by one', { formDetail: inTurn, questions: [second], activeQuestionIndex: 1 }, 2, 5, false],
    [
      'at the last one',
      { formDetail: inTurn, questions: [aQuestion({ IsLastQuestion: true })], activeQuestionIndex: 4 },
      1,
      5,
      true,
    ],
    [
      'if there are more than announced',
      { formDetail: inTurn, questions: [second], activeQuestionIndex: 6 },
      2,
      7,
      false,
    ],
  ])('are counted %s', (_how, info, id, count, isLast) => {
    expect(activeQuestion(info)?.QuestionId).toBe(id);
    expect(questionCount(info)).toBe(count);
    expect(isLastQuestion(info)).toBe(isLast);
  });
});

test('resumes a quiz at the first open question', () => {
  const info = {
    formDetail: aForm({ QuestionCount: 5 }),
    questions: [aQuestion(), aQuestion()],
    activeQuestionIndex: 0,
  };
  expect([answeredBefore(info), questionCount(info)]).toEqual([3, 5]);
  // All questions are answered, or none are known yet.
  expect([[], null].map((questions) => answeredBefore({ ...info, questions }))).toEqual([4, 0]);
  expect(answeredBefore({ ...info, questions: [], activeQuestionIndex: 1 })).toBe(0);
  // In a duel, the list only holds the current question.
  expect(answeredBefore({ ...info, formDetail: aForm({ FormUType: 'DUEL', QuestionCount: 5 }) })).toBe(0);
});

test.each<[boolean, Partial<Form>]>([
  [true, { MaxInstanceCount: 2, Stat: {} }],
  [true, { MaxInstanceCount: 3, Stat: { Instance: 2 } }],
  [false, { MaxInstanceCount: 3, Stat: { Instance: 3 } }],
  [false, { MaxInstanceCount: 1, Stat: {} }],
  [true, { MaxInstanceCount: 3 }],
])('returns %s from hasRunsLeft for %o', (isLeft, form) => expect(hasRunsLeft(aForm(form))).toBe(isLeft));

test('announces a result from the correct options only in a duel', () => {
  const info = {
    formDetail: aForm({ FormMechanism: 'SQAO', QuestionCount: 5 }),
    questions: [aQuestion({ QuestionId: 2, Description: 'Which?' })],
    activeQuestionIndex: 1,
    correctIndexes: [0],
    wrongIndexes: [],
    correctIds: ['a'],
    sentAnswer: { FormId: 1, QuestionId: 2, OptionIds: ['b'] },
  } as unknown as PlayInfo;
  expect(announcementOf(info)).toEqual({ question: 'Soru 2/5. Which?' });
  const duel = aForm({ FormMechanism: 'SQAO', FormUType: 'DUEL' });
  expect(announcementOf({ ...info, formDetail: duel })).toEqual({ result: 'Yanlış Cevap' });
});

describe('lifelines', () => {
  const of = (LifelineType: string, Score = 0) => ({ FormLifelineId: 1, LifelineType, Score });
  const usage: FormLifelineUsage = {
    TotalUsedLifelineScore: 60,
    LifelineDetails: [{ FormLifelineId: 1, AvailableCount: 1 }],
  };
  const usable = (type: string, question: Partial<FormQuestion>, isCorrect: boolean | null = null, score = 0) =>
    isUsable(of(type, score), { form: aForm({ LifelineScore: 100 }), usage, question: aQuestion(question), isCorrect });

  test.each([
    ['FFC SKQ CNQ EXT FRZ', 'for single choice', {}, null],
    ['DCA', 'after a wrong answer', {}, false],
    ['SKQ CNQ EXT FRZ', 'for a pair', { OptionType: 'PLR' }, null],
    ['', 'for multiple choice', { IsMultiple: true }, null],
    ['EXT FRZ', 'for a ranking', { QuestionUType: 'RANK' }, null],
  ])('only "%s" can be used %s', (kinds, _when, question, isCorrect) =>
    expect(
      ['FFC', 'DCA', 'SKQ', 'CNQ', 'EXT', 'FRZ'].filter((type) => usable(type, question, isCorrect)).join(' '),
    ).toBe(kinds),
  );

  test('cannot cost more than the points left for them', () => {
    expect([40, 41].map((score) => usable('EXT', {}, null, score))).toEqual([true, false]);
  });

  test('are hidden until the server says how often they can be used', () => {
    const form = aForm({ HasLifeline: true, FormLifelines: [of('EXT')] });
    expect([usage, { LifelineDetails: [] }, null].map((one) => lifelinesOf(form, one).length)).toEqual([1, 0, 0]);
  });
});
