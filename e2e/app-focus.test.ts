import { expect, test } from 'vitest';
import { setupPhones } from './harness';
import { backgroundApp } from './backgroundApp';

const openPhone = setupPhones();

test('refetches the data of home screen cards when the user returns to the app', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  await phone.see('Shop Visit', '9. rank');
  await backgroundApp(phone, () => phone.control('sell', { user: 'ayse', activity: 'a6', count: 30 }));
  await phone.see('1. rank');
});

test('refetches the home screen when the connection comes back after the user', async () => {
  const phone = await openPhone('Solvar');
  await phone.startAs('ayse');
  await phone.see('77');
  phone.allowConsoleError(/ERR_INTERNET_DISCONNECTED/);
  await backgroundApp(phone, () => phone.page.context().setOffline(true));
  await phone.settle();
  await phone.control('sell', { user: 'ayse', count: 7 });
  await phone.page.context().setOffline(false);
  await phone.see('84');
});

test('replaces an open ranking when a new month begins', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  const ranking = () => phone.page.waitForResponse(/NodeLeaderboard/);
  const first = ranking();
  await phone.open('AllLeaderboard');
  const old = (await first).url();
  await phone.see('Melis Yıldız');
  const isNew = phone.page.waitForResponse(
    (response) => /NodeLeaderboard/.test(response.url()) && response.url() !== old,
  );
  await backgroundApp(phone, () => phone.control('clock', { days: 31 }));
  await isNew;
  await phone.control('clock');
  // Otherwise the data of the new month would stay.
  await phone.control('reset');
});

test('keeps the data of a mission when the user returns offline', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.press('%96');
  await phone.press('Aylık Adet Sıralaması');
  await phone.see('Sıralamada önündekileri geç.');
  phone.allowConsoleError(/ERR_INTERNET_DISCONNECTED/);
  const failed = phone.page.waitForEvent('requestfailed');
  await backgroundApp(phone, () => phone.page.context().setOffline(true));
  await failed;
  await phone.see('Sıralamada önündekileri geç.');
  // The refetch is repeated even after a short visit to another app.
  const again = phone.page.waitForResponse(/NodeLeaderboard/);
  await backgroundApp(phone, () => phone.page.context().setOffline(false), 0);
  await again;
  await phone.see('Sıralamada önündekileri geç.');
  expect(await phone.find('try_again').count()).toBe(0);
});

test('reloads a failed list when the user returns to the app', async () => {
  const phone = await openPhone();
  phone.allowConsoleError(/500/);
  await phone.startAs('ayse');
  await phone.control('fail', { path: '/Forms?' });
  await phone.press('Soru Listesi');
  await phone.see('try_again');
  await backgroundApp(phone, async () => undefined, 1);
  await phone.see('Haftalık Test 2');
});

test('reloads a list that failed offline once the browser is online again', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.press('Soru Listesi');
  await phone.see('Haftalık Test 2');
  phone.allowConsoleError(/ERR_INTERNET_DISCONNECTED/);
  await phone.page.context().setOffline(true);
  await phone.press('Tamamlananlar');
  await phone.see('try_again');
  await phone.page.context().setOffline(false);
  await phone.waitUntilGone('try_again');
});

test("refetches a list down to the user's scroll position", async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.press('Soru Listesi');
  await phone.see('Haftalık Test 2');
  const requests: string[] = [];
  phone.page.on('request', (request) => request.url().includes('/Forms?') && requests.push(request.url()));
  const place = () =>
    phone.page.evaluate(() => Math.max(...[...document.querySelectorAll('*')].map(({ scrollTop }) => scrollTop)));
  await phone.page.mouse.move(200, 600);
  await phone.page.mouse.wheel(0, 20_000);
  await expect.poll(() => requests.length).toBe(1);
  await phone.settle();
  const before = await place();
  expect(before).toBeGreaterThan(0);
  await backgroundApp(phone, async () => undefined);
  await expect.poll(() => requests.length).toBe(3);
  await phone.settle();
  expect(await place()).toBe(before);
});
