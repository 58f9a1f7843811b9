/*
 * Drives the gallery screen of the Demo theme in a browser and checks how its controls behave
 * under touch, mouse, keyboard and time: dialogs, sheets, menus, loaders and input fields. Each
 * test gets its own phone from openGallery, which signs in and goes straight to one area. Tests
 * that depend on timing first wait for the control they need, pause the page's clock, act while it
 * stands still and then resume it. Gestures are judged by comparing positions from boxOf before
 * and after, and key handling by asking focusedLabel where the focus is.
 */
import { expect, test } from 'vitest';
import { setupPhones } from './harness';
import type { Phone } from './Phone';

const openPhone = setupPhones();

async function openGallery(area: string, width?: number): Promise<Phone> {
  const phone = await openPhone('Demo', { width });
  await phone.startAs('ayse');
  await phone.open('Gallery', { area });
  return phone;
}

/**
 * boundingBox gives null for an element that isn't rendered. Throwing here lets callers
 * destructure the result, and inside expect.poll the throw merely counts as a failed attempt that
 * is repeated until the timeout.
 */
async function boxOf(phone: Phone, words: string) {
  const box = await phone.find(words).boundingBox();
  if (!box) throw new Error(`"${words}" is not on the screen`);
  return box;
}

/**
 * Gives null when the focused element has no test id, for example the body after the focus was
 * lost, so a comparison with an expected id fails then.
 */
function focusedLabel(phone: Phone): Promise<string | null | undefined> {
  return phone.page.evaluate(() => document.activeElement?.getAttribute('data-testid'));
}

test('shows every area of the gallery', async () => {
  const phone = await openGallery('Base');
  // One entry shows what replaces a missing picture.
  phone.allowConsoleError(/404/);
  // The ids are copied as strings before the loop, so it doesn't depend on elements that are
  // rendered again. The areas follow the choice gallery_en: if that is at index 1, slice(2) starts
  // with the first area.
  const choices = await phone.page.getByTestId(/^gallery_/).evaluateAll((all) => all.map((one) => one.dataset.testid!));
  for (const area of choices.slice(choices.indexOf('gallery_en') + 1)) {
    await phone.press(area);
    await phone.settle();
  }
});

test('replaces an open dialog, and returns the focus when Escape closes it', async () => {
  const phone = await openGallery('Dialog');
  await phone.press('raise_two');
  await phone.see('First', 'Second');
  // The array must have exactly one entry. If the first dialog were still mounted under the
  // second, its text would be listed too.
  expect(await phone.page.getByTestId('dialog_text').allTextContents()).toEqual(['It takes the place.']);
  await phone.page.keyboard.press('Tab');
  expect(await focusedLabel(phone)).toBe('dialog_positive_button');
  await phone.page.keyboard.press('Escape');
  await phone.waitUntilGone('Second');
  // Polled, because the focus may return slightly later than the dialog's text disappears.
  await expect.poll(() => focusedLabel(phone)).toBe('raise_two');

  await phone.press('raise_consent');
  await phone.see('Consent');
  // Escape must have no effect on this dialog. Had it closed, the press on its button in the next
  // step would find nothing.
  await phone.page.keyboard.press('Escape');
  await phone.press('dialog_positive_button');
  await phone.waitUntilGone('Only its button closes it.');
});

test('shows an error in place of a dialog that fails to render', async () => {
  const phone = await openGallery('Dialog');
  phone.allowConsoleError(/This can never be drawn/);
  await phone.press('raise_broken');
  await phone.see(/^Beklenmedik bir durum oluştu/);
  await phone.press('KAPAT');
  // A failed dialog must not block later ones, so an ordinary dialog is raised after the error was
  // dismissed.
  await phone.press('raise_two');
  await phone.see('First');
});

test('ignores keys in a dialog that is closing', async () => {
  const phone = await openGallery('Dialog');
  // The button has to be there before the clock stops, since timers and animations of the page
  // stand still afterwards.
  await phone.see('raise_info');
  await phone.pauseClock();
  await phone.find('raise_info').click();
  // Moves the paused clock by 600 ms, enough for the dialog to open, after which time stands still
  // again.
  await phone.page.clock.runFor(600);
  let answers = 0;
  phone.page.on('console', (message) => message.text() === 'okay' && answers++);
  await phone.find('dialog_positive_button').focus();
  // The clock is paused, so the dialog is still fading out.
  for (const key of ['Enter', 'Enter', 'Tab', 'Enter']) await phone.page.keyboard.press(key);
  await phone.page.clock.resume();
  await phone.waitUntilGone('dialog_positive_button');
  // The first Enter answers the dialog and starts its closing. The second Enter, and the one after
  // Tab, must not answer again, so three presses give one message.
  expect(answers).toBe(1);
});

test('moves a sheet back after a short swipe, and closes it by its button', async () => {
  const phone = await openGallery('Dialog');
  await phone.press('raise_sheet');
  // Wait until the sheet has slid in.
  await phone.find('dialog_negative_button').hover();
  const content = 'Bir alt sayfa, her içeriği taşır.';
  const { x, y } = await boxOf(phone, content);
  // Playwright's own touchscreen can only tap. A drag needs separate touch events, which are sent
  // through the DevTools protocol of Chromium.
  const finger = await phone.page.context().newCDPSession(phone.page);
  // A touchEnd must carry no touch points, so leaving out the distance gives an empty list. The
  // check is against undefined because 0 is a real distance, that of the touchStart.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', way?: number) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: way === undefined ? [] : [{ x: x + 40, y: y + way }],
    });
  await touch('touchStart', 0);
  // Eight moves of 15 pixels, from 15 to 120, so that the sheet sees a gradual drag and not a
  // single jump.
  for (let way = 15; way <= 120; way += 15) await touch('touchMove', way);
  // The finger has moved 120 pixels, but the sheet may lag by almost 40. Without this check, the
  // test would also pass with a sheet that ignores the swipe.
  await expect.poll(async () => (await boxOf(phone, content)).y).toBeGreaterThan(y + 80);
  await touch('touchEnd');
  // With 0 digits, toBeCloseTo accepts a difference below half a pixel.
  await expect.poll(async () => (await boxOf(phone, content)).y).toBeCloseTo(y, 0);
  await phone.press('dialog_negative_button');
  await phone.waitUntilGone('dialog_negative_button');
  // No invisible layer may cover the screen.
  await phone.press('gallery_Menus');
});

test('keeps a menu within a shrinking window', async () => {
  const phone = await openGallery('Menus');
  const box = phone.page.getByRole('button', { name: 'Eğitim', exact: true }).first();
  const { y: top = 0 } = (await box.boundingBox()) ?? {};
  // Wheel events go to whatever lies under the mouse, so it is moved over the page content first.
  await phone.page.mouse.move(100, 400);
  await phone.page.mouse.wheel(0, 40);
  await expect.poll(async () => (await box.boundingBox())?.y).toBeCloseTo(top - 40, 0);
  await box.click();
  await phone.page.setViewportSize({ width: 320, height: 420 });
  await expect
    .poll(async () => {
      // The item's whole rectangle must lie within 320 by 420. While the menu is being placed
      // again, a missing item makes boxOf throw, and the poll tries once more.
      const { x, y, width, height } = await boxOf(phone, 'primary_menu_4');
      return x >= 0 && x + width <= 320 && y >= 0 && y + height <= 420;
    })
    .toBe(true);
  await phone.press('primary_menu_4');
  await phone.waitUntilGone('primary_menu_4');
  await phone.see('Müşteri memnuniyeti');
});

test('keeps menus and sheets in the column of a wide window', async () => {
  const phone = await openGallery('Menus', 1440);
  // Looks 100 pixels from either edge of the 1440 pixel window. Where nothing lies beside the
  // column, elementFromPoint returns the html element; a backdrop across the full width would be
  // returned instead.
  const isBesideFree = () =>
    phone.page.evaluate(() => [100, 1340].every((x) => document.elementFromPoint(x, 400) === document.documentElement));
  const box = phone.page.getByRole('button', { name: 'Eğitim', exact: true }).first();
  await box.click();
  const hangsAt = async () => (await phone.page.getByRole('radiogroup').boundingBox())?.x;
  await expect.poll(hangsAt).toBeCloseTo((await box.boundingBox())?.x ?? 0, 0);
  expect(await isBesideFree()).toBe(true);
  // A press beside the column must still close the menu, although no layer of the menu lies there.
  await phone.page.mouse.click(100, 400);
  await phone.page.getByRole('radiogroup').waitFor({ state: 'detached' });

  await phone.press('gallery_Dialog');
  await phone.press('raise_sheet');
  await phone.see('dialog_negative_button');
  expect(await isBesideFree()).toBe(true);
});

test('swipes a carousel by mouse', async () => {
  const phone = await openGallery('Widgets');
  const { x, y } = await boxOf(phone, 'Page 1');
  const { mouse } = phone.page;
  await mouse.move(x, y);
  await mouse.down();
  // The drag is split into small steps with the button held, 60 pixels and then 90 more, so the
  // carousel receives a series of moves.
  await mouse.move(x - 60, y, { steps: 4 });
  await mouse.move(x - 150, y, { steps: 4 });
  await mouse.up();
  await phone.see('At page 2');
});

test('blocks presses and keys on the whole screen while a loader is shown', async () => {
  const phone = await openGallery('Widgets');
  await phone.see('raise_loader');
  // With the clock stopped, the loader can't finish before the presses below have been made.
  await phone.pauseClock();
  await phone.find('raise_loader').click();
  await phone.see('Yükleniyor');
  // The focus stays on the button, so the keys pressed below would start a second load if they
  // weren't blocked.
  expect(await focusedLabel(phone)).toBe('raise_loader');
  const button = await boxOf(phone, 'raise_loader');
  // Clicks at coordinates, because a click on the locator would wait until nothing covers the
  // button, and thus until the loader has gone.
  await phone.page.mouse.click(button.x + 20, button.y + 20);
  await phone.page.mouse.click(20, 30);
  for (const key of ['Enter', 'Space', 'Tab', 'Enter']) await phone.page.keyboard.press(key);
  await phone.page.clock.resume();
  await phone.waitUntilGone('Yükleniyor');
  await phone.see('Loaded 1 times');
});

test('leaves other tabs usable while one shows a loader', async () => {
  const phone = await openGallery('Widgets');
  await phone.see('load_in_tab');
  await phone.pauseClock();
  const button = phone.find('load_in_tab');
  await button.click();
  await phone.see('Yükleniyor');
  await phone.page.keyboard.press('Enter');
  // The force option skips the wait for an uncovered button, so the click lands on whatever covers
  // it.
  await button.click({ force: true });
  // This click has no force option, so it succeeds only if the loader leaves the tab bar
  // uncovered.
  await phone.find('next_tab').click();
  await phone.see('Tab 2');
  await phone.page.clock.resume();
  await phone.waitUntilGone('Yükleniyor');
  await phone.see('Loaded 1 times');
});

test('replaces a partly typed code by a pasted one', async () => {
  const phone = await openGallery('Widgets');
  await phone.find('login_otp_input').focus();
  await phone.page.keyboard.type('12');
  // insertText sends one input event without key events, as pasting does. The field must drop the
  // hyphen and the typed 12, giving 654321 and not 126543.
  await phone.page.keyboard.insertText('654-321');
  await phone.see('Codes: 1 12 654321');
  await phone.press('Reset');
  await phone.find('login_otp_input').focus();
  await phone.page.keyboard.type('7');
  await phone.see('Codes: 1 12 654321 7');
});

test('pauses a story while it is held, and stops it when it is closed', async () => {
  const phone = await openGallery('Widgets');
  const readCount = () => phone.find(/^\d+ told$/).textContent();
  // Returns the counter before and after a wait in real time. Equal values mean that the story
  // stood still.
  const toldWithin = async (ms: number) => {
    const before = await readCount();
    await phone.page.waitForTimeout(ms);
    return [before, await readCount()];
  };
  await phone.press('Hold');
  const [held, after] = await toldWithin(3200);
  expect(after).toBe(held);
  await phone.press('Go on');
  // Proves that the story runs again. Otherwise the comparison after Close would also hold for a
  // story that had remained paused.
  await expect.poll(readCount).not.toBe(held);
  await phone.press('Close');
  const [closed, later] = await toldWithin(3200);
  expect(later).toBe(closed);
});

test('searches once, after the last letter', async () => {
  const phone = await openGallery('Widgets');
  await phone.find('Arama').focus();
  await phone.pauseClock();
  for (const letter of 'ali & veli') {
    await phone.page.keyboard.type(letter);
    // The page's time advances by 150 ms after each of the ten characters, 1.5 s in total. A
    // search that didn't start its wait anew with each letter would run before the text is
    // complete.
    await phone.page.clock.runFor(150);
  }
  await phone.page.clock.resume();
  await phone.see('Searches: ali & veli');
});

test('lets an embedded page send messages, but read no stored data', async () => {
  const phone = await openGallery('Widgets');
  await phone.see('The page found nothing');
});

test('fills in a suggestion, and closes the list on a press elsewhere', async () => {
  const phone = await openGallery('Widgets');
  await phone.press('Kim?');
  await phone.press('autocomplete_Kemal Öztürk');
  expect(await phone.find('Kim?').inputValue()).toBe('Kemal Öztürk');
  await phone.press('Temizle, Kim?');
  await phone.waitUntilGone('autocomplete_Ayşe Yılmaz');
  // Opens the list again after clearing, so that the press on another control has something to
  // close.
  await phone.press('Kim?');
  await phone.see('autocomplete_Ayşe Yılmaz');
  await phone.press('Sor');
  await phone.waitUntilGone('autocomplete_Ayşe Yılmaz');
});
