/*
 * Drives the journeys of the app in a browser: the story that starts one, the chapters, the sheet
 * of a station, and the quizzes that lead from one station to the next. Each test opens its own
 * phone, signs in as ayse and jumps to a screen by its route name, while phone.control plays
 * quizzes on the server or delays and fails its responses. What a test wins stays on the server
 * for the tests after it, so those that need an untouched user send reset before they sign in.
 */
import { expect, test } from 'vitest';
import { journeyOf } from '#/server/features/journeys/journeys';
import { worldOf } from '#/server/worlds';
import { setupPhones } from './harness';
import type { Phone } from './Phone';

const openPhone = setupPhones();

/**
 * Ends only when the station Başlangıç 1 is in view, so callers can press a station right away.
 * The pattern needs the space and the number because the chapter itself is already called
 * Başlangıç.
 */
async function openFirstChapter(phone: Phone) {
  await phone.startAs('ayse');
  await phone.open('Journies');
  await phone.see('Başlangıç');
  await phone.press('startJourney');
  await phone.see(/^Başlangıç 1/);
}

test('starts a journey with its story, and shows what the next chapter requires', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('StartStory');
  await phone.swipe('left', 'Hoş geldin');
  await phone.seeCarouselPage('Duraklar');
  await phone.swipe('left', 'Duraklar');
  await phone.seeCarouselPage('Ödüller');
  await phone.press('startStory');
  await phone.see('Bölüm 01', '%20');
  await phone.press('journey_next');
  await phone.see('Bölüm 02');
  await phone.seeCarouselPage('Orman');
  await phone.press('chapter_lock_2');
  await phone.see('Hızlı Öğrenen');
  await phone.page.goBack();
  await phone.waitUntilGone('Hızlı Öğrenen');
  await phone.see('Bölüm 02');
});

test('swipes to the chapter that gets the keyboard focus', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Journies');
  await phone.see('Bölüm 01');
  const isThere = () => phone.page.evaluate(() => document.activeElement?.matches('[data-testid="chapter_2"]'));
  // The focus is checked before each Tab, so the loop stops on the chapter and does not move past
  // it. No swipe follows: the focus alone has to bring Orman into view.
  while (!(await isThere())) await phone.page.keyboard.press('Tab');
  await phone.see('Bölüm 02');
  await phone.seeCarouselPage('Orman');
});

test('leads from the quiz of a station to the next one, and finally back to the chapters', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await openFirstChapter(phone);
  await phone.press(/^Başlangıç 2/);
  await phone.see('Bu Bölüm Kilitli!');
  // The second press falls beside the sheet that the first one opens.
  await phone.find(/^Başlangıç 1/).dblclick();
  await phone.press('KATIL');
  await phone.waitForRoute('Quiz');
  // After joining, the app must not offer to join again, however slow the response is.
  await phone.control('delay', { path: '/Forms/3003', ms: 60_000 });
  await phone.page.goBack();
  await phone.waitUntilGone('KATIL');
  // Until this call, the response for the form may take up to 60 seconds. The sheet had to drop
  // KATIL without it, from what the app already knew.
  await phone.control('clear');
  await phone.press('TESTE BAŞLA');
  await phone.waitForRoute('Quiz');
  // Each press is awaited before the next one starts, so the answers must stand in the order of
  // the questions.
  for (const answer of ['48', 'USB-C', '14', 'Ekran silinir', 'Linux Mint']) await phone.press(answer);
  await phone.press('SONUÇ');
  await phone.waitForRoute('QuizLeaderboard');
  await phone.page.goBack();
  // Press at once, before the next quiz is known.
  await phone.press('MACERAYA DEVAM ET');
  await phone.see('Haftalık Test 2');
  // The sheet closes and opens again before it can be used.
  await phone.find('KATIL').click({ trial: true });

  // These quizzes are played on the server only, so the app still holds the older progress. With
  // 3003 from above they take the chapter from 20 to 100 percent.
  for (const form of [3004, 3005, 3006]) await phone.control('play', { user: 'ayse', form });
  await phone.press('MainMenuIcon');
  await phone.waitUntilGone('Haftalık Test 2');
  await phone.press(/^Başlangıç 2/);
  await phone.control('delay', { path: '/Chapters?', ms: 60_000 });
  await phone.press('MACERAYA DEVAM ET');
  await phone.waitForRoute('Journies');
  // A count looks once and does not wait, so it has to come while the chapters are still delayed.
  // The outdated 20 percent must not show in the meantime.
  expect(await phone.find('%20').count()).toBe(0);
  await phone.control('clear');
  await phone.see('%100', /^chapter_lock/);

  // Plays eight more forms, 3014 included, while the chapters are open. Leaving for the
  // leaderboard and coming back must then be enough to make the locks disappear.
  for (let form = 3007; form <= 3014; form++) await phone.control('play', { user: 'ayse', form });
  await phone.press('LİDERLİK TABLOSU');
  await phone.waitForRoute('AllLeaderboard');
  await phone.page.goBack();
  await phone.waitUntilGone(/^chapter_lock/);
});

test('shows levels, ranking and prizes of a station without a quiz', async () => {
  const phone = await openPhone();
  // Otherwise the home screen first shows what was won in the test above.
  await phone.control('reset');
  await openFirstChapter(phone);
  await phone.press(/^Isınma Turu/);
  await phone.see('Ekibinle tanış');
  await phone.press('mission_detail_leaderboard');
  await phone.see('Selin Eren');
  // The user's own row below the list scrolls to the one in it.
  const own = phone.page.getByTestId('mission_rank_u1');
  // A click fails if several elements match, so it also shows that the list has not rendered the
  // user's row yet. Afterwards there are two: the row below the list and the one in it.
  await own.click();
  await expect.poll(() => own.count()).toBe(2);
  await phone.press('mission_detail_prize');
  await phone.see('40 Puan');
  expect(await phone.find('KATIL').count()).toBe(0);
});

test('reloads a failed station when it is pressed again', async () => {
  const phone = await openPhone();
  await openFirstChapter(phone);
  phone.allowConsoleError(/500/);
  // The limit of two failures lets a later press on the same station succeed, which shows that the
  // station is loaded again.
  await phone.control('fail', { path: '/Forms/3003', times: 2 });
  await phone.press(/^Başlangıç 1/);
  // Waits for whichever button or text the sheet shows, clicks in the area above the sheet, and
  // then waits until a station behind it can be clicked again. Without the last wait, the next
  // press could hit the closing sheet.
  const close = async () => {
    // A press beside the sheet only works once the sheet has slid in.
    await phone.find(/^(TEKRAR DENE|KATIL|Ekibinle tanış)$/).click({ trial: true });
    await phone.find('Kapat').click({ position: { x: 200, y: 100 } });
    await phone.find(/^Isınma Turu/).click({ trial: true });
  };
  await phone.see('TEKRAR DENE');
  await close();
  await phone.press(/^Isınma Turu/);
  await phone.see('Ekibinle tanış');
  await close();
  await phone.press(/^Başlangıç 1/);
  await phone.see('KATIL');
  await close();
  await phone.control('delay', { path: '/Missions/', ms: 60_000 });
  await phone.press(/^Başlangıç 1/);
  // The button must not appear before the quiz has loaded.
  await phone.settle();
  expect(await phone.find('KATIL').count()).toBe(0);
  await phone.control('clear');
  await phone.press('KATIL');
  await phone.waitForRoute('Quiz');
});

test('leads from a finished quiz of a mission to the next one', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  // The quiz must count as played before the screen opens, since the test is about what follows a
  // finished quiz.
  await phone.control('play', { user: 'ayse', form: 3002 });
  // The same data as in the back end.
  const station = journeyOf(worldOf('Demo'))[0]?.missions[1];
  const MissionTaskId = station?.levels[0]?.tasks[0]?.id;
  await phone.open('StartQuiz', {
    formInfo: { FormId: 3002 },
    missionNodes: [{ MissionNodeId: 1, Tasks: [{ MissionTaskId, Stat: { Status: 'CON' } }] }],
    activeMissionDefinitionId: (station?.id ?? 0) + 500_000,
    activeMissionNodeId: 1,
  });
  await phone.press('SONRAKİ TESTE GEÇ');
  await phone.see('Haftalık Test 1');
});
