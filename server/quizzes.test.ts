/*
 * Plays quizzes through the HTTP API of a back end and checks the runs, points and lifelines, and
 * also range requests for a sound. The tests share one back end, so its state is reset and a new
 * token fetched before each of them. A typical test joins a form, asks for the open questions,
 * answers the first one and then reads the form's Stat or the balance. To let time limits run out,
 * a test moves the clock through control instead of waiting.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Form, FormAnswerResult, FormLifelineUsage, FormQuestion, Id, Result, ScoreInfo } from '#/data/records';
import { runBackEnd } from './testClient';

const { origin, get, control, signIn, send } = runBackEnd();

let token: string;
beforeEach(async () => {
  // Resets before signing in, so that the token comes from the state in which the test goes on.
  await control('reset');
  token = await signIn();
});

// Has five questions of 30 seconds each, and lifelines. Users may play it three times.
const quiz = 3001;
/**
 * Zero-based positions of the right options, ordered by the question's Ordinal: the question with
 * Ordinal 5 is answered by position 2.
 */
const rightOnes = [1, 1, 1, 0, 2];

const post = async <T>(path: string, body: unknown) => (await send('POST', path, { token, body })).body as Result<T>;
const join = (form: number) => post('/api/Forms/{form}/Join'.replace('{form}', String(form)), []);
const questions = (form: number) => get<FormQuestion[]>(`/api/Users/Current/FormQuestions?formId=${form}`, token);
const detail = (form: number) => get<Form>(`/api/Users/Current/Forms/${form}`, token);
/**
 * Reads the first balance in the list, and takes an empty list as 0 points.
 */
const points = async () => (await get<ScoreInfo[]>('/api/Users/Current/RemainingBalance', token))[0]?.Value ?? 0;
const answer = (form: number, QuestionId: Id, OptionIds: Id[]) =>
  post<FormAnswerResult>(`/api/FormQuestions/${form}/Answer`, {
    FormId: form,
    AnswerType: 'ANS',
    QuestionId,
    OptionIds,
  });

/** Answers the current question. With a `shift`, the answer is wrong. */
async function answerNext(form: number, shift = 0) {
  // The first open question is the current one, so it must be fetched anew after each answer.
  const [question] = await questions(form);
  const options = question?.QuestionOptions ?? [];
  // The remainder keeps the shifted position within the list: with three options, right position 2
  // and shift 1 give (2 + 1) % 3 = 0.
  const option = options[((rightOnes[(question?.Ordinal ?? 1) - 1] ?? 0) + shift) % options.length];
  return answer(form, question?.QuestionId ?? 0, [option?.QuestionOptionId ?? 0]);
}
async function playThrough(form: number, wrong: number) {
  await join(form);
  // Wrong answers come first: with wrong = 2, the first two questions are missed and the last
  // three are right.
  for (let i = 0; i < 5; i++) await answerNext(form, i < wrong ? 1 : 0);
}

test('pays only for the latest run of a quiz', async () => {
  const before = await points();
  await playThrough(quiz, 2);
  // Three right answers bring 30 points, so each is worth 10.
  expect(await points()).toBe(before + 30);
  await join(quiz);
  // The app sends this again if the response was lost.
  await join(quiz);
  expect((await detail(quiz)).Stat).toMatchObject({ Instance: 2, Status: 'CON', AnswerCount: 0 });
  // This joins once more, but the run has no answers yet, so it stays at Instance 2, as checked
  // below.
  await playThrough(quiz, 1);
  // The four right answers replace the 30 points of the first run. Adding both runs up would give
  // before + 70.
  expect(await points()).toBe(before + 40);
  await post(`/api/Users/Current/Forms/${quiz}/Complete`, undefined);
  expect((await detail(quiz)).Stat).toMatchObject({ Instance: 2, Status: 'FIN', CorrectAnswer: 4 });
  // After Complete the quiz can't be joined again, although only two of the three plays are used.
  expect(await join(quiz)).toMatchObject({ IsError: true, ErrorCode: 9008 });
});

test('refuses to join a live quiz before it begins', async () => {
  expect(await join(3034)).toMatchObject({ IsError: true, ErrorCode: 9003 });
});

test('counts a late answer as wrong, and ends the run after the time limit of the quiz', async () => {
  await join(quiz);
  const [question] = await questions(quiz);
  await control('clock?minutes=1');
  // Position 1 is the right option here, so only the lateness can make the answer wrong.
  const option = question?.QuestionOptions?.[1]?.QuestionOptionId ?? 0;
  expect((await answer(quiz, question?.QuestionId ?? 0, [option])).Data).toMatchObject({
    IsCorrect: false,
    QuestionStatus: 'EXP',
    FormPartyStatStatus: 'CON',
  });

  // Has a limit of three minutes for all questions together.
  const timed = 3002;
  await join(timed);
  await control('clock?minutes=3.5');
  const [first] = await questions(timed);
  expect((await answer(timed, first?.QuestionId ?? 0, [])).Data).toMatchObject({ FormPartyStatStatus: 'FLR' });
  // Once the run has failed, no question is open any more.
  expect(await questions(timed)).toEqual([]);
  await control('clock');
});

test('charges points for lifelines, and replaces a wrong answer by the second one', async () => {
  await join(quiz);
  const before = await points();
  const spend = (lifeline: number, question: Id, optionIds: Id[]) =>
    post<FormAnswerResult>(
      `/api/Users/Current/Forms/${quiz}/Lifelines?formLifeLineId=${lifeline}&questionId=${question}`,
      optionIds,
    );
  const [question] = await questions(quiz);
  const id = question?.QuestionId ?? 0;
  const options = (question?.QuestionOptions ?? []).map((option) => option.QuestionOptionId);
  const half = await spend(1, id, options);
  expect(half.Data?.Options).toHaveLength(2);
  expect(half.Data?.Options).not.toContain(options[1]);

  // The server doesn't reveal the right option while a second answer is possible.
  const first = (await answer(quiz, id, [options[0] ?? 0])).Data;
  expect(first?.IsCorrect).toBe(false);
  expect(first?.CorrectOptions).toBeUndefined();
  expect((await spend(2, id, [options[1] ?? 0])).Data).toMatchObject({ IsCorrect: true, CorrectOptions: [options[1]] });
  expect(await spend(2, id, [options[1] ?? 0])).toMatchObject({ IsError: true });
  // Only the 10 points for lifelines show in the balance. The right answer has not raised it at
  // this stage of the run.
  expect(await points()).toBe(before - 10);
  const usage = await get<FormLifelineUsage>(`/api/Users/Current/Forms/${quiz}/Lifelines`, token);
  expect(usage).toMatchObject({ TotalUsedLifelineScore: 10, TotalUsedLifelineCount: 2 });
  // The second answer takes the place of the first, so one answer is counted, not two.
  expect((await detail(quiz)).Stat).toMatchObject({ CorrectAnswer: 1, AnswerCount: 1 });
});

test('no longer asks a question that the user has replaced', async () => {
  // This quiz allows 20 seconds for each question. Users can replace one question.
  const tour = 3031;
  await join(tour);
  const [question] = await questions(tour);
  const change = (id: Id) => post(`/api/Users/Current/Forms/${tour}/Lifelines?formLifeLineId=5&questionId=${id}`, []);
  expect(await change(question?.QuestionId ?? 0)).toMatchObject({ IsError: false });
  const [other] = await questions(tour);
  // The new question takes over the place of the old one, so the Ordinal is still 1.
  expect(other).toMatchObject({ Ordinal: 1, Duration: 20 });
  expect(other?.Description).not.toBe(question?.Description);
  expect(await answer(tour, question?.QuestionId ?? 0, [])).toMatchObject({ ErrorCode: 9114 });
  expect(await change(other?.QuestionId ?? 0)).toMatchObject({ IsError: true });
  // Sends answers without an option. Five rounds finish the run, so the replaced question doesn't
  // count as a sixth.
  for (let asked = 0; asked < 5; asked++) await answer(tour, (await questions(tour))[0]?.QuestionId ?? 0, []);
  expect((await detail(tour)).Stat).toMatchObject({ AnswerCount: 5, Status: 'CMP' });
});

// A WAV file has "RIFF" in bytes 0 to 3 and "WAVE" in bytes 8 to 11, so the text shows which part
// was sent. The range from 99999 gets the sound from its start with status 200, not an error.
test.each([
  ['bytes=0-3', 206, 'RIFF'],
  ['bytes=8-11', 206, 'WAVE'],
  ['bytes=99999-', 200, 'RIFF'],
])('answers a request for %s of a sound with status %i', async (Range, status, start) => {
  const headers = { Authorization: `Bearer ${token}`, Range };
  const sound = await fetch(`${origin()}/Demo/api/Media/tune.wav`, { headers });
  expect(sound.status).toBe(status);
  expect((await sound.text()).slice(0, 4)).toBe(start);
});
