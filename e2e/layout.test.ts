/*
 * Checks that screens keep their layout under awkward conditions: late responses, very small
 * windows, zoom and long content. Movement is found by a recorder inside the page, which compares
 * the places of controls in each animation frame while a chosen response is held back. The other
 * tests open a phone of a given size and use trial clicks or measured edges to prove that content
 * is reachable and within its bounds.
 */
import type { Locator } from 'playwright-core';
import { expect, test } from 'vitest';
import type { ScoreInfo } from '#/data/records';
import { setupPhones } from './harness';
import { type Phone, timeZone } from './Phone';

const openPhone = setupPhones();
/**
 * Uses the phones' time zone, because around midnight at the end of a month the test's machine may
 * be in a different month.
 */
const thisMonth = new Date().toLocaleDateString('tr', { month: 'long', timeZone });

/** Starts to record controls that move by more than a few pixels. */
const recordMovedControls = (phone: Phone) =>
  phone.page.evaluate(() => {
    const places = new Map<Element, DOMRect>();
    const moved: string[] = [];
    const look = () => {
      for (const control of document.querySelectorAll('main [tabindex="0"]')) {
        const now = control.getBoundingClientRect();
        // A control that is seen for the first time is compared with itself, so its appearance
        // doesn't count as a move.
        const before = places.get(control) ?? now;
        // Compares the top and right edges. A control that grows to the left because its label
        // gets longer therefore counts as being in place.
        const way = Math.max(Math.abs(now.top - before.top), Math.abs(now.right - before.right));
        if (way > 4) moved.push(control.textContent);
        // A control without height leaves no entry, so the first place where it really shows
        // becomes its starting point.
        if (now.height) places.set(control, now);
      }
      requestAnimationFrame(look);
    };
    look();
    // Shares the array itself and not a copy, so the test later reads what was pushed in the
    // meantime.
    Object.assign(globalThis, { moved });
  });

test.each([
  ['Solvar', 'Profile', 'AuthInfo', ['Solvar Enerji', 'Rozetlerim']],
  ['Dunmar', 'GradingPerformance', 'MultipleParams', [thisMonth, 'Liderlik Tablosu']],
  ['Dunmar', 'MonthlyPerformance', 'MultipleParams', [thisMonth, 'Liderlik Tablosu']],
  ['Velmora', 'StartDuel', 'Params', ['Bilgi Ligi', 'DEVAM ET']],
  ['Dunmar', 'Profile', 'Users/Current', ['Doğru', 'Tümü']],
  ['DunmarIfa', 'Missions', 'MissionGroups', ['Sales', 'Continuing']],
])('%s, %s: keeps controls in place when the last response arrives', async (theme, route, last, words) => {
  const phone = await openPhone(theme);
  await phone.startAs('ayse');
  await phone.waitForHome();
  // Set after the home screen has loaded and before the route opens, so that the delay meets the
  // requests of the tested screen.
  await phone.control('delay', { path: last, ms: 1_000, times: 9 });
  await recordMovedControls(phone);
  await phone.open(route);
  await phone.see(...words);
  // Waits for one more frame. The recorder asked for that frame earlier and runs first in it, so
  // the last layout is included in the result.
  const moved = await phone.page.evaluate(
    () => new Promise((end) => requestAnimationFrame(() => end((globalThis as unknown as { moved: string[] }).moved))),
  );
  expect(moved).toEqual([]);
});

test.each([
  ['Velmora', 'missions', 'Takımlar Yarışıyor'],
  ['Hollisbrand', 'forms', 'The Orion Family'],
  ['Lumbek', 'market', 'Alışveriş Çeki'],
])('%s, %s: shows list rows in the smallest window', async (theme, tab, row) => {
  const phone = await openPhone(theme, { width: 320, height: 256 });
  await phone.startAs('ayse');
  await phone.press(`navigation_main_${tab}`);
  // Playwright scrolls the row into view for this, so it fails only if the window leaves no
  // uncovered place for it.
  await phone.find(row).click({ trial: true });
});

test('shows the rows and the search button of a ranking at 200 % zoom', async () => {
  // Half of 1366 by 650, which is what such a window has left at 200 % zoom.
  const phone = await openPhone('Demo', { width: 683, height: 325 });
  await phone.startAs('ayse');
  await phone.press('%96');
  await phone.press('mission_detail_leaderboard');
  await phone.page.getByRole('button', { name: 'Ara', exact: true }).waitFor();
  // A trial click fails if something covers the row.
  await phone.find('Büşra Koç').click({ trial: true });
});

test('fits long links and large balances on a small phone', async () => {
  const phone = await openPhone('Demo', { width: 320, height: 568 });
  // Repeats eight letters six times, giving 48 letters in which a line can't break by itself.
  const text = `Ayrıntılar: https://brellium.test/${'kampanya'.repeat(6)}`;
  await phone.control('sendMessage', { kind: 'announcement', user: 'ayse', name: 'Kampanya', text });
  await phone.startAs('ayse');
  await phone.page.route('**/RemainingBalance', async (route) => {
    const response = await route.fetch();
    // Takes the real response and replaces only the values, so the other fields stay as the server
    // sent them.
    const scores = (await response.json()) as ScoreInfo[];
    await route.fulfill({ response, json: scores.map((score) => ({ ...score, Value: 1_234_567.89 })) });
  });
  const edges = async (words: Locator) => {
    const { x = 0, width = 0 } = (await words.boundingBox()) ?? {};
    return [x, x + width];
  };
  await phone.see('Duyurulara Git');
  const [left = 0, right = 0] = await edges(phone.find(text));
  // Leaves at least 24 pixels on both sides of the 320 pixel window, as 320 - 24 = 296.
  expect(left).toBeGreaterThan(24);
  expect(right).toBeLessThan(296);
  await phone.press('Kapat');
  await phone.press('MainMenuIcon');
  await phone.see('1.234.567,89');
  const menuRow = phone.find('drawer_navigation_Index');
  // Wait until the drawer has slid in.
  await menuRow.click({ trial: true });
  const [, menuEnd = 0] = await edges(menuRow);
  for (const balance of await phone.page.getByText('1.234.567,89').all()) {
    expect((await edges(balance))[1]).toBeLessThan(menuEnd);
  }
});
