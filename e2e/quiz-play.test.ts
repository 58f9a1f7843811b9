/*
 * Plays quizzes, live quizzes and surveys on a phone, and compares what the user sees with what
 * the server has stored. Most tests begin with start, which joins a form and opens it, and many
 * end with serverState, which tells whether an answer was counted, and how often. In between they
 * disturb requests with phone.control or a route of the page, and move time with the page's clock.
 * Listeners, routes and disturbances must be in place before the press that sends the request.
 * After pauseAtQuestion, timers fire only when the test runs or resumes the clock.
 */
import type { Route } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Form } from '#/data/records';
import { setupPhones } from './harness';
import type { Phone } from './Phone';

const openPhone = setupPhones();

// `orion` gives 30 seconds for each question, `weekly` an hour for all.
const orion = { FormId: 3001, FormUType: 'QUIZ' };
const weekly = { FormId: 3003, FormUType: 'QUIZ' };
const survey = { FormId: 3032, FormUType: 'SRVY' };
// 20 seconds for each question, streaks, and lifelines that change the question or its time.
const tour = { FormId: 3031, FormUType: 'QUIZ' };
// All players get the same question at the same time.
const live = { FormId: 3037, FormUType: 'REAL' };

/**
 * minutesBehind shifts the server's clock before the sign-in, so the app meets the difference from
 * its first request. A negative number puts the phone ahead. minutesLate shifts it after joining,
 * so that the user seems to have spent that time on the form.
 */
async function start(form: Pick<Form, 'FormId' | 'FormUType'>, { minutesBehind = 0, minutesLate = 0 } = {}) {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.control('clock', { minutes: minutesBehind });
  await phone.startAs('ayse');
  // Responses to later requests would correct the app's clock, and undo what a test does to it.
  await phone.waitForHome();
  await phone.control('join', { user: 'ayse', form: Number(form.FormId) });
  // This must follow the joining, from which the time for the form counts. With 10 minutes of the
  // hour that `weekly` gives, the countdown starts just below 50 minutes.
  if (minutesLate) await phone.control('clock', { minutes: minutesLate });
  await phone.open('Quiz', { formDetail: form });
  return phone;
}

/** Returns the state of the quiz on the server. */
async function serverState(phone: Phone, { FormId }: Pick<Form, 'FormId'>) {
  return phone.control('run', { user: 'ayse', form: Number(FormId) });
}

/** Returns a list to which each answer is added when it is sent. */
function collectAnswers(phone: Phone) {
  // The list keeps growing after it has been returned, and holds only answers sent after this
  // call. Tests therefore call it before the press in question, and read its length later.
  const sent: unknown[] = [];
  phone.page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/Answer')) sent.push(request.postDataJSON());
  });
  return sent;
}

/** Pauses the clock while a question is shown, once it can be answered. */
async function pauseAtQuestion(phone: Phone) {
  await phone.pauseClock();
  // The paused clock can't cancel the timer of the current second, so let it end.
  await phone.page.waitForTimeout(1000);
  // Time on the paused clock passes only here, so that the timers which are due in this second can
  // fire before the test goes on.
  await phone.page.clock.runFor(1000);
}

/**
 * The focus may move a moment after the screen has changed, and an element without a label gives
 * no name. Callers therefore poll for the label they expect.
 */
const focusOf = (phone: Phone) => phone.page.evaluate(() => document.activeElement?.ariaLabel);

test('sends one answer for three presses, and applies lifelines to the next question', async () => {
  const phone = await start(orion);
  const sent = collectAnswers(phone);
  // The 30 seconds have just begun, so anything from 29 down to 10 is accepted, which leaves room
  // for a slow start.
  await phone.see(/^00 : [12]\d$/);
  await phone.control('delay', { path: '/Answer', ms: 500 });
  // All three clicks happen in one go inside the page, before the app can draw the option as
  // disabled. Clicks by Playwright would wait until the option is enabled again.
  await phone.find('48').evaluate((option) => [1, 2, 3].forEach(() => (option as HTMLElement).click()));
  await phone.see('Puan: 10', 'USB-C');
  expect(sent).toHaveLength(1);

  await phone.press('lifeline_FFC');
  await phone.waitUntilGone('USB-A');
  await phone.page
    .getByRole('log')
    .getByText(/^Kalan seçenekler: USB-C, /)
    .waitFor({ state: 'attached' });
  // The used lifeline is disabled, so the focus moves to the question.
  await expect.poll(() => focusOf(phone)).toBe('Soru');
  // The result is shown for a second. After that, it would be too late for the lifeline.
  await pauseAtQuestion(phone);
  // The first try is wrong on purpose. lifeline_DCA then allows a second one, and both tries
  // together count as one answer: with the first question, that makes the AnswerCount of 2 below.
  await phone.find('Mini USB').click();
  await phone.find('lifeline_DCA').click();
  await phone.page.clock.resume();
  // The question waits for the second answer.
  await phone.press('USB-C');
  await phone.see('Puan: 20', '14');
  expect(await serverState(phone, orion)).toMatchObject({ AnswerCount: 2, CorrectAnswer: 2 });

  // Two lifelines have cost five points each.
  await phone.press('header_back');
  await phone.press('MainMenuIcon');
  // The points that the quiz gives don't change this balance: 1.200 less two times 5 is 1.190.
  await phone.see('1.190');
});

test('offers no second answer once the last one has ended the run', async () => {
  const phone = await start(orion);
  for (const answer of ['48', 'USB-C', '14']) await phone.press(answer);
  await phone.see('4/5');
  await phone.press('Ekran silinir');
  await phone.see('5/5');
  // With a running clock, the app could leave for the result before the lifeline is checked.
  await pauseAtQuestion(phone);
  await phone.find('Android').click();
  // The comma shows that the result has been added to the option's label, so the response has
  // arrived. Before that, a disabled lifeline would prove nothing about the end of the run.
  await phone.see(/^Android, /);
  expect(await phone.find('lifeline_DCA').isDisabled()).toBe(true);
  await phone.page.clock.resume();
  await phone.waitForRoute('QuizResult');
});

test('counts an answer once when its response was lost', async () => {
  const phone = await start(orion);
  phone.allowConsoleError(/ERR_INCOMPLETE/);
  await phone.control('dropResponse', { path: '/Answer' });
  await phone.press('48');
  await phone.see(/^Beklenmedik bir durum oluştu/);
  await phone.press('KAPAT');
  // The server has already counted the first press, and only its response was lost. It must
  // recognize the second one, so the score is 10 and not 20.
  await phone.press('48');
  await phone.see('Bu soru zaten kapanmıştı.', 'Puan: 10', 'USB-C');
  expect(await serverState(phone, orion)).toMatchObject({ AnswerCount: 1, CorrectAnswer: 1 });

  // Users who leave meanwhile are told that an answer doesn't count.
  await phone.control('delay', { path: '/Answer', ms: 60_000 });
  // The delay keeps this refusal back until the user has left the quiz, so the message has to
  // appear on another screen.
  await phone.control('refuse', { path: '/Answer', code: 9112 });
  await phone.press('USB-C');
  await phone.page.goBack();
  await phone.control('clear');
  await phone.see('Kullanıcı formu bitirdi.');
});

test('offers a retry when the next question fails to load', async () => {
  const phone = await start(orion);
  phone.allowConsoleError(/500/);
  await phone.see('48');
  // The question mark limits the failure to the loading of questions. Answers go to a path like
  // FormQuestions/3001/Answer, which doesn't match.
  await phone.control('fail', { path: '/FormQuestions?' });
  await phone.press('48');
  await phone.press('TEKRAR DENE');
  // At least 20 of the 30 seconds must be left, so the failed attempt hasn't used up the time of
  // the new question.
  await phone.see('USB-C', /^00 : 2\d$/);

  // While the next question loads, it is too late for a second answer.
  await phone.control('delay', { path: '/FormQuestions?', ms: 60_000 });
  const next = phone.page.waitForRequest(/FormQuestions\?/);
  await phone.press('Mini USB');
  await next;
  await expect.poll(() => phone.find('lifeline_DCA').isDisabled()).toBe(true);
  await phone.control('clear');
  await phone.see('3/5');
});

test('reports that the quiz was finished on another phone', async () => {
  const phone = await start(orion);
  await phone.see('48');
  await phone.control('play', { user: 'ayse', form: orion.FormId });
  await pauseAtQuestion(phone);
  await phone.find('48').click();
  // The clock is paused, so each poll moves it by 100 ms before it looks. The app's timers thus
  // fire in small steps until the message is there.
  const isTold = async () => {
    await phone.page.clock.runFor(100);
    return phone.find('SÜPER').isVisible();
  };
  await expect.poll(isTold, { timeout: 20_000 }).toBe(true);
  // This is longer than the 30 seconds of the question. A countdown that went on behind the
  // message would end now and get in the way of the result.
  await phone.page.clock.runFor(40_000);
  await phone.page.clock.resume();
  await phone.press('KAPAT');
  await phone.see('Test Sonucu');
});

test('continues after an answer or a skipped question without a result', async () => {
  const phone = await start(orion);
  await phone.page.route(/\/(Answer|Lifelines\?.*)$/, async (route) => {
    const response = await route.fetch();
    const { Data } = await response.json();
    const { LifelineType, FormPartyStatStatus } = Data;
    // The server has handled the request, but the app learns little of it: a lifeline keeps only
    // its type and the status, and an answer gets no Data at all. The app has to go on without
    // knowing the result.
    await route.fulfill({
      response,
      json: { IsError: false, ...(LifelineType && { Data: { LifelineType, FormPartyStatStatus } }) },
    });
  });
  await phone.press('48');
  await phone.see('2/5', 'USB-C');
  await phone.press('lifeline_SKQ');
  await phone.see('3/5', '14');
});

test('completes a quiz whose answers are confirmed without a result', async () => {
  const phone = await start(weekly);
  // There is one bare confirmation for each of the five questions, so the last one must complete
  // the quiz, too.
  await phone.control('confirm', { path: '/Answer', method: 'POST', times: 5 });
  for (const answer of ['48', 'USB-C', '14', 'Ekran silinir', 'Linux Mint']) await phone.press(answer);
  await phone.see('SÜPER', 'Linux Mint');
  await phone.press('KAPAT');
  await phone.see('TEST TAMAMLANDI!');
  expect(await serverState(phone, weekly)).toMatchObject({ Status: 'FIN' });
});

test('applies a lifeline whose response was lost, even after the user has left', async () => {
  const phone = await start(orion);
  phone.allowConsoleError(/ERR_INCOMPLETE/);
  await phone.see('12');
  await phone.control('dropResponse', { path: '/Lifelines' });
  await phone.press('lifeline_FFC');
  await phone.see(/Tekrar denemeden önce kontrol et\.$/);
  await phone.press('KAPAT');
  // The option disappears although the app never got the response, so it must have found out in
  // another way that the lifeline was used.
  await phone.waitUntilGone('12');
  await phone.press('header_back');
  await phone.open('Quiz', { formDetail: orion });
  await phone.see('48');
  // The right option is visible by now, so the question is complete, and a wrong option that had
  // come back would be counted.
  expect(await phone.find('12').count()).toBe(0);
});

test('applies a lifeline that was used on another device', async () => {
  const phone = await start(orion);
  // The second phone signs in as the same user without a reset, which would take away the quiz
  // that start has joined.
  const other = await openPhone();
  await other.startAs('ayse');
  await other.open('Quiz', { formDetail: orion });
  // Both phones must have loaded all options before one of them uses the lifeline. Otherwise the
  // first phone could receive the shortened list, and there would be nothing left to reconcile.
  await Promise.all([phone.see('12'), other.see('12')]);
  await other.press('lifeline_FFC');
  await other.waitUntilGone('12');
  await phone.press('lifeline_FFC');
  await phone.press('Geri Dön');
  await phone.waitUntilGone('12');
  expect(await phone.find('lifeline_FFC').isDisabled()).toBe(true);
});

test.each([
  ['an answer', '48', '**/Answer', 'USB-C'],
  ['more time', 'lifeline_EXT', '**/Lifelines?*', '48'],
])("doesn't run out of time while the user waits for %s", async (_what, wanted, request, question) => {
  const phone = await start(orion);
  await phone.see('48');
  await pauseAtQuestion(phone);
  // The function passed to a Promise runs at once, so `release` is the real resolver before the
  // route below can need it.
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  await phone.page.route(request, (route) => released.then(() => route.continue()), { times: 1 });
  const isSent = phone.page.waitForRequest(request);
  await phone.find(wanted).click();
  await isSent;
  // The 40 seconds exceed the 30 of the question while the request is still held. The time must
  // not be reported as up before the server has had its say.
  await phone.page.clock.runFor(40_000);
  expect(await phone.find(/süre dolmuştur/).count()).toBe(0);
  release();
  await phone.page.clock.resume();
  // The phone's clock is ahead of the server's now, which must not skip a question.
  await phone.see(question, /^00 : [25]\d$/);
});

test.each([
  ['lifeline_EXT', '48'],
  ['48', 'lifeline_SKQ'],
])('sends only the first press when %s and %s are pressed at once, as on iOS', async (first, second) => {
  const phone = await start(orion);
  const sent: string[] = [];
  phone.page.on('request', (request) => /\/(Answer|Lifelines\?.*)$/.test(request.url()) && sent.push(request.url()));
  await phone.see(first, second);
  // Answers and lifelines share the form's number in their path, so this holds back whichever
  // comes first. The second press then falls into the time without a response.
  await phone.control('delay', { path: `/${Number(orion.FormId)}/`, method: 'POST', ms: 60_000 });
  // A click from inside the page skips Playwright's wait for an enabled button, so the second
  // press comes right after the first.
  for (const one of [first, second]) await phone.find(one).evaluate((button: HTMLElement) => button.click());
  await phone.control('clear');
  // The first press decides: an answer leads to the second question, while lifeline_EXT adds about
  // 30 seconds to the nearly 30 that are left.
  await phone.see(first === '48' ? '2/5' : /^00 : [45]\d$/);
  expect(sent).toHaveLength(1);
});

test('uses a lifeline once when it is touched twice, and again later', async () => {
  const phone = await start(orion);
  const used: string[] = [];
  phone.page.on('request', (request) => /\/Lifelines\?/.test(request.url()) && used.push(request.url()));
  await phone.see('48');
  await pauseAtQuestion(phone);
  await phone.find('lifeline_EXT').click();
  await phone.see(/^00 : [45]\d$/);
  await phone.touchTooSoon('lifeline_EXT');
  expect(used).toHaveLength(1);
  await phone.press('lifeline_EXT');
  // The clock is paused, so hardly any time is lost: about 28 seconds and two times 30 make 88,
  // which is shown as 01 : 28.
  await phone.see(/^01 : [12]\d$/);
  expect(used).toHaveLength(2);
});

test('adds time to a question although the response was lost', async () => {
  const phone = await start(orion);
  phone.allowConsoleError(/ERR_FAILED/);
  await phone.see('48');
  await pauseAtQuestion(phone);
  let lose = () => {};
  const isLost = new Promise<void>((resolve) => (lose = resolve));
  await phone.page.route(
    '**/Lifelines?*',
    async (route) => {
      // The request does reach the server, which adds the time. Only the response is withheld, and
      // the abort then looks like a broken connection to the app.
      await route.fetch();
      await isLost;
      await route.abort();
    },
    { times: 1 },
  );
  const isSent = phone.page.waitForRequest('**/Lifelines?*');
  await phone.find('lifeline_EXT').click();
  await isSent;
  await phone.page.clock.runFor(40_000);
  lose();
  await phone.page.clock.resume();
  await phone.press('KAPAT');
  // The question had 30 seconds and got 30 more, of which the phone's clock has used 40 but the
  // server's hardly any. Everything from 20 to 59 is therefore accepted, but not a question that
  // has run out.
  await phone.see('48', /^00 : [2-5]\d$/);
});

test('keeps the first answer when the second one is refused', async () => {
  const phone = await start(orion);
  await phone.see('48');
  await pauseAtQuestion(phone);
  await phone.find('12').click();
  await phone.find('lifeline_DCA').click();
  await phone.page.clock.resume();
  // The refusal must be in place before the second answer is pressed, which is to meet it. The
  // wrong first answer then stands, and the quiz goes on to the next question.
  await phone.control('refuse', { path: '/Lifelines', message: 'Yeterli puanın yok.' });
  await phone.press('48');
  await phone.press('Geri Dön');
  await phone.see('2/5');
});

test.each([1, -1])(
  'gives every question its full time on a phone that is %i min behind the server',
  async (minutesBehind) => {
    // A minute is twice the time of a question. If the app compared the server's times with the
    // phone's clock as it is, a question could be over at once or last too long.
    const phone = await start(orion, { minutesBehind });
    for (const answer of ['48', 'USB-C']) {
      await phone.see(answer, /^00 : [12]\d$/);
      await phone.press(answer);
    }
    await phone.see('14');
    expect(await serverState(phone, orion)).toMatchObject({ AnswerCount: 2, CorrectAnswer: 2 });
  },
);

test('waits for the next live question after a late answer', async () => {
  // The product is 11,520 minutes, so the server is eight days ahead of the phone. The app has to
  // place the live questions by the server's time.
  const phone = await start(live, { minutesBehind: 8 * 24 * 60 });
  const loaded: string[] = [];
  await phone.see('1/5');
  // The list starts after the first question is shown, so the initial loading isn't in it. It
  // holds the last part of each path, which for questions is FormQuestions.
  phone.page.on('request', (request) => loaded.push(new URL(request.url()).pathname.split('/').at(-1) ?? ''));
  // The server receives the answer, but the app is told that it was refused. This route stays in
  // place for the rest of the test.
  await phone.page.route('**/Answer', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { IsError: true, ErrorCode: '9114' } });
  });
  await phone.page.getByRole('radio').first().click();
  await phone.see('Cevaplar toplanıyor...', 'Vazgeç', '2/5');
  await phone.waitUntilGone('Vazgeç');
  expect(loaded).not.toContain('FormQuestions');

  // A late result that doesn't name its question must not close the next one.
  const late = phone.page.waitForResponse(/Answer$/);
  const hold = async (route: Route) => {
    const response = await route.fetch();
    const { Data } = (await response.json()) as { Data: object };
    // The result of the second question is held until the third one is on the screen. Without a
    // QuestionId, the app can't tell from it which question it belongs to.
    await phone.see('3/5');
    await route.fulfill({ response, json: { IsError: false, Data: { ...Data, QuestionId: null } } });
  };
  // Playwright asks the route that was added last first, so this one handles the next answer.
  // After that single use, the route above applies again.
  await phone.page.route('**/Answer', hold, { times: 1 });
  await phone.page.getByRole('radio').first().click();
  await late;
  const sent = collectAnswers(phone);
  await phone.page.getByRole('radio').first().click();
  await expect.poll(() => sent.length).toBe(1);
  expect(await phone.find('3/5').count()).toBe(1);
  await phone.see('Cevaplar toplanıyor...');
});

test('answers no live question with a touch that was meant for the previous one', async () => {
  const phone = await start(live, { minutesBehind: 8 * 24 * 60 });
  const option = phone.page.getByRole('radio').first();
  await phone.see('1/5');
  await option.click();
  // The place of the option is noted now, since the tap below is aimed at where it was and not at
  // where the next question puts it.
  const box = (await option.boundingBox())!;
  const sent = collectAnswers(phone);
  await phone.pauseClock();
  await phone.find('2/5').waitFor();
  // The tap comes 400 ms after the new question has appeared, too soon for the user to have read
  // it.
  await phone.page.clock.runFor(400);
  await phone.page.touchscreen.tap(box.x + 50, box.y + box.height / 2);
  await phone.page.clock.resume();
  // The second option is chosen on purpose. If the early tap had counted, the first one would be
  // checked in the end.
  await phone.page.getByRole('radio').nth(1).click();
  await expect.poll(() => sent.length).toBe(1);
  const chosen = phone.page.getByRole('radio', { checked: true });
  expect(await chosen.innerText()).toBe(await phone.page.getByRole('radio').nth(1).innerText());
});

test('continues a live quiz when a colleague accepts a duel', async () => {
  const phone = await start(live, { minutesBehind: 8 * 24 * 60 });
  await phone.see('1/5');
  await phone.control('duel', { from: 'ayse', to: 'kemal' });
  await phone.see('2/5', 'Öğle Arası Kapışması');
});

test('reports a failed quiz whose last question was skipped', async () => {
  const phone = await start(orion);
  // The server skips the question as usual, but the app is told that the quiz has failed. This is
  // why it reports a failure while the server has five correct answers.
  await phone.page.route('**/Lifelines?*', async (route) => {
    const response = await route.fetch();
    const { Data } = await response.json();
    await route.fulfill({ response, json: { IsError: false, Data: { ...Data, FormPartyStatStatus: 'FLR' } } });
  });
  for (const answer of ['48', 'USB-C', '14', 'Ekran silinir']) await phone.press(answer);
  await phone.see('5/5');
  await phone.press('lifeline_SKQ');
  await phone.see('Başarısız', 'Sınav başarısız.');
  // The skipped question counts as correct.
  expect(await serverState(phone, orion)).toMatchObject({ CorrectAnswer: 5 });
  await phone.press('SONUÇ');
  await phone.waitForRoute('QuizLeaderboard');
});

test('resumes a survey with the answers given so far', async () => {
  const phone = await start(survey);
  // Repeated presses must not answer the next question before the user has read it.
  await phone.see('send_answer');
  // Clicks from inside the page, at intervals of 70 ms, so that several fall into the change from
  // one question to the next. It first waits until the button is no longer busy.
  const pressTimes = (times: number) =>
    phone.find('send_answer').evaluate(async (button: HTMLElement, left: number) => {
      const pause = () => new Promise((resolve) => setTimeout(resolve, 70));
      // The property is a string or null, and even "false" would keep this loop going. It ends
      // only when the attribute is gone or empty.
      while (button.ariaBusy) await pause();
      for (; left; left--) {
        button.click();
        await pause();
      }
    }, times);
  // The first of the six presses sends the answer. The others follow within half a second and must
  // not touch the next question, which is still there to be answered below.
  await pressTimes(6);
  await phone.press('Evet');
  await phone.see('Mağaza düzenine kaç yıldız verirsin?');
  // A second press that was meant for the previous question must not answer this one.
  await pressTimes(1);
  const stars = phone.page.getByRole('slider').last();
  const box = await stars.boundingBox();
  // With five stars of equal width, 70 percent of the way lies in the fourth, between 60 and 80.
  // The survey must show this 4 again after it has been reopened.
  await stars.click({ position: { x: (box?.width ?? 0) * 0.7, y: 20 } });
  await phone.press('send_answer');
  await phone.see('Bizi bir arkadaşına önerir misin?');
  await phone.press('header_back');
  await phone.open('Quiz', { formDetail: survey });
  await phone.press('send_answer');
  // Questions that were answered by a tap aren't asked again. The stars keep their value.
  await phone.see('Mağaza düzenine kaç yıldız verirsin?', '4');
  for (const question of ['Bizi bir arkadaşına önerir misin?', 'Senin için önem sırası nedir?', /^Eklemek istediğin/]) {
    await phone.press('send_answer');
    await phone.see(question);
  }
  await phone.type('Cevapla', 'Her şey güzel');
  await phone.press('send_answer');
  await phone.see('ANKET TAMAMLANDI!');
  // The count covers the whole survey, before and after the break. Answers that were sent again
  // are replaced, not added, so the six questions give six.
  expect(await serverState(phone, survey)).toMatchObject({ AnswerCount: 6, Status: 'CMP' });
});

test('celebrates the end of a quiz only after the server has confirmed it', async () => {
  const phone = await start(weekly);
  phone.allowConsoleError(/500/);
  // Only the first attempt fails, so the retry completes the quiz. The answers are already stored
  // by then, and must not be counted again.
  await phone.control('fail', { path: '/Complete' });
  for (const option of ['48', 'USB-C', '14', 'Ekran silinir', 'Linux Mint']) await phone.press(option);
  await phone.press('TEKRAR DENE');
  await phone.see('TEST TAMAMLANDI!');
  expect(await serverState(phone, weekly)).toMatchObject({ AnswerCount: 5, CorrectAnswer: 5, Status: 'FIN' });
  await phone.press('SONUÇ');
  await phone.waitForRoute('QuizLeaderboard');
});

test('shows the result of a quiz when the user returns to it, and not before', async () => {
  const phone = await start(orion);
  for (const answer of ['48', 'USB-C', '14', 'Ekran silinir']) await phone.press(answer);
  await phone.see('5/5');
  await phone.control('delay', { path: '/Answer', ms: 60_000 });
  await phone.press('Linux Mint');
  // A notification takes the user to another screen while the last answer is still on its way.
  await phone.call('brelliumPush', 'opened', { title: 'Yardım', url: 'brellium://faq/Market' });
  await phone.waitForRoute('Help');
  await phone.control('join', { user: 'ayse', form: tour.FormId });
  await phone.open('Quiz', { formDetail: tour });
  await phone.see('1/5');
  // The number is that of `orion`, so nothing the other quiz sends can end this wait. It starts
  // before "clear", which lets the response through.
  const isAnswered = phone.page.waitForResponse(/FormQuestions\/3001\/Answer/);
  await phone.control('clear');
  await isAnswered;
  // The first step back leaves `tour` and must lead to the help screen, not to the late result.
  // That appears only when the user goes back once more to the quiz it belongs to.
  await phone.press('header_back');
  await phone.waitForRoute('Help');
  await phone.page.goBack();
  await phone.waitForRoute('QuizResult');
});

test('keeps a quiz open when another one is completed late', async () => {
  const phone = await start(weekly);
  await phone.control('join', { user: 'ayse', form: orion.FormId });
  await phone.control('delay', { path: '/Complete', ms: 60_000 });
  const isSent = phone.page.waitForRequest(/Complete$/);
  for (const answer of ['48', 'USB-C', '14', 'Ekran silinir', 'Linux Mint']) await phone.press(answer);
  await isSent;
  await phone.page.goBack();
  await phone.open('Quiz', { formDetail: orion });
  await phone.see('48');
  // The late completion must have arrived before the next answer is pressed. Otherwise the test
  // could pass before the completion has had a chance to close the open quiz.
  const isCompleted = phone.page.waitForResponse(/Complete$/);
  await phone.control('clear');
  await isCompleted;
  await phone.press('48');
  await phone.see('2/5');
});

test('asks questions without a number one after the other', async () => {
  const phone = await start(orion);
  await phone.page.route('**/FormQuestions?*', async (route) => {
    const response = await route.fetch();
    const questions = (await response.json()) as object[];
    // The questions keep their places in the list, which is the only order the app has left to go
    // by.
    await route.fulfill({ response, json: questions.map((question) => ({ ...question, Ordinal: null })) });
  });
  for (const answer of ['48', 'USB-C']) await phone.press(answer);
  await phone.see('3/5');
});

test('resumes a quiz at the first question without an answer', async () => {
  const phone = await start(weekly);
  for (const option of ['48', 'USB-C']) await phone.press(option);
  await phone.see('3/5');
  await phone.press('header_back');
  await phone.open('Quiz', { formDetail: weekly });
  // The third question shows that the two answers were taken from the server, and not asked for
  // again.
  await phone.see('3/5', '14');
});

test('reports a quiz as failed when its time has run out', async () => {
  // One minute more than the hour that `weekly` gives, so the quiz is over before it is opened.
  const phone = await start(weekly, { minutesLate: 61 });
  await phone.see('Testi geçmek için doğru cevaplaman gereken soru sayısına ulaşamadın.');
  // Matches an address whose last part is anything but Quiz, for example Forms or QuizResult. The
  // wait begins before the press, so that a quick change of screen isn't missed.
  const left = phone.page.waitForURL(/\/(?!Quiz$)[^/]+$/);
  await phone.press('KAPAT');
  await left;
  expect(await phone.find('TEST TAMAMLANDI!').count()).toBe(0);
  await phone.open('Forms');
  await phone.press('Tamamlananlar');
  await phone.see('Haftalık Test 1');
});

test('still says that the time for the quiz is up when that of a question ends, too', async () => {
  // The quiz takes ten minutes.
  const phone = await start(orion, { minutesLate: 9.75 });
  await phone.see('48');
  await phone.pauseClock();
  // After 9.75 of ten minutes, 15 seconds are left for the quiz, fewer than the 30 of the
  // question. The 40 seconds pass both limits, and the message has to name the first.
  await phone.page.clock.runFor(40_000);
  await phone.page.clock.resume();
  await phone.see('Sınavın geçerlilik süresi sona ermiştir.');
});

test('ends the wait for a second answer when the time for the quiz is up', async () => {
  const phone = await start(orion, { minutesLate: 9.75 });
  await phone.see('48');
  await pauseAtQuestion(phone);
  await phone.find('12').click();
  await phone.find('lifeline_DCA').click();
  // The wrong first answer is waiting for a second one when the last 15 seconds of the quiz run
  // out. The wait must end then, or the user would be stuck at this question.
  await phone.page.clock.runFor(40_000);
  await phone.page.clock.resume();
  await phone.press('Bitir');
  await phone.see('2/5');
});

test('shows the time that is left once the form has loaded at the second try', async () => {
  const phone = await start(weekly, { minutesLate: 10 });
  phone.allowConsoleError(/500/);
  await phone.press('header_back');
  await phone.control('fail', { path: `/Forms/${weekly.FormId}?` });
  // The duration is passed along, but the form itself fails to load at first. From the duration
  // alone, the countdown would start near 60 minutes.
  await phone.open('Quiz', { formDetail: { ...weekly, CompletionDuration: 3600 } });
  await phone.press('TEKRAR DENE');
  // The hour less the 10 minutes that have passed leaves 50, and a few seconds have gone by since.
  await phone.see(/^49 : \d\d$/);
});

test('says on every question that the time for the quiz is up', async () => {
  const phone = await start(orion);
  phone.allowConsoleError(/ERR_INCOMPLETE/);
  await phone.press('header_back');
  // Some servers go on after that time.
  await phone.page.route('**/Current/Forms/*', async (route) => {
    const response = await route.fetch();
    // The duration is in seconds, as 3600 for the hour of `weekly` shows. For the app, the time is
    // up after one second, while the server still accepts answers.
    await route.fulfill({ response, json: { ...(await response.json()), CompletionDuration: 1 } });
  });
  await phone.open('Quiz', { formDetail: orion });
  await phone.control('dropResponse', { path: '/Answer' });
  await phone.press('Bitir');
  await phone.press('KAPAT');
  await phone.open('Quiz', { formDetail: { ...orion, FormMechanism: 'SQAO' } });
  // The server has counted the answer whose response was lost, so the quiz resumes at the second
  // question. The message has to appear again there.
  await phone.see('2/5', 'Sınavın geçerlilik süresi sona ermiştir.');
  await phone.control('refuse', { path: '/Answer', code: 9002 });
  await phone.press('Bitir');
  await phone.see('Testin geçerlilik süresi sona ermiştir.');
  await phone.press('Tamam');
});

test('plays sounds and videos, and sorts options by finger or mouse', async () => {
  // This test doesn't use start, because the user finds the form in the list and joins it on the
  // screen.
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('Forms');
  await phone.press('Ürün Bilgisi');
  await phone.press('Genel Kültür');
  await phone.press(/^Gözünü ve Kulağını/);
  await phone.press('KATIL');
  await phone.press('play_sound');
  await phone.see('stop_sound');
  // The sound ends by itself.
  await phone.see('play_sound');
  await phone.press('Yükseliyor');

  await phone.see(/^Videodaki top/);
  const video = phone.page.frameLocator('iframe').locator('video');
  await video.evaluate((player: HTMLVideoElement) => player.play());
  // Time that has moved on proves that the video really plays, and not merely that the player has
  // loaded.
  await expect.poll(() => video.evaluate((player: HTMLVideoElement) => player.currentTime)).toBeGreaterThan(0);
  await phone.press('Sağa');

  await phone.see(/^Gezegenleri/);
  // Only surveys make users wait after an answer by a tap.
  expect(await phone.find('send_answer').isEnabled()).toBe(true);
  // Hidden elements that match are left out, as they would shift the positions that nth counts.
  const handles = phone.page.getByTestId(/^handle_/).filter({ visible: true });
  const planets = phone.page.getByText(/^(Merkür|Venüs|Dünya|Mars)$/).filter({ visible: true });
  // Returns an expectation that polls, so each comparison below waits until the options have
  // settled in their new places.
  const order = () => expect.poll(() => planets.allTextContents());
  await order().toEqual(['Mars', 'Merkür', 'Dünya', 'Venüs']);
  // Mars goes from the first place to the last, and the other three move up by one.
  await phone.drag(handles.nth(0), handles.nth(3));
  await order().toEqual(['Merkür', 'Dünya', 'Venüs', 'Mars']);
  // dragTo uses the mouse. It takes the third planet, Venüs, to the second place, which completes
  // the order.
  await handles.nth(2).dragTo(handles.nth(1));
  await order().toEqual(['Merkür', 'Venüs', 'Dünya', 'Mars']);
  await phone.press('send_answer');
  // The points are visible, however long the name beside them is.
  await phone.see('Puan: 30');
});

test('reads out questions and results, and moves the focus to the next question', async () => {
  const phone = await start(weekly);
  const { keyboard } = phone.page;
  // The log is meant for screen readers and needn't be visible, so it is enough that the words are
  // attached to the page.
  const waitForAnnouncement = (words: string) =>
    phone.page.getByRole('log').getByText(words).waitFor({ state: 'attached' });
  await waitForAnnouncement('Soru 1/5.');
  await phone.page.getByRole('radio', { name: '48' }).press('Enter');
  await waitForAnnouncement('Doğru Cevap. Soru 2/5. ');
  // The question has already been announced, so the focus must not repeat it.
  await expect.poll(() => focusOf(phone)).toBe('Soru');
  // From the question, one step with Tab reaches the first option, which Enter chooses. It is a
  // wrong one, as the next announcement says.
  await keyboard.press('Tab');
  await keyboard.press('Enter');
  await waitForAnnouncement('Yanlış Cevap. Soru 3/5.');
});

test('changes stars and an order with the arrow keys', async () => {
  const phone = await start(survey);
  await phone.press('Sonraki');
  await phone.press('Evet');
  const stars = phone.page.getByRole('slider', { name: 'Mağaza düzenine kaç yıldız verirsin?' });
  await stars.press('ArrowRight');
  await stars.press('ArrowRight');
  // In browsers, this goes back.
  await stars.press('Alt+ArrowLeft');
  // Two steps to the right have led to 3. If the slider took the combination with Alt for a plain
  // arrow, it would be at 2.
  expect(await stars.getAttribute('aria-valuenow')).toBe('3');
  await phone.press('Sonraki');
  await phone.see('Bizi bir arkadaşına önerir misin?');
  await phone.press('Sonraki');
  const pay = phone.page.getByRole('slider', { name: 'Ücret' });
  await pay.press('ArrowDown');
  await expect.poll(() => pay.getAttribute('aria-valuenow')).toBe('2');
});

test('replaces a question, stops its clock, or gives it more time', async () => {
  const phone = await start(tour);
  await phone.see(/^Türkiye'nin en uzun nehri/, /^00 : 1\d$/);
  await phone.press('lifeline_EXT');
  await phone.see(/^00 : 3\d$/);
  await phone.press('lifeline_CNQ');
  await phone.see('İade süresi kaç gündür?');
  await phone.press('lifeline_FRZ');
  // The clock has to be stopped by the lifeline before the test lets time pass. A minute is longer
  // than the question has left, so it would run out otherwise.
  await expect.poll(() => phone.find('lifeline_FRZ').isDisabled()).toBe(true);
  await phone.pauseClock();
  await phone.page.clock.runFor(60_000);
  expect(await phone.find(/süre dolmuştur/).count()).toBe(0);
  await phone.page.clock.resume();
  await phone.press('14');
  await phone.see('Puan: 10');
  // The question that was replaced doesn't count as answered, so one answer is all the server
  // knows.
  expect(await serverState(phone, tour)).toMatchObject({ AnswerCount: 1, CorrectAnswer: 1 });
});

test('keeps the clock of a question running while the app is in the background', async () => {
  const phone = await start(orion);
  await phone.see('48');
  // As in a hidden page, overdue timers fire once when the user returns.
  await phone.pauseClock();
  await phone.page.clock.fastForward(12_000);
  // Of the 30 seconds, 12 have been skipped. That leaves 18 at most, and the start of the test
  // takes one to three more.
  await phone.see(/^00 : 1[5-7]$/);
  await phone.page.clock.fastForward(40_000);
  await phone.page.clock.resume();
  await phone.see(/süre dolmuştur/);
  await phone.press('Sonraki Soru');
  await phone.see('USB-C');
  // The question that ran out is recorded as an answer that isn't correct, so the quiz goes on to
  // the second one.
  expect(await serverState(phone, orion)).toMatchObject({ AnswerCount: 1, CorrectAnswer: 0 });
});
