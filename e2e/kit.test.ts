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

async function boxOf(phone: Phone, words: string) {
  const box = await phone.find(words).boundingBox();
  if (!box) throw new Error(`"${words}" is not on the screen`);
  return box;
}

function focusedLabel(phone: Phone): Promise<string | null | undefined> {
  return phone.page.evaluate(() => document.activeElement?.getAttribute('data-testid'));
}

test('a dialog takes the place of another, and gives the focus back when Escape closes it', async () => {
  const phone = await openGallery('Dialog');
  await phone.press('raise_two');
  await phone.see('First', 'Second');
  expect(await phone.page.getByTestId('dialog_text').allTextContents()).toEqual(['It takes the place.']);
  await phone.page.keyboard.press('Tab');
  expect(await focusedLabel(phone)).toBe('dialog_positive_button');
  await phone.page.keyboard.press('Escape');
  await phone.waitUntilGone('Second');
  await expect.poll(() => focusedLabel(phone)).toBe('raise_two');

  await phone.press('raise_consent');
  await phone.see('Consent');
  await phone.page.keyboard.press('Escape');
  await phone.press('dialog_positive_button');
  await phone.waitUntilGone('Only its button closes it.');
});

test('a dialog that cannot be drawn says so, and can be closed', async () => {
  const phone = await openGallery('Dialog');
  phone.allowConsoleError(/This can never be drawn/);
  await phone.press('raise_broken');
  await phone.see(/^Beklenmedik bir durum oluştu/);
  await phone.press('KAPAT');
  await phone.press('raise_two');
  await phone.see('First');
});

test('a closed dialog no longer answers', async () => {
  const phone = await openGallery('Dialog');
  await phone.see('raise_info');
  await phone.pauseClock();
  await phone.find('raise_info').click();
  await phone.page.clock.runFor(600);
  let answers = 0;
  phone.page.on('console', (message) => message.text() === 'okay' && answers++);
  await phone.find('dialog_positive_button').focus();
  // The clock is paused, so the dialog is still fading out.
  for (const key of ['Enter', 'Enter', 'Tab', 'Enter']) await phone.page.keyboard.press(key);
  await phone.page.clock.resume();
  await phone.waitUntilGone('dialog_positive_button');
  expect(answers).toBe(1);
});

test('a sheet swiped down comes back, and its button still closes it', async () => {
  const phone = await openGallery('Dialog');
  await phone.press('raise_sheet');
  // Wait until the sheet has slid in.
  await phone.find('dialog_negative_button').hover();
  const content = 'Bir alt sayfa, her içeriği taşır.';
  const { x, y } = await boxOf(phone, content);
  const finger = await phone.page.context().newCDPSession(phone.page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', way?: number) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: way === undefined ? [] : [{ x: x + 40, y: y + way }],
    });
  await touch('touchStart', 0);
  for (let way = 15; way <= 120; way += 15) await touch('touchMove', way);
  await expect.poll(async () => (await boxOf(phone, content)).y).toBeGreaterThan(y + 80);
  await touch('touchEnd');
  await expect.poll(async () => (await boxOf(phone, content)).y).toBeCloseTo(y, 0);
  await phone.press('dialog_negative_button');
  await phone.waitUntilGone('dialog_negative_button');
  // No invisible layer may cover the screen.
  await phone.press('gallery_Menus');
});

test('a drop-down stays in reach when the window shrinks, and shows what was chosen', async () => {
  const phone = await openGallery('Menus');
  const box = phone.page.getByRole('button', { name: 'Eğitim', exact: true }).first();
  const { y: top = 0 } = (await box.boundingBox()) ?? {};
  await phone.page.mouse.move(100, 400);
  await phone.page.mouse.wheel(0, 40);
  await expect.poll(async () => (await box.boundingBox())?.y).toBeCloseTo(top - 40, 0);
  await box.click();
  await phone.page.setViewportSize({ width: 320, height: 420 });
  await expect
    .poll(async () => {
      const { x, y, width, height } = await boxOf(phone, 'primary_menu_4');
      return x >= 0 && x + width <= 320 && y >= 0 && y + height <= 420;
    })
    .toBe(true);
  await phone.press('primary_menu_4');
  await phone.waitUntilGone('primary_menu_4');
  await phone.see('Müşteri memnuniyeti');
});

test('in a wide window what opens stays in the column, and a mouse beside it scrolls the page and closes a menu', async () => {
  const phone = await openGallery('Menus', 1440);
  const isBesideFree = () =>
    phone.page.evaluate(() => [100, 1340].every((x) => document.elementFromPoint(x, 400) === document.documentElement));
  const box = phone.page.getByRole('button', { name: 'Eğitim', exact: true }).first();
  await box.click();
  const hangsAt = async () => (await phone.page.getByRole('radiogroup').boundingBox())?.x;
  await expect.poll(hangsAt).toBeCloseTo((await box.boundingBox())?.x ?? 0, 0);
  expect(await isBesideFree()).toBe(true);
  await phone.page.mouse.click(100, 400);
  await phone.page.getByRole('radiogroup').waitFor({ state: 'detached' });

  await phone.press('gallery_Dialog');
  await phone.press('raise_sheet');
  await phone.see('dialog_negative_button');
  expect(await isBesideFree()).toBe(true);
});

test('a mouse turns the pages of a carousel', async () => {
  const phone = await openGallery('Widgets');
  const { x, y } = await boxOf(phone, 'Page 1');
  const { mouse } = phone.page;
  await mouse.move(x, y);
  await mouse.down();
  await mouse.move(x - 60, y, { steps: 4 });
  await mouse.move(x - 150, y, { steps: 4 });
  await mouse.up();
  await phone.see('At page 2');
});

test('a loader keeps presses and keys from all of the page, and the field in use keeps the focus', async () => {
  const phone = await openGallery('Widgets');
  await phone.see('raise_loader');
  await phone.pauseClock();
  await phone.find('raise_loader').click();
  await phone.see('Yükleniyor');
  expect(await focusedLabel(phone)).toBe('raise_loader');
  const button = await boxOf(phone, 'raise_loader');
  await phone.page.mouse.click(button.x + 20, button.y + 20);
  await phone.page.mouse.click(20, 30);
  for (const key of ['Enter', 'Space', 'Tab', 'Enter']) await phone.page.keyboard.press(key);
  await phone.page.clock.resume();
  await phone.waitUntilGone('Yükleniyor');
  await phone.see('Loaded 1 times');
});

test('a loader of a page in a tab leaves the other tabs in reach', async () => {
  const phone = await openGallery('Widgets');
  await phone.see('load_in_tab');
  await phone.pauseClock();
  const button = phone.find('load_in_tab');
  await button.click();
  await phone.see('Yükleniyor');
  await phone.page.keyboard.press('Enter');
  await button.click({ force: true });
  await phone.find('next_tab').click();
  await phone.see('Tab 2');
  await phone.page.clock.resume();
  await phone.waitUntilGone('Yükleniyor');
  await phone.see('Loaded 1 times');
});

test('a pasted code takes the place of a mistyped one', async () => {
  const phone = await openGallery('Widgets');
  await phone.find('login_otp_input').focus();
  await phone.page.keyboard.type('12');
  await phone.page.keyboard.insertText('654-321');
  await phone.see('Codes: 1 12 654321');
  await phone.press('Reset');
  await phone.find('login_otp_input').focus();
  await phone.page.keyboard.type('7');
  await phone.see('Codes: 1 12 654321 7');
});

test('a held story waits, and closed ones move nobody on', async () => {
  const phone = await openGallery('Widgets');
  const told = () => phone.find(/^\d+ told$/).textContent();
  const toldWithin = async (ms: number) => {
    const before = await told();
    await phone.page.waitForTimeout(ms);
    return [before, await told()];
  };
  await phone.press('Hold');
  const [held, after] = await toldWithin(3200);
  expect(after).toBe(held);
  await phone.press('Go on');
  await expect.poll(told).not.toBe(held);
  await phone.press('Close');
  const [closed, later] = await toldWithin(3200);
  expect(later).toBe(closed);
});

test('a search is made once, after the last letter', async () => {
  const phone = await openGallery('Widgets');
  await phone.find('Arama').focus();
  await phone.pauseClock();
  for (const letter of 'ali & veli') {
    await phone.page.keyboard.type(letter);
    await phone.page.clock.runFor(150);
  }
  await phone.page.clock.resume();
  await phone.see('Searches: ali & veli');
});

test('a page in a frame speaks to the application and reads nothing of what it keeps', async () => {
  const phone = await openGallery('Widgets');
  await phone.see('The page found nothing');
});

test('suggestions can be picked, and go when somebody turns to something else', async () => {
  const phone = await openGallery('Widgets');
  await phone.press('Kim?');
  await phone.press('autocomplete_Kemal Öztürk');
  expect(await phone.find('Kim?').inputValue()).toBe('Kemal Öztürk');
  await phone.press('Temizle, Kim?');
  await phone.waitUntilGone('autocomplete_Ayşe Yılmaz');
  await phone.press('Kim?');
  await phone.see('autocomplete_Ayşe Yılmaz');
  await phone.press('Sor');
  await phone.waitUntilGone('autocomplete_Ayşe Yılmaz');
});
