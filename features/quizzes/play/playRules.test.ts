import { describe, expect, test } from 'vitest';
import type { Form, FormLifelineUsage, FormQuestion } from '#/data/records';
import { isUsable, lifelinesOf } from './lifelineRules';
import { newsOf } from './newsOf';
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
  ['a moment, when that is over', 1, { Duration: 30, StartTime: ago(40) }, {}],
  ['its own time from now on', 30.5, { Duration: 30 }, {}],
  ['the rest of the form', 540.5, {}, { CompletionDuration: '600', Stat: { StartTime: ago(60) } }],
  ['the time of the form', 600.5, { Duration: 0 }, { CompletionDuration: 600 }],
  ['no clock', undefined, {}, { CompletionDuration: 0, Stat: { StartTime: ago(60) } }],
])('a question has %s', (_what, seconds, question, form) => {
  const deadline = questionDeadline(aQuestion(question), aForm(form), now);
  expect(deadline ? (deadline.getTime() - now) / 1000 : undefined).toBe(seconds);
});

test('a form that is over stays over', () => {
  const form = aForm({ CompletionDuration: 60, Stat: { StartTime: ago(90) } });
  expect(formDeadline(form, now)?.getTime()).toBeLessThan(now);
});

describe('the questions of a run', () => {
  const [first, second] = [aQuestion(), aQuestion({ QuestionId: 2 })];
  const inTurn = aForm({ FormMechanism: 'SQAO', QuestionCount: 5 });
  test.each([
    ['all at once', { formDetail: aForm(), questions: [first, second], activeQuestionIndex: 1 }, 2, 2, true],
    ['one after the other', { formDetail: inTurn, questions: [second], activeQuestionIndex: 1 }, 2, 5, false],
    [
      'the last of them',
      { formDetail: inTurn, questions: [aQuestion({ IsLastQuestion: true })], activeQuestionIndex: 4 },
      1,
      5,
      true,
    ],
    ['more than were announced', { formDetail: inTurn, questions: [second], activeQuestionIndex: 6 }, 2, 7, false],
  ])('%s', (_how, info, id, count, isLast) => {
    expect(activeQuestion(info)?.QuestionId).toBe(id);
    expect(questionCount(info)).toBe(count);
    expect(isLastQuestion(info)).toBe(isLast);
  });
});

test('a quiz that somebody comes back to goes on where it was left', () => {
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
  [false, { MaxInstanceCount: 3 }],
])('another run is left: %s, for %o', (isLeft, form) => expect(hasRunsLeft(aForm(form))).toBe(isLeft));

test('an answer is not judged by what was right in the question before; in a duel nothing else tells', () => {
  const info = {
    formDetail: aForm({ FormMechanism: 'SQAO', QuestionCount: 5 }),
    questions: [aQuestion({ QuestionId: 2, Description: 'Which?' })],
    activeQuestionIndex: 1,
    correctIndexes: [0],
    wrongIndexes: [],
    correctIds: ['a'],
    sentAnswer: { FormId: 1, QuestionId: 2, OptionIds: ['b'] },
  } as unknown as PlayInfo;
  expect(newsOf(info)).toBe('Soru 2/5. Which?');
  expect(newsOf({ ...info, formDetail: aForm({ FormMechanism: 'SQAO', FormUType: 'DUEL' }) })).toBe('Yanlış Cevap');
});

describe('a lifeline', () => {
  const of = (LifelineType: string, Score = 0) => ({ FormLifelineId: 1, LifelineType, Score });
  const usage: FormLifelineUsage = {
    TotalUsedLifelineScore: 60,
    LifelineDetails: [{ FormLifelineId: 1, AvailableCount: 1 }],
  };
  const usable = (type: string, question: Partial<FormQuestion>, isCorrect: boolean | null = null, score = 0) =>
    isUsable(of(type, score), { form: aForm({ LifelineScore: 100 }), usage, question: aQuestion(question), isCorrect });

  test.each([
    ['FFC SKQ CNQ EXT FRZ', 'for one choice', {}, null],
    ['DCA', 'once there is a result', {}, false],
    ['SKQ CNQ EXT FRZ', 'for a pair', { OptionType: 'PLR' }, null],
    ['', 'for several choices', { IsMultiple: true }, null],
    ['EXT FRZ', 'for an order', { QuestionUType: 'RANK' }, null],
  ])('of the kinds "%s" helps %s', (kinds, _when, question, isCorrect) =>
    expect(
      ['FFC', 'DCA', 'SKQ', 'CNQ', 'EXT', 'FRZ'].filter((type) => usable(type, question, isCorrect)).join(' '),
    ).toBe(kinds),
  );

  test('costs no more than is left for lifelines', () => {
    expect([40, 41].map((score) => usable('EXT', {}, null, score))).toEqual([true, false]);
  });

  test('is only offered once it is known how often it can be used', () => {
    const form = aForm({ HasLifeline: true, FormLifelines: [of('EXT')] });
    expect([usage, { LifelineDetails: [] }, null].map((one) => lifelinesOf(form, one).length)).toEqual([1, 0, 0]);
  });
});
