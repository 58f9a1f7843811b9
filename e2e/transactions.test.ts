/*
 * Checks the transaction screens against sales and failures that the tests cause at the back end.
 * A `sell` before `startAs` gives the app data to begin with, while a later one tests whether an
 * open screen catches up. Other tests alter, fail or delay an answer, and arrange this before the
 * step that requests it.
 */
import { expect, test } from 'vitest';
import { setupPhones } from './harness';
import { backgroundApp } from './backgroundApp';
import { timeZone } from './Phone';

const openPhone = setupPhones();

test('opens totals down to a single activity, and goes back level by level', async () => {
  const phone = await openPhone();
  await phone.control('sell', { user: 'ayse', activity: 'a1', count: 7 });
  await phone.startAs('ayse');
  // The sales have also won rewards.
  await phone.see('Ödül kazandın');
  await phone.press('KAPAT');
  await phone.open('TransactionDetail');
  await phone.press('activity_detail_0');
  await phone.see('Cihaz Satışı');
  // Each level uses the same test ID for its first row, so the text tells the levels apart: it
  // shows on the second and is gone on the third.
  await phone.press('activity_detail_0');
  await phone.waitUntilGone('Cihaz Satışı');
  await phone.press('header_back');
  await phone.see('Cihaz Satışı');
  await phone.press('header_back');
  await phone.see('Performans');
  // Only some kinds of transactions have a filter.
  await phone.press('4 / 5');
  await phone.see('transaction_filter');
  await phone.press('2 / 5');
  await phone.waitUntilGone('transaction_filter');
});

test('adds a new sale to the list and to its total', async () => {
  const phone = await openPhone();
  await phone.startAs('selin');
  await phone.open('TransactionDetail');
  const total = () => phone.find('activity_detail_0').innerText();
  // Reading the total before it has loaded would make `before` differ from the later value even
  // without a new sale.
  await expect.poll(total).toContain('Adet');
  const before = await total();
  // The 700 pieces lead to the 7.000 expected below, which is 7,000 in Turkish notation, so 10
  // points each.
  await phone.control('sell', { user: 'selin', activity: 'a1', count: 700 });
  await phone.press('4 / 5');
  // Makes sure that the other card is really open before the test returns to the first.
  await phone.see('transaction_filter');
  await phone.press('1 / 5');
  // The list shows the points.
  await phone.see('7.000');
  // Polls, because the total may change later than the list.
  await expect.poll(total).not.toBe(before);
});

test('shows the date of each points transaction', async () => {
  const phone = await openPhone();
  await phone.control('sell', { user: 'ayse', activity: 'a1', count: 1 });
  await phone.startAs('ayse');
  await phone.open('ScoreTransactions');
  // The date is formatted in `timeZone`, as the test process may be in another zone where the day
  // differs around midnight.
  await phone.see(new Date().toLocaleDateString('en-GB', { timeZone }));
});

test('shows the details of a transaction whose codes are numbers', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.page.route('**/ActivityTransactions/Last?*', async (route) => {
    const response = await route.fetch();
    const text = await response.text();
    // Turns a text such as `"Code":"A1"` into the number in `"Code":2024`, and leaves the rest of
    // the answer as it is.
    await route.fulfill({ response, body: text.replace(/"Code":"\w+"/g, '"Code":2024') });
  });
  await phone.open('TransactionDetail');
  await phone.press('transaction_detail');
  await phone.see('2024');
});

test('offers a retry when a total fails to load', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  phone.allowConsoleError(/500/);
  // The first request prefetches it, and the second follows when its card is chosen.
  await phone.control('fail', { path: '/OrderTransactions/Aggregated', times: 2 });
  await phone.open('TransactionDetail');
  await phone.press('5 / 5');
  await phone.see('try_again');
  // Both failures are used up by now, so this third request succeeds.
  await phone.press('try_again');
  await phone.waitUntilGone('try_again');
});

test('keeps the selected month when a new one begins, and offers the new one', async () => {
  // No month has more than 31 days, so `monthIn(31)` is never the current month. It may skip one:
  // 31 January leads to 3 March in a common year.
  const monthIn = (days: number) =>
    new Date(Date.now() + days * 86_400_000).toLocaleDateString('tr', { month: 'long', year: 'numeric', timeZone });
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('TransactionDetail');
  await phone.see(monthIn(0));
  // Listens before the app goes to the background, since the periods may arrive before
  // `backgroundApp` returns.
  const periods = phone.page.waitForResponse(/Periods/);
  await backgroundApp(phone, () => phone.control('clock', { days: 31 }));
  await periods;
  await phone.press(monthIn(0));
  await phone.see(monthIn(31));
  // Escape closes the choice without picking a month, so the old one must still be selected.
  await phone.page.keyboard.press('Escape');
  await phone.see(monthIn(0));
});

test("shows the team's earnings once a manager's roles have loaded", async () => {
  const phone = await openPhone('Zarel');
  await phone.storeSession('selin');
  await phone.start();
  await phone.waitForRoute('AppSelect');
  // Holds the roles back until `clear`, so the screen first opens without them. Seeing `Satış`
  // before that proves that it had already loaded.
  await phone.control('delay', { path: 'Users/Current/Roles', ms: 60_000 });
  await phone.press('Zarel Saha');
  await phone.waitForRoute('Index');
  await phone.open('TransactionDetail');
  await phone.see('Satış');
  await phone.control('clear');
  await phone.see('Takımımdan Kazandığım', 'İşlem Adı');
});
