/*
 * Drives the quiz screens in a browser page that the harness provides, from the catalog through
 * the start screen to results and rankings. Control calls make the server slow, failing or later
 * in time, and they come before the action whose request they should hit. A wait such as see or
 * waitForRoute follows nearly every press, because the locator's count() reads the page at once
 * and proves something only when the screen is already there. Tests about joining record the
 * page's requests, so their listeners are attached before the press or link that could send one.
 */
import { expect, test } from 'vitest';
import type { Phone } from './Phone';
import { setupPhones } from './harness';

const openPhone = setupPhones();

/**
 * Signs in by itself, so a test that needs another user can't use it. Waiting for the texts of the
 * list lets callers press cards right away.
 */
async function openCatalog(phone: Phone) {
  await phone.startAs('ayse');
  await phone.open('Forms');
  await phone.see('Günlük Soru Serisi', 'Orion Ailesi', '2 gün 5 saat');
}

/**
 * The first press looks for the label of the group that is selected now, so a wrong `from` fails
 * before `to` is looked for.
 */
async function chooseGroup(phone: Phone, from: string, to: string) {
  await phone.press(from);
  await phone.press(to);
}

test('lists the quizzes of one group and status, page by page', async () => {
  const phone = await openPhone();
  // Must be in force before the catalog opens, or the question could load before the loading state
  // is checked.
  await phone.control('delay', { path: '/Forms/DailyQuiz', ms: 60_000 });
  await openCatalog(phone);
  // The week is shown before its question has loaded.
  await phone.see('Pts');
  // While the question is still loading, the app can't know that there is none, so it must not say
  // so yet.
  expect(await phone.find('Bekleyen Soru Bulunmuyor.').count()).toBe(0);
  // Lifts the delay of a minute, so that the button for the question can appear now.
  await phone.control('clear');
  await phone.see('Günlük Soruyu Çöz');

  // Collects test ids over all rounds, as a long list may keep only the cards near the screen. A
  // card met in two rounds counts once.
  const seen = new Set<string>();
  // The browser sends wheel events to what lies under the pointer, so it has to be over the list
  // before scrolling.
  await phone.page.mouse.move(195, 600);
  // Each round notes the rendered cards and then scrolls on, which also makes further pages load.
  // The number only grows and must hit 30 exactly: a jump from 28 to 32 would never pass, so cards
  // of another group or status are noticed.
  await expect
    .poll(
      async () => {
        const cards = phone.page.locator('[data-testid^="missions_QUIZ_"]');
        const labels = await cards.evaluateAll((all) => all.map((card) => card.getAttribute('data-testid') ?? ''));
        labels.forEach((label) => seen.add(label));
        // Less than half the screen, so that a busy machine renders each card at least once.
        await phone.page.mouse.wheel(0, 400);
        return seen.size;
      },
      { interval: 150 },
    )
    .toBe(30);

  // Goes back to the top with one step that is longer than the list.
  await phone.page.mouse.wheel(0, -20_000);
  await phone.press('Tamamlananlar');
  await phone.see('Kış Kampanyası');
  await phone.waitUntilGone('Orion Ailesi');
  phone.allowConsoleError(/500/);
  // Hits the request for the newly chosen group only. The retry below succeeds without a 'clear',
  // so this failure is used up by one request.
  await phone.control('fail', { path: 'formGroupId=82' });
  await chooseGroup(phone, 'Ürün Bilgisi', 'Genel Kültür');
  await phone.see(/^Beklenmedik bir durum oluştu/);
  await phone.press('try_again');
  await phone.see('Satış Sertifikası');
});

test('keeps the scroll position of the catalog while a quiz is open', async () => {
  const phone = await openPhone();
  await openCatalog(phone);
  const some = phone.page.locator('[data-testid^="missions_QUIZ_"]').nth(5);
  // A locator with nth() is looked up anew on each use and could mean another card after
  // scrolling. The test id pins the card that is sixth now.
  const card = phone.page.getByTestId((await some.getAttribute('data-testid')) ?? '');
  await card.scrollIntoViewIfNeeded();
  // The box is measured from the viewport, so an equal y means an equal scroll position. Rounding
  // hides fractions of a pixel.
  const place = async () => Math.round((await card.boundingBox())?.y ?? 0);
  const before = await place();
  await card.click();
  await phone.see('header_back');
  await phone.page.goBack();
  await phone.waitForRoute('Forms');
  // Polls, because the list may get its position back a moment after the route has changed.
  await expect.poll(place).toBe(before);
});

test("completes a quiz, and shows the user's rank", async () => {
  const phone = await openPhone();
  await openCatalog(phone);
  await phone.press('Tamamlananlar');
  await phone.see('Kış Kampanyası');
  await chooseGroup(phone, 'Ürün Bilgisi', 'Genel Kültür');
  await phone.press('Satış Sertifikası');
  await phone.see('Katılım Ödülü', 'TEKRAR KATIL');

  await phone.press('LİDERLİK TABLOSU');
  await phone.see('Geçici Liderlik Tablosu', 'Tekrar katılma hakkın var', 'Çağlar Kılıç');
  await phone.page.goBack();
  await phone.press('TAMAMLA');
  await phone.press('dialog_positive_button_onComplete');
  await phone.waitForRoute('QuizResult');
  await phone.see('İstatistikler', '40 sn', '1. sıradasın');
  await phone.press('KAPAT');
  await phone.waitForRoute('StartQuiz');
  await phone.see('LİDERLİK TABLOSU');
  // The quiz allowed another run before, so this would fail if the start screen still showed its
  // old state.
  expect(await phone.find('TEKRAR KATIL').count()).toBe(0);
});

test('offers no further run once a quiz is completed, even if the response was lost', async () => {
  const phone = await openPhone();
  phone.allowConsoleError(/ERR_INCOMPLETE/);
  await phone.startAs('selin');
  // Gives the user a run on the server, as the result screen is opened directly here and not
  // reached by playing.
  await phone.control('play', { user: 'selin', form: 3001 });
  await phone.open('QuizResult', { formDetail: { FormId: 3001 } });
  // The app can't tell whether the quiz was completed. It has to say so, and to stop offering a
  // run that may be gone.
  await phone.control('dropResponse', { path: '/Complete' });
  await phone.press('TAMAMLA');
  await phone.press('dialog_positive_button');
  await phone.see(/^İşlemin gerçekleşip gerçekleşmediği/);
  await phone.waitUntilGone('TEKRAR KATIL');
});

test('starts only the daily question from a link, and no other quiz', async () => {
  const phone = await openPhone();
  await phone.startAs('kemal');
  await phone.see('MainMenuIcon');
  const joins: string[] = [];
  phone.page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/Join')) joins.push(request.url());
  });
  await phone.call('brelliumLink', 'brellium://forms/3001/DLYQ');
  await phone.see('KATIL');
  // Gives a wrong join from the first link time to be sent before the second link leaves that
  // screen.
  await phone.settle();
  await phone.call('brelliumLink', 'brellium://forms/3040/DLYQ');
  await phone.waitForRoute('Quiz');
  // Compares the whole list, so a join of 3001 fails the test even though 3040 was joined as well.
  expect(joins).toEqual([expect.stringMatching(/3040/)]);
});

test('joins the daily question once on a double press', async () => {
  const phone = await openPhone();
  phone.allowConsoleError(/500/);
  // The button must work although this request fails. The 'clear' at the end removes what is left
  // of the nine failures.
  await phone.control('fail', { path: '/Missions/Param/DailyQuiz', times: 9 });
  await openCatalog(phone);
  const joins: string[] = [];
  phone.page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/Join')) joins.push(request.postData() ?? '');
  });
  await phone.see('Günlük Soruyu Çöz');
  await phone.page.getByTestId('showDailyQuiz').dblclick();
  await phone.waitForRoute('Quiz');
  // One join with an empty array as its body. A second join would make this ['[]', '[]'].
  expect(joins).toEqual(['[]']);
  await phone.control('clear');
});

test('joins no quiz with a second touch on its card', async () => {
  const phone = await openPhone();
  await openCatalog(phone);
  const joins: string[] = [];
  // Counts requests of any method, unlike the listeners above, since none may be sent before the
  // real press.
  phone.page.on('request', (request) => request.url().endsWith('/Join') && joins.push(request.url()));
  await phone.control('delay', { path: '/Forms/3005', ms: 60_000 });
  await phone.press('Haftalık Test 3');
  await phone.waitForRoute('StartQuiz');
  // The clock stops before the delay is lifted, so for the app no time passes between the button's
  // appearance and the touch. In the other order, the touch could come late enough to count.
  await phone.pauseClock();
  await phone.control('clear');
  await phone.see('KATIL');
  await phone.touchTooSoon('KATIL');
  expect(joins).toHaveLength(0);
  // An ordinary press still joins, so the touch was ignored because of its timing and not because
  // the button is dead.
  await phone.press('KATIL');
  await phone.waitForRoute('Quiz');
});

test("keeps the list when a quiz can't be joined without a connection", async () => {
  const phone = await openPhone();
  phone.allowConsoleError(/ERR_INTERNET_DISCONNECTED/);
  await openCatalog(phone);
  await phone.press('Haftalık Test 1');
  await phone.see('KATIL');
  // Only now, as the start screen needed the connection to load.
  await phone.page.context().setOffline(true);
  await phone.press('KATIL');
  await phone.press('KAPAT');
  await phone.page.goBack();
  // The browser is still offline, so the list has to come from what was loaded earlier.
  await phone.see('Orion Ailesi');
});

test('removes a finished quiz from the list', async () => {
  const phone = await openPhone();
  await openCatalog(phone);
  await phone.press('Haftalık Test 1');
  await phone.press('KATIL');
  // One option per question, pressed in the order in which the questions appear.
  for (const option of ['48', 'USB-C', '14', 'Ekran silinir', 'Linux Mint']) await phone.press(option);
  await phone.press('SONUÇ');
  await phone.waitForRoute('QuizLeaderboard');
  await phone.page.goBack();
  // Waits for a neighboring quiz first, since a list that is still empty would also contain no
  // 'Haftalık Test 1'.
  await phone.see('Haftalık Test 2');
  expect(await phone.find('Haftalık Test 1').count()).toBe(0);
});

test("shows prizes and rules on the start screen, and why a quiz can't be joined", async () => {
  const phone = await openPhone();
  await openCatalog(phone);
  await phone.press('Orion Ailesi');
  await phone.press('QuizRewards');
  await phone.see('Kulaklık', '1. Kişi', '4. Ve Sonraki Kişiler');
  await phone.press('2. - 3. Kişiler');
  await phone.see('100 Puan');
  // Opening the prizes of one rank closes those of the rank that was open.
  await phone.waitUntilGone('Kulaklık');
  await phone.page.goBack();
  await phone.press('QuizInfo');
  await phone.see('Test Bilgileri', 'Yarı yarıya', '+10');
  await phone.page.goBack();

  // The quiz ends while its start screen is open.
  await phone.control('clock', { days: '30' });
  await phone.press('KATIL');
  await phone.see('Bilgilendirme');
  // The press has led to a message and not into the quiz.
  await phone.waitForRoute('StartQuiz');
});

test('opens the start screen of live quizzes', async () => {
  const phone = await openPhone('Dunmar');
  await phone.startAs('ayse');
  await phone.open('Arenas');
  await phone.see('Cuma Akşamı Yarışması', '3 tane cevap ver');
  await phone.press('Tamamlananlar');
  await phone.see('Geçen Haftanın Yarışması');
  await phone.press('Detay');
  await phone.waitForRoute('StartQuiz');
});
