/*
 * Checks the lists of news, notifications and tips on one phone per test. Requests are recorded or
 * awaited beside what the screen shows, because a page loaded twice or a list that wasn't renewed
 * may look right.
 */
import { expect, test } from 'vitest';
import { setupPhones } from './harness';

const openPhone = setupPhones();

test('separates personal from general news, and loads each page once', async () => {
  const phone = await openPhone();
  const requests: string[] = [];
  phone.page.on('request', (request) => {
    const { pathname, search } = new URL(request.url());
    if (pathname.endsWith('/NewsFeeds')) requests.push(search);
  });
  await phone.startAs('ayse');
  await phone.open('Feeds');
  await phone.see('2 saat önce');
  // The wheel scrolls whatever is under the mouse, so the mouse must be over the list first.
  // Scrolling is repeated until the oldest entry has been loaded.
  await phone.find('2 saat önce').hover();
  await expect
    .poll(async () => {
      await phone.page.mouse.wheel(0, 2000);
      return phone.find('2 ay önce').count();
    })
    .toBeGreaterThan(0);
  await phone.press('Bana Özel');
  await phone.see(/hedefi tutturdun/);
  await phone.waitUntilGone('2 ay önce');
  // The first request is for the general news and the last for the personal ones. What remains are
  // further pages: two of them must ask for pages 2 and 3, so a repeated or skipped page breaks
  // the comparison.
  const pages = requests.slice(1, -1);
  expect(pages.length).toBeGreaterThan(0);
  expect(requests).toEqual(['?owner=false', ...pages.map((_, i) => `?owner=false&pageNumber=${i + 2}`), '?owner=true']);
});

test('marks new notifications until the user leaves the list', async () => {
  const phone = await openPhone();
  await phone.control('sendMessage', { name: 'Hoş geldin', link: 'brellium://profile' });
  await phone.startAs('ayse');
  await phone.see('Hoş geldin');
  await phone.press('KAPAT');
  phone.allowConsoleError(/500/);
  await phone.control('fail', { path: '/Notifications' });
  await phone.open('Notifications');
  await phone.press('TEKRAR DENE');
  await phone.see('Hoş geldin');
  await expect.poll(() => phone.page.getByTestId('new_notification').count()).toBe(1);
  // Opening a notification and returning doesn't end the visit, however often that happens.
  for (let count = 0; count < 2; count++) {
    await phone.press('Hoş geldin');
    await phone.waitForRoute('Profile');
    // The wait starts before going back, or a fast response would be missed.
    const isRenewed = phone.page.waitForResponse(/\/Notifications/);
    await phone.page.goBack();
    await isRenewed;
  }
  await phone.see('new_notification');

  // New notifications appear at once.
  await phone.control('sendMessage', { name: 'Yeni haber' });
  await phone.call('brelliumPush', 'foreground', { title: 'Yeni haber' });
  await phone.press('KAPAT');
  // The first notification keeps its mark beside the new one, because the visit hasn't ended.
  // Leaving the list and opening it again removes both marks.
  await expect.poll(() => phone.page.getByTestId('new_notification').count()).toBe(2);

  await phone.page.goBack();
  await phone.open('Notifications');
  await phone.see('Hoş geldin');
  await phone.waitUntilGone('new_notification');
});

test('searches for tips', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Tips');
  await phone.see('Müşteriyi dinle');
  // Capitals in the search also find "Rafı".
  await phone.type('Arama', 'RAF');
  await phone.see('Rafı düzenle');
  await phone.waitUntilGone('Müşteriyi dinle');
  await phone.type('Arama', 'yok böyle bir şey');
  await phone.see('Sana özel ipuçlarını buradan takip edebilirsin.');
});
