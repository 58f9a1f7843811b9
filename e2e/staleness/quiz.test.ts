/*
 * Runs the real slices and epics of the quiz screen against a fake `fetch`, and checks that a quiz
 * goes on after late, lost, refused or empty responses. Tests put the server's next responses into
 * `says`, then send a request or dispatch the outcome of an answer or a lifeline directly, and
 * look at the state that follows. They share one store, which is reset and given a loaded form
 * before each test. The rendering mocks are imported first, so that they are in place before the
 * quiz modules load.
 */
import './mockRendering';
import { beforeEach, expect, it, vi } from 'vitest';
import { createScreenStore, failedTriggers } from '#/data/core';
import { myMechanicAction as a } from '#/data/mechanic';
import type { FormAnswerResult, Result } from '#/data/records';
import { takeStep } from '#/features/quizzes/play/playActions';
import { playSlices } from '#/features/quizzes/play/playSlices';
import { answerEpics } from '#/features/quizzes/play/epics/answerEpics';
import { lifelineEpics } from '#/features/quizzes/play/epics/lifelineEpics';
import { formRequest, questionEpics } from '#/features/quizzes/play/epics/questionEpics';
import { stepEpics } from '#/features/quizzes/play/epics/stepEpics';
import '#/ui-kit/screenHandle';

const store = createScreenStore(playSlices, [...questionEpics, ...answerEpics, ...lifelineEpics, ...stepEpics]);
/**
 * A function, because each check has to read the current state. A stored value would stay the same
 * while `waitFor` repeats its check.
 */
const info = () => store.getState().currentInfo;
const aForm = { FormId: 7, FormMechanism: 'SQAO' };

/** The server's responses, and whether they are slow. */
let says: { form: object | null; questions: object[]; isSlow?: boolean };
beforeEach(async () => {
  store.reset();
  says = { form: aForm, questions: [] };
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  vi.stubGlobal('fetch', async (url: string) => {
    // Reads `says` when the request starts, before any delay. A slow response thus keeps the old
    // data, even if a test replaces `says` in the meantime.
    const { form, questions, isSlow } = says;
    const answer = url.includes('FormQuestions') ? questions : form;
    if (isSlow) await new Promise((resolve) => setTimeout(resolve, 50));
    // `null` makes the request fail with status 500. An empty list is truthy, so it is a
    // successful response without questions.
    return { status: answer ? 200 : 500, headers: new Headers(), text: async () => JSON.stringify(answer) };
  });
  store.dispatchToSlice(formRequest(aForm));
  // Waits for the form, so that the tests start with a loaded form and this request can't
  // interfere with them.
  await vi.waitFor(() => expect(info().formDetail).toEqual(aForm));
});

it('can retry if the result fails to load after the last question', async () => {
  // The questions are still an empty list, which means that none are left. The store then loads
  // the form for the result, and that request fails.
  says.form = null;
  void store.sendRequest(a.loadFormQuestions, 7);
  await vi.waitFor(() => expect(failedTriggers(info(), [a.loadCurrentUserFormDetail])).toHaveLength(1));
});

it('ignores a late response that contains the answered question', async () => {
  says.questions = [{ QuestionId: 1 }];
  await store.sendRequest(a.loadFormQuestions, 7);
  says.isSlow = true;
  void store.sendRequest(a.loadFormQuestions, 7);
  // The slow request has already started and will deliver question 1 after 50 ms. This new object
  // has no `isSlow`, so question 2 arrives before it.
  says = { form: aForm, questions: [{ QuestionId: 2 }] };
  store.set(takeStep, { step: 'askNext', after: { questionId: 1, answer: null } });
  // Lasts longer than the 50 ms of the slow response. `waitFor` would succeed as soon as question
  // 2 is there, before the late response could replace it.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(info().questions).toEqual([{ QuestionId: 2 }]);
});

/**
 * A failure without a refusal: the app doesn't know whether the server got the answer. The 1
 * matches the `QuestionId` of the first question in the tests below.
 */
const lostAnswer = a.answerQuestion.failure(null, { for: 1 });
const refusedAnswer = (ErrorCode: string) => ({ ...lostAnswer, refusal: { ErrorCode } });

it('loads the next question if the server refuses an answer after a lost response', async () => {
  says.questions = [{ QuestionId: 1 }];
  await store.sendRequest(a.loadFormQuestions, 7);
  says.questions = [{ QuestionId: 2 }];
  store.dispatchToSlice(lostAnswer);
  // The code differs from the '9114' used below, so this test doesn't depend on that code but on
  // the lost response before it.
  store.dispatchToSlice(refusedAnswer('unknown'));
  await vi.waitFor(() => expect(info().questions).toEqual(says.questions));
});

it('loads a question only once more if the server keeps refusing its answer', async () => {
  says.questions = [{ QuestionId: 1 }];
  await store.sendRequest(a.loadFormQuestions, 7);
  store.dispatchToSlice(refusedAnswer('9114'));
  // Checked without waiting, because the refusal removes the question at once and the reload
  // follows.
  expect(info().questions).toBeNull();
  await vi.waitFor(() => expect(info().questions).toEqual(says.questions));
  store.dispatchToSlice(refusedAnswer('9114'));
  // A second reload would have set the questions to null by now, as it did above. That they are
  // still here shows that the store doesn't load in a loop.
  expect(info().questions).toEqual(says.questions);
});

it('goes on with the next question of a survey if the server accepts each answer only once', async () => {
  // Turns the form into a survey. Its questions are loaded together, so going on means a higher
  // index and not another request.
  store.set(a.setFormDetail, { FormId: 7, FormUType: 'SRVY' });
  says.questions = [{ QuestionId: 1 }, { QuestionId: 2 }];
  await store.sendRequest(a.loadFormQuestions, 7);
  store.dispatchToSlice(refusedAnswer('9114'));
  await vi.waitFor(() => expect(info().activeQuestionIndex).toBe(1));
});

// Neither refusal shows that the server already has the answer: one has a different code, the
// other has none. The survey must stay at its question, or the answer could be lost.
it.each([
  ['the server', { ErrorCode: '9113' }],
  ['a gateway', {}],
])('keeps the question of a survey if %s refuses the answer after a lost response', async (_who, refusal) => {
  store.set(a.setFormDetail, { FormId: 7, FormUType: 'SRVY' });
  says.questions = [{ QuestionId: 1 }, { QuestionId: 2 }];
  await store.sendRequest(a.loadFormQuestions, 7);
  store.dispatchToSlice(lostAnswer);
  store.dispatchToSlice({ ...lostAnswer, refusal });
  // The index is 0 from the start, so `waitFor` would succeed immediately. The pause gives a wrong
  // step the time to happen.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(info().activeQuestionIndex).toBe(0);
});

// None of these responses contains the remaining options, so the store has to get them with new
// requests.
it.each([null, {}, { IsError: false, Data: null }])(
  'loads the question and the points again when a lifeline is confirmed with %j',
  async (response) => {
    const options = [1, 2, 3, 4].map((QuestionOptionId) => ({ QuestionOptionId }));
    says.questions = [{ QuestionId: 1, QuestionOptions: options }];
    await store.sendRequest(a.loadFormQuestions, 7);
    const FormQuestionPrizePartyStats = [{ PrizeValue: 10 }];
    // Set after the first load, so the new values can only come from a reload. Of the options 1 to
    // 4, `slice(2)` leaves 3 and 4.
    says = {
      form: { ...aForm, FormQuestionPrizePartyStats },
      questions: [{ QuestionId: 1, QuestionOptions: options.slice(2) }],
    };
    store.dispatchToSlice(a.useFormLifelines.success(response as Result<FormAnswerResult>));
    const loaded = { questions: says.questions, activeQuestionPrizes: FormQuestionPrizePartyStats };
    await vi.waitFor(() => expect(info()).toMatchObject(loaded));
  },
);
