import './mockRendering';
import { ignoreElements, tap } from 'rxjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type ActionRecord, createScreenStore, type Epic } from '#/data/core';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Form, FormAnswerResult, FormPartyStat, Result } from '#/data/records';
import { answerEpics } from '#/features/quizzes/play/epics/answerEpics';
import { lifelineEpics } from '#/features/quizzes/play/epics/lifelineEpics';
import { questionEpics } from '#/features/quizzes/play/epics/questionEpics';
import { stepEpics } from '#/features/quizzes/play/epics/stepEpics';
import { chooseSecondAnswer, endGame, setSecondAnswerLifeline } from '#/features/quizzes/play/playActions';
import { playSlices } from '#/features/quizzes/play/playSlices';
import { type DialogButtons, DialogHost } from '#/ui-kit/dialog/DialogHost';
import { setRef } from '#/ui-kit/dialog/dialogRef';
import '#/ui-kit/screenHandle';

/** The server's response to an answer, and its delay. */
let response = '{}';
/**
 * Neither this nor `response` is reset in `beforeEach`, so a value stays until another test sets
 * it.
 */
let responseMs = 0;
/** Why the server refuses to complete the form. Then it accepts the next attempt. */
let refusalOfCompletion: string | undefined;
/** The form after the end of the run, when no question is left. Without it, forms and questions load forever. */
let endedForm: Form | null = null;

/** The requests, dialogs and opened screens that follow. `AutomaticDialogs` presses the button of each dialog. */
let events: string[] = [];
/**
 * Looks `events` up at each call, because the tests replace the array instead of emptying it.
 */
const note = (event: string) => void events.push(event);

// Vitest moves this call above the imports, so `note` does not exist yet when the factory runs.
// The functions may only use it later, when they are called.
vi.mock('#/features/quizzes/play/epics/leave', () => ({
  leaveQuiz: () => note('back'),
  leaveFor: (name: string) => note(name),
  closeRun: () => note('close'),
}));
// Keeps the rest of the module and replaces only `reset`.
vi.mock('#/ui-kit/navigation', async (load) => ({
  ...(await load<object>()),
  reset: (name: string) => note(name),
}));

/**
 * Answers a dialog as soon as it is created, so what its positive button starts follows directly
 * in `events`.
 */
class AutomaticDialogs extends DialogHost {
  override create(title?: string | null, text?: string | null, buttons?: DialogButtons) {
    // A dialog with neither text nor title is noted as "result", which `dailyResult` expects. The
    // note comes before the press to keep the dialog ahead of its consequences.
    note(`"${text || title || 'result'}"`);
    buttons?.positiveButton?.onPress?.();
  }
  /**
   * Drops the content and passes no text, so such a dialog is noted by its title.
   */
  override createContent(title?: string | null, _content?: unknown, buttons?: DialogButtons) {
    this.create(title, null, buttons);
  }
}

/**
 * Showing a loaded question and requesting more questions both count as `next`, so one expectation
 * fits forms with and without a mechanism.
 */
const noted: Record<string, string> = {
  [a.setActiveQuestionIndex.Type]: 'next',
  [a.loadFormQuestions.TriggerType]: 'next',
  [a.completeForm.TriggerType]: 'complete',
  [endGame.Type]: 'end of the game',
};
/**
 * Only watches: `ignoreElements` drops the records, so this epic emits none of its own.
 */
const noteActions: Epic = (record$) =>
  record$.pipe(
    tap(({ type }) => noted[type] && note(noted[type])),
    ignoreElements(),
  );
const epics = [noteActions, ...questionEpics, ...answerEpics, ...lifelineEpics, ...stepEpics];
/**
 * All tests share this store, so a run has to begin with `store.reset()`.
 */
const store = createScreenStore(playSlices, epics);

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  endedForm = null;
  refusalOfCompletion = undefined;
  vi.stubGlobal('fetch', async (url: string) => {
    const isMutation = /(Complete|Answer)$/.test(url);
    // Without `endedForm`, a load stays pending forever and cannot add events to a test that is
    // not about loading.
    if (!isMutation && !endedForm) await new Promise(() => undefined);
    // This timer is simulated too, so the response arrives only when the test advances the clock
    // by `responseMs`.
    if (url.endsWith('Answer')) await new Promise((resolve) => setTimeout(resolve, responseMs));
    const loaded = JSON.stringify(url.includes('/FormQuestions?') ? [] : endedForm);
    // Read before the next line clears it: the first completion gets the refusal, and a second one
    // gets `{}`.
    const refusal = refusalOfCompletion;
    if (url.endsWith('Complete')) refusalOfCompletion = undefined;
    const text = url.endsWith('Answer') ? response : isMutation ? (refusal ?? '{}') : loaded;
    // A refusal also has the status 200, since it is expressed in the body by `IsError`.
    return { status: 200, headers: new Headers(), text: async () => text };
  });
  setRef(new AutomaticDialogs());
});
afterEach(() => vi.useRealTimers());

const mechanisms = [undefined, 'SQAO'];
/**
 * One of two runs is used, so the user may start another.
 */
const withRunsLeft: Partial<Form> = { MaxInstanceCount: 2, Stat: { Instance: 1 } };

/** `isLast` is null if no question is left. */
async function eventsAfter(
  action: ActionRecord,
  form: Partial<Form>,
  isLast: boolean | null = true,
  ms = 10_000,
): Promise<string> {
  store.reset();
  store.set(a.setFormDetail, { FormId: 7, ...form });
  const questions = [{ QuestionId: 1, IsLastQuestion: !!isLast }, { QuestionId: 2 }];
  // Without a mechanism, a question that is not the last has its successor in the store, so the
  // count is 2. With one, the successor must still be requested, so the count is 1. A last
  // question gives 1, and null gives 0.
  const count = isLast === null ? 0 : isLast || form.FormMechanism ? 1 : 2;
  store.set(a.setFormQuestions, questions.slice(0, count));
  if (count) store.set(a.setActiveQuestionIndex, 0);
  // Emptied after the setup, so that only what follows the action counts.
  events = [];
  store.dispatchToSlice(action);
  // The async variant also lets promises settle between timers, which the chain of requests and
  // dialogs needs. The default of 10 seconds leaves room for the delays between steps.
  await vi.advanceTimersByTimeAsync(ms);
  return events.join(', ');
}

const responseWith = (result: FormAnswerResult): Result<FormAnswerResult> => ({ IsError: false, Data: result });
/**
 * Skips the request and dispatches its successful result, so `response` and `responseMs` play no
 * part.
 */
const answered = (FormPartyStatStatus?: string) => a.answerQuestion.success(responseWith({ FormPartyStatStatus }));
const skipped = (FormPartyStatStatus?: string) =>
  a.useFormLifelines.success(responseWith({ LifelineType: 'SKQ', FormPartyStatStatus }));

test.each(['QUIZ', 'EDUC', 'SRVY'])('goes on until the last question of a form of type %s', async (FormUType) => {
  for (const FormMechanism of mechanisms) {
    // Even `CMP` must not end the run while another question follows.
    for (const action of [answered(), answered('CON'), answered('CMP'), skipped('CON')]) {
      expect(await eventsAfter(action, { FormUType, FormMechanism }, false)).toBe('next');
    }
  }
});

const celebration = 'complete, close, "TEST TAMAMLANDI!", QuizLeaderboard';
const completed = '"Testi tamamladın!", back';
const surveyCompleted = '"ANKET TAMAMLANDI!", back';
const timeUp = '"Testin geçerlilik süresi sona ermiştir.", back';
const surveyTimeUp = '"Anketin süresi sona ermiştir.", back';
const dailyResult = '"result", Main';

test.each<[kind: string, status: string | undefined, after: string, withRunsLeft: string]>([
  ['QUIZ', undefined, 'QuizResult', 'QuizResult'],
  ['QUIZ', 'CON', 'QuizResult', 'QuizResult'],
  ['QUIZ', 'CMP', celebration, 'QuizResult'],
  ['QUIZ', 'FLR', 'complete, close', 'QuizResult'],
  ['EDUC', 'CON', completed, completed],
  ['EDUC', 'CMP', celebration, 'QuizResult'],
  ['EDUC', 'FLR', 'complete, close', 'QuizResult'],
  ['SRVY', 'CMP', surveyCompleted, '"Fikrinizi başarıyla ilettiniz.", back'],
  ['SRVY', 'FLR', surveyTimeUp, surveyTimeUp],
  ['DLYQ', 'CON', dailyResult, dailyResult],
  ['DLYQ', 'CMP', `${dailyResult}, complete, close`, `${dailyResult}, complete, close`],
  ['REAL', 'CON', 'end of the game', 'end of the game'],
  ['REAL', 'FLR', 'end of the game', 'end of the game'],
])(
  'after the last answer of a form of type %s with the status %s: %s',
  async (FormUType, status, after, repeatable) => {
    for (const FormMechanism of mechanisms) {
      const form = { FormUType, FormMechanism };
      expect(await eventsAfter(answered(status), form)).toBe(after);
      // With a run left, the same status can end differently: a `QUIZ` with `CMP` goes to
      // `QuizResult` instead of being completed and celebrated.
      expect(await eventsAfter(answered(status), { ...form, ...withRunsLeft })).toBe(repeatable);
      // A run can fail before its last question.
      if (status === 'FLR') expect(await eventsAfter(answered(status), form, false)).toBe(after);
    }
  },
);

test('names the survey only if its questions come one by one', async () => {
  expect(await eventsAfter(answered('CON'), { FormUType: 'SRVY' })).toBe(completed);
  expect(await eventsAfter(answered('CON'), { FormUType: 'SRVY', FormMechanism: 'SQAO' })).toBe(surveyCompleted);
});

// Of these statuses, only `FLR` ends differently from an answer: a dialog and the leaderboard
// instead of `complete, close`.
test.each([
  ['CON', 'QuizResult'],
  ['CMP', celebration],
  ['FLR', '"Sınav başarısız.", QuizLeaderboard'],
])('after a skipped last question with the status %s: %s', async (status, after) => {
  expect(await eventsAfter(skipped(status), { FormUType: 'QUIZ' })).toBe(after);
});

// `EXP` takes precedence over the wrong answer, so the text about the time appears instead of a
// result.
test('says that the time was up when the daily question is answered after midnight', async () => {
  const late = a.answerQuestion.success(responseWith({ IsCorrect: false, QuestionStatus: 'EXP' }));
  expect(await eventsAfter(late, { FormUType: 'DLYQ' })).toBe('"Testin geçerlilik süresi sona ermiştir.", Main');
});

test('closes a quiz only when the user has seen the result of the last answer', async () => {
  // Stops the clock at 480 ms, when the completion has been requested but the `close` that follows
  // it in the full run has not happened.
  expect(await eventsAfter(answered('FLR'), { FormUType: 'QUIZ' }, true, 480)).toBe('complete');
});

test('ignores the refusal of an answer once the run is over', async () => {
  // The null for `isLast` leaves no question in the store, which is how the run counts as over
  // here.
  const refused = { ...a.answerQuestion.failure(null, { for: 1 }), refusal: { ErrorCode: '9112' } };
  expect(await eventsAfter(refused, { FormUType: 'QUIZ' }, null)).toBe('');
});

const failed = '"Beklenmedik bir durum oluştu, lütfen tekrar deneyin."';

test.each([
  ['closes a quiz when an answer fails after its time', [{ QuestionId: 1 }], `close, ${failed}`],
  ['keeps a quiz open that the user has left and opened again before an answer failed', null, failed],
])('%s', async (_title, questions, after) => {
  store.reset();
  store.set(a.setFormDetail, { FormId: 7, FormUType: 'QUIZ' });
  // The start of 1970 is long past, so the time is up in both cases. They differ only in whether
  // question 1 is still in the store.
  store.set(a.setFormDeadline, new Date(0));
  store.set(a.setFormQuestions, questions);
  events = [];
  store.dispatchToSlice(a.answerQuestion.failure(null, { for: 1 }));
  await vi.advanceTimersByTimeAsync(1000);
  expect(events.join(', ')).toBe(after);
});

const finished = '"Kullanıcı formu bitirdi.", back';

test.each([
  ['closes a quiz that the server refuses to complete', '9112', 'complete, "Kullanıcı formu bitirdi.", close'],
  [
    'completes a quiz again after the refusal of a gateway',
    undefined,
    `complete, "Beklenmedik bir durum oluştu, lütfen tekrar deneyin.", ${celebration}`,
  ],
])('%s', async (_title, ErrorCode, after) => {
  // `JSON.stringify` omits an undefined `ErrorCode`, so the gateway case sends only `IsError`. The
  // second `complete` in its expectation is the first word of `celebration`.
  refusalOfCompletion = JSON.stringify({ IsError: true, ErrorCode });
  expect(await eventsAfter(answered('CMP'), { FormUType: 'QUIZ' })).toBe(after);
});

test.each([
  ['QUIZ', 'CMP', `"SÜPER", ${celebration}`, '"SÜPER", QuizResult'],
  ['QUIZ', 'FLR', '"Bilgilendirme", complete, close', '"Bilgilendirme", QuizResult'],
  ['QUIZ', 'FIN', finished, finished],
  ['SRVY', 'CMP', finished, finished],
])('when a form of type %s is already over with the status %s: %s', async (FormUType, Status, after, repeatable) => {
  // The status and the runs left come from the loaded form, not from the one that `eventsAfter`
  // puts in the store. Merging `Stat` keeps `Instance` beside `Status`.
  const opened = (form: Partial<Form>) => {
    const action = a.loadCurrentUserFormDetail.success({
      FormId: 7,
      FormUType,
      ...form,
      Stat: { ...form.Stat, Status },
    });
    return eventsAfter(action, { FormUType }, null);
  };
  expect(await opened({})).toBe(after);
  expect(await opened(withRunsLeft)).toBe(repeatable);
});

/**
 * For a daily question with `FIN`, `AnswerCount` decides: 1 leads to this text, 0 to `timeUp`.
 */
const dailyCompleted = '"Günün sorusunu cevapladın!", Main';
test.each<[kind: string, stat: Partial<FormPartyStat>, after: string, withRunsLeft?: string]>([
  ['QUIZ', { Status: 'CMP' }, `"SÜPER", ${celebration}`, '"SÜPER", QuizResult'],
  ['QUIZ', { Status: 'FLR' }, '"Bilgilendirme", complete, close', '"Bilgilendirme", QuizResult'],
  ['QUIZ', { Status: 'CON' }, 'QuizResult', 'QuizResult'],
  ['EDUC', { Status: 'CMP' }, celebration, 'QuizResult'],
  ['SRVY', { Status: 'CMP' }, surveyCompleted, '"Fikrinizi başarıyla ilettiniz.", back'],
  ['SRVY', { Status: 'FIN' }, surveyCompleted],
  ['SRVY', { Status: 'FLR' }, surveyTimeUp],
  ['DLYQ', { Status: 'FIN', AnswerCount: 1 }, dailyCompleted],
  ['DLYQ', { Status: 'CMP', AnswerCount: 1 }, `${dailyCompleted}, complete, close`],
  ['DLYQ', { Status: 'FIN', AnswerCount: 0 }, timeUp],
])(
  'after the last answer without a result, when a form of type %s has the state %j: %s',
  async (FormUType, stat, after, repeatable) => {
    // A trigger, unlike `answered`, sends the request through the stubbed fetch.
    const answer = a.answerQuestion.trigger({ FormId: 7, QuestionId: 1, AnswerType: 'ANS' }, { for: 1 });
    const eventsWith = (form: Partial<Form>) => {
      // Setting `endedForm` lets the loads finish, so the app can learn the outcome from the form
      // when the answer brings none.
      endedForm = { FormId: 7, FormUType, ...form, Stat: { ...form.Stat, ...stat } };
      return eventsAfter(answer, { FormUType });
    };
    response = '';
    expect(await eventsWith({})).toBe(after);
    if (repeatable) expect(await eventsWith(withRunsLeft)).toBe(repeatable);
    // The response to an earlier attempt was lost. The app then also loads the questions again.
    response = '{"IsError":true,"ErrorCode":"9112"}';
    // The `next` is the repeated load of the questions, whose trigger is noted under that name. It
    // returns an empty list, so no question is left and the outcome is the same as before.
    expect(await eventsWith({})).toBe(`next, ${after}`);
  },
);

const inTurn = {
  FormUType: 'QUIZ',
  FormMechanism: 'SQAO',
  HasLifeline: true,
  FormLifelines: [{ FormLifelineId: 1, LifelineType: 'DCA' }],
};

/** Sends an answer to the first of several questions that come one by one. */
function answerFirst(result: FormAnswerResult, AvailableCount = 1) {
  response = JSON.stringify(responseWith(result));
  store.reset();
  store.set(a.setFormDetail, { FormId: 7, ...inTurn });
  store.set(a.setFormQuestions, [{ QuestionId: 1, QuestionUType: 'SCHO' }]);
  store.dispatchToSlice(a.loadFormLifelines.success({ LifelineDetails: [{ FormLifelineId: 1, AvailableCount }] }));
  events = [];
  store.dispatchToSlice(a.answerQuestion.trigger({ FormId: 7, QuestionId: 1, AnswerType: 'ANS' }, { for: 1 }));
}

/** Expects that the next question is requested after this time, and not before. */
async function expectNextAfter(ms: number) {
  // Allows 20 ms on either side: for 1000, nothing may be noted by 980 ms, and exactly one `next`
  // must be there by 1020 ms.
  await vi.advanceTimersByTimeAsync(ms - 20);
  expect(events).toEqual([]);
  await vi.advanceTimersByTimeAsync(40);
  expect(events).toEqual(['next']);
}

// The times fit one rule: 1000 ms after the answer or 500 ms after its response, whichever is
// later. A response after 900 ms gives 900 + 500 = 1400. A wrong answer that can be corrected
// stays for 1000 ms after the response, so 500 + 1000 = 1500.
test.each([
  { after: 'a correct answer', ms: 100, IsCorrect: true, AvailableCount: 1, requestedAt: 1000 },
  { after: 'a correct answer', ms: 500, IsCorrect: true, AvailableCount: 1, requestedAt: 1000 },
  { after: 'a correct answer', ms: 900, IsCorrect: true, AvailableCount: 1, requestedAt: 1400 },
  { after: 'a wrong answer', ms: 500, IsCorrect: false, AvailableCount: 0, requestedAt: 1000 },
  { after: 'a wrong answer that can be corrected', ms: 500, IsCorrect: false, AvailableCount: 1, requestedAt: 1500 },
])(
  'requests the next question $requestedAt ms after $after whose response takes $ms ms',
  async ({ ms, IsCorrect, AvailableCount, requestedAt }) => {
    responseMs = ms;
    answerFirst({ IsCorrect }, AvailableCount);
    await expectNextAfter(requestedAt);
  },
);

test('shows the result of a second answer as long as that of a first one', async () => {
  responseMs = 0;
  answerFirst({ IsCorrect: false });
  // By the rule above, the first answer's request is due at 1000 ms, 400 ms from here. The silence
  // of 980 ms expected below therefore also proves that the second answer cancels it.
  await vi.advanceTimersByTimeAsync(600);
  store.set(setSecondAnswerLifeline, { FormLifelineId: 1 });
  store.set(chooseSecondAnswer, [2]);
  store.dispatchToSlice(a.useFormLifelines.success(responseWith({ LifelineType: 'DCA', IsCorrect: true })));
  await expectNextAfter(1000);
});
