/*
 * Buys rewards in the market on a simulated phone and checks what the user then sees of the
 * balance, the stock and the errors. The tests start signed in after a reset, with a balance of
 * 1.200; pressing a reward opens a question, and SATIN AL confirms it. Control calls make the back
 * end delay, drop or fail a response, so they have to come before the step that sends the request.
 */
import { expect, test } from 'vitest';
import { backgroundApp } from './backgroundApp';
import type { Phone } from './Phone';
import { setupPhones } from './harness';

const openPhone = setupPhones();

async function openMarket() {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('Market');
  return phone;
}

async function openCoffee(phone: Phone) {
  await phone.see('1.200');
  await phone.press('Elektronik');
  await phone.press('Yaşam');
  await phone.press('Kahve Çeki');
  await phone.see('Satın Alma Bedeli');
}

test('buys once, however often the button is pressed', async () => {
  const phone = await openMarket();
  await openCoffee(phone);
  const sent: string[] = [];
  // Listens before the double click, because a request sent before the listener exists would not
  // be counted.
  phone.page.on('request', (request) => request.url().endsWith('/Purchase') && sent.push(request.url()));
  await phone.find('SATIN AL').dblclick();
  // The coffee takes the balance from 1.200 to 1.000, so it costs 200. A second purchase would
  // leave 800.
  await phone.see('Satın alma işlemi tamamlandı.', '1.000');
  expect(sent).toHaveLength(1);
});

test('buys nothing with a touch that hits the question before it can be read', async () => {
  const phone = await openMarket();
  await phone.see('1.200', 'Kulaklık');
  await phone.pauseClock();
  await phone.find('Kulaklık').click();
  // While the clock is paused, the page's timers advance by exactly 400 ms, however slow the
  // machine is.
  await phone.page.clock.runFor(400);
  const button = (await phone.find('SATIN AL').boundingBox())!;
  // Taps bare coordinates, the middle of the button, because a locator's click would first wait
  // until the button is ready for it.
  await phone.page.touchscreen.tap(button.x + button.width / 2, button.y + button.height / 2);
  await phone.page.clock.resume();
  await phone.press('SATIN AL');
  await phone.see('Satın alma işlemi tamamlandı.');
});

test('shows the correct balance when the response to a purchase is lost', async () => {
  const phone = await openMarket();
  await openCoffee(phone);
  phone.allowConsoleError(/ERR_INCOMPLETE/);
  await phone.control('dropResponse', { path: '/Purchase' });
  await phone.press('SATIN AL');
  // The balance of 1.000 shows that the back end made the purchase, although its response was
  // lost.
  await phone.see(/^Satın alma işleminin sonucu alınamadı/, '1.000');
});

test('keeps the goods on the screen when a purchase and the refetch fail', async () => {
  const phone = await openMarket();
  await phone.press('Kulaklık');
  await phone.see('Satın Alma Bedeli');
  phone.allowConsoleError(/ERR_INCOMPLETE|500/);
  await phone.control('dropResponse', { path: '/Purchase' });
  await phone.control('fail', { path: '/Rewards/Store' });
  await phone.press('SATIN AL');
  await phone.press('KAPAT');
  await phone.waitUntilGone('KAPAT');
  await phone.see('Kulaklık');
});

test('keeps the selected group when the user returns to the market', async () => {
  const phone = await openMarket();
  await phone.press('Elektronik');
  await phone.press('Yaşam');
  await phone.see('Kahve Çeki');
  // Starts waiting before the app goes to the background, or the response could arrive unnoticed.
  const isRenewed = phone.page.waitForResponse(/Rewards\/Store/);
  await backgroundApp(phone, async () => {});
  await isRenewed;
  await phone.see('Yaşam', 'Kahve Çeki');
  expect(await phone.find('Telefon').count()).toBe(0);

  // Opened again, the market starts with the first group. When its groups arrive late, they must not replace the user's
  // choice.
  await phone.press('header_back');
  // The delay outlasts the steps below, so the groups arrive when 'clear' releases them, after the
  // user has chosen.
  await phone.control('delay', { path: '/RewardGroups/Store', ms: 60_000 });
  await phone.open('Market');
  await openCoffee(phone);
  await phone.control('clear');
  await phone.press('KAPAT');
  await phone.waitUntilGone('KAPAT');
  await phone.see('Yaşam', 'Kahve Çeki');
});

test('refuses rewards that are out of stock or too expensive', async () => {
  const phone = await openMarket();
  await phone.press('Saat');
  await phone.press('SATIN AL');
  await phone.see(/stok bulunmuyor/);
  await phone.press('KAPAT');
  await phone.press('Tablet');
  await phone.press('SATIN AL');
  await phone.see('Ürünü satın almak için yeterli bakiyeniz bulunmamaktadır.', '1.200');
});

test('updates the stock when the last item was bought', async () => {
  const phone = await openMarket();
  await phone.press('Hoparlör');
  await phone.see(/Stokta yalnızca 1 adet/);
  await phone.press('SATIN AL');
  // The last speaker costs 1.100, which leaves 100 of 1.200.
  await phone.see('Satın alma işlemi tamamlandı.', '100');
  await phone.press('KAPAT');
  await phone.press('Hoparlör');
  await phone.see('Satın Alma Bedeli');
  expect(await phone.find(/Stokta yalnızca/).count()).toBe(0);
});

test('updates the balance when a purchase is refused', async () => {
  const phone = await openMarket();
  await phone.see('1.200');
  // The same user spends 1.100 on a second phone. The first one still shows 1.200 and learns of
  // the remaining 100 from the refusal.
  const other = await openPhone();
  await other.startAs('ayse');
  await other.open('Market');
  await other.press('Hoparlör');
  await other.press('SATIN AL');
  await other.see('Satın alma işlemi tamamlandı.');
  await phone.press('Kulaklık');
  await phone.press('SATIN AL');
  await phone.see('Ürünü satın almak için yeterli bakiyeniz bulunmamaktadır.', '100');
});
