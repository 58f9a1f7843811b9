/*
 * Checks how long lists scroll, load further pages and keep their place. As rows may be missing
 * from the page while they are out of view, the helpers work with positions: topOf turns a missing
 * row into Infinity, isVisible compares that with the readable area, and scrollUntil turns the
 * wheel until a condition holds. The tests combine these with failed or delayed responses and with
 * trips to other screens.
 */
import { expect, test } from 'vitest';
import { setupPhones } from './harness';
import type { Phone } from './Phone';

const openPhone = setupPhones();

/** Scrolls repeatedly, because a screen that still slides in doesn't scroll. */
async function scrollUntil(phone: Phone, isThere: () => Promise<boolean> | boolean, distance = 1500) {
  // The wheel acts on what lies under the mouse, so it has to be over the list.
  await phone.page.mouse.move(195, 500);
  const scroll = async () => {
    await phone.page.mouse.wheel(0, distance);
    return isThere();
  };
  await expect.poll(scroll, { interval: 300 }).toBe(true);
}

/** Returns the vertical position of a text, or Infinity if its row isn't rendered. */
const topOf = (phone: Phone, words: string | RegExp) =>
  phone
    .find(words)
    .boundingBox({ timeout: 500 })
    .then((box) => Math.round(box?.y ?? Infinity))
    .catch(() => Infinity);

/** True if the text can be read without scrolling. */
async function isVisible(phone: Phone, words: string | RegExp) {
  const place = await topOf(phone, words);
  // A row that isn't rendered has the position Infinity and fails the second comparison. A row at
  // 650 counts as visible, one at 720 doesn't.
  return place > 100 && place < 700;
}

test('starts at the top when a list gets other rows', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.press('Görevlerim');
  await phone.press('Eğitim');
  await phone.press('primary_menu_7');
  await phone.press('Tamamlananlar');
  await phone.see(/ Telefon Hedefi$/);
  // The order of the finished missions isn't fixed here, so the test remembers whichever comes
  // first.
  const first = await phone.find(/ Hedefi$/).innerText();
  // This is Playwright's isVisible, which is also true for a rendered row outside the window. The
  // scrolling therefore goes on until the row has been removed, much further than merely out of
  // sight.
  await scrollUntil(phone, async () => !(await phone.find(first).isVisible()));
  await phone.press('Devam Edenler');
  await phone.see('Telefon Yarışı');
  await phone.press('Tamamlananlar');
  // The helper checks the position, so the row must be back in the readable area and not just
  // rendered.
  await expect.poll(() => isVisible(phone, first)).toBe(true);

  await phone.open('UserCompare');
  await phone.see('Ahmet Polat');
  await scrollUntil(phone, async () => !(await isVisible(phone, 'Ahmet Polat')));
  // The name still matches this search. It must come into view again although the list was
  // scrolled down before.
  await phone.type('Arama', 'a');
  await expect.poll(() => isVisible(phone, 'Ahmet Polat')).toBe(true);
});

test('loads a failed next page again when the user scrolls on, but not by itself', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  phone.allowConsoleError(/500/);
  const requests: string[] = [];
  phone.page.on('request', (request) => request.url().includes('pageNumber=2') && requests.push(request.url()));
  await phone.control('fail', { path: 'pageNumber=2', times: 99 });
  await phone.open('TransactionDetail');
  await phone.see('Aksesuar');
  await scrollUntil(phone, () => requests.length > 0);
  // The list must not repeat the failed request by itself.
  await phone.page.waitForTimeout(1500);
  // One request after 1.5 s of waiting: the list is still at its end, but the failure alone must
  // not trigger another attempt.
  expect(requests).toHaveLength(1);
  await scrollUntil(phone, () => requests.length > 1);
  // The retry button shows that the list is incomplete.
  await expect.poll(() => phone.find('try_again').count()).toBe(1);
  await phone.control('clear');
  await phone.press('try_again');
  // Two requests have failed by now, one for each scroll, so the third is that of the retry
  // button.
  await expect.poll(() => requests.length).toBeGreaterThan(2);
  await expect.poll(() => phone.find('try_again').count()).toBe(0);
});

test('loads suggestions until the last one', async () => {
  const phone = await openPhone();
  await phone.startAs('selin');
  await phone.open('AccessUser');
  await phone.page.getByRole('combobox').click();
  // A locator is looked up anew at each use, so after every loaded page it means the new last
  // suggestion. Scrolling to it again and again loads page after page until the final name
  // appears.
  const last = phone.page.getByRole('menuitem').last();
  const scrollOn = async () => {
    await last.scrollIntoViewIfNeeded();
    return last.innerText();
  };
  await expect.poll(scrollOn).toMatch(/^Zehra Kara/);
});

test('keeps the scroll position of a list after one of its quizzes was played', async () => {
  const phone = await openPhone('Demo', { height: 600 });
  await phone.startAs('ayse');
  await phone.open('Forms');
  await phone.see('Orion Ailesi');
  // Steps of 200 pixels keep the row from being passed in one turn. The Infinity of a row that
  // isn't rendered yet doesn't end the scrolling.
  await scrollUntil(phone, async () => (await topOf(phone, 'Haftalık Test 6')) < 500, 200);
  // Otherwise the press might scroll a row that is close to the edge.
  await phone.find('Haftalık Test 6').scrollIntoViewIfNeeded();
  // The position is only worth comparing once the row has stopped moving.
  await (await phone.find('Haftalık Test 6').elementHandle())?.waitForElementState('stable');
  const before = await topOf(phone, 'Haftalık Test 6');
  await phone.press('Haftalık Test 6');
  await phone.press('KATIL');
  for (const answer of ['Kızılırmak', '1923', 'Ege', 'Neil Armstrong', 'H2O']) await phone.press(answer);
  await phone.press('SONUÇ');
  await phone.waitForRoute('QuizLeaderboard');
  // During the refetch, the list is empty and too short for its scroll position.
  await phone.control('delay', { path: 'formGroupId=', ms: 500 });
  await phone.page.goBack();
  // The played quiz leaves the list, and number 7 moves up into the place of number 6. If the
  // scroll position was kept, it stands exactly where number 6 stood before.
  await expect.poll(() => topOf(phone, 'Haftalık Test 7')).toBe(before);
});

test('keeps the width of a list while the drawer is open over another tab', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.press('navigation_main_forms');
  const row = phone.page.getByTestId('missions_QUIZ_3001');
  await row.waitFor();
  // `offsetWidth` ignores the transforms of the drawer.
  const width = () => row.evaluate((element) => (element as HTMLElement).offsetWidth);
  // Measured before the other tab and the drawer are opened, as the width that the list must have
  // again afterwards.
  const before = await width();
  await phone.press('navigation_main_index');
  await phone.press('MainMenuIcon');
  await phone.press('drawer_navigation_close');
  await phone.press('navigation_main_forms');
  await expect.poll(width).toBe(before);
});
