/*
 * Operates the app by keyboard and checks what a screen reader would say on the way. The helpers
 * share one notation, the role, name and description of an element in a single line such as
 * "button Geri": readFocus produces it for the focused element, pressByKey presses Tab until it
 * matches, and expectFocus waits for it. A changed label or role in the app therefore breaks these
 * tests even if the screen looks the same. Texts that are spoken without a change of focus are
 * looked up in the element #announced instead. Tests that depend on fresh data send reset before
 * they sign in.
 */
import { expect, test } from 'vitest';
import { challengeKemal } from './agreeOnDuel';
import { setupPhones } from './harness';
import { missionIdOf } from './missionIdOf';
import type { Phone } from './Phone';

const openPhone = setupPhones();

/** Returns what a screen reader says about the focused element: its role, its name and its description. */
async function readFocus(phone: Phone): Promise<string> {
  // The browser computes role and name itself, and the page cannot ask for them from a script.
  // They are read through the DevTools protocol, which Playwright offers for Chromium only.
  const reader = await phone.page.context().newCDPSession(phone.page);
  const { result } = await reader.send('Runtime.evaluate', { expression: 'document.activeElement' });
  // Without relatives, the answer holds just the focused element, so the first node is the right
  // one.
  const { nodes } = await reader.send('Accessibility.getPartialAXTree', {
    objectId: result.objectId,
    fetchRelatives: false,
  });
  // The callers read the focus again and again, so an open session would be left behind each time.
  await reader.detach();
  const { role, name, description } = nodes[0] ?? {};
  // Missing and empty parts are dropped before joining. A button named Geri without a description
  // gives "button Geri", with no space at the end.
  return [role, name, description].flatMap((part) => (part?.value as string) || []).join(' ');
}

/** Presses Tab until this element has the focus, and then a key. */
async function pressByKey(phone: Phone, wanted: string, key = 'Enter') {
  // Wait for the element first. A Tab before a dialog is open would change where the focus returns to.
  const [role, ...name] = wanted.split(' ');
  // The first word is the role and the rest is the name: "tab 2 / 3" looks for a tab named "2 /
  // 3". The name must match exactly, so an element that also has a description cannot be found
  // this way.
  await phone.page
    .getByRole(role as 'button', { name: name.join(' '), exact: true })
    .first()
    .waitFor();
  const passed: string[] = [];
  // The focus is read before the first Tab, so an element that already has it gets the key at
  // once. The search gives up after 40 Tabs and lists everything it passed, which shows where the
  // focus went instead.
  for (let now = await readFocus(phone); now !== wanted; now = await readFocus(phone)) {
    passed.push(now);
    if (passed.length > 40) throw new Error(`"${wanted}" never got the focus, only ${passed.join(', ')}`);
    await phone.page.keyboard.press('Tab');
  }
  await phone.page.keyboard.press(key);
}

/**
 * Polls because the focus often moves only after a transition or a response. The whole line must
 * match, including any description.
 */
const expectFocus = (phone: Phone, wanted: string) => expect.poll(() => readFocus(phone)).toBe(wanted);

test('announces the name of a screen, and restores the focus on the way back', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await expectFocus(phone, 'main Ana Sayfa');
  await pressByKey(phone, 'tab Soru Listesi', 'Space');
  await phone.see('Haftalık Test 2');
  const form = phone.page.getByRole('button', { name: /^Haftalık Test 2/ });
  await form.focus();
  // The text is read and not written out because the name of the card goes on after its title. The
  // same text must come back after the return.
  const left = await readFocus(phone);
  await phone.page.keyboard.press('Enter');
  await expectFocus(phone, 'main Haftalık Test 2');
  expect(await phone.page.title()).toBe('Haftalık Test 2');
  await pressByKey(phone, 'button Geri');
  await expectFocus(phone, left);
});

test('keeps the focused control of the home screen fully visible', async () => {
  const phone = await openPhone('Demo', { width: 320, height: 568 });
  await phone.startAs('ayse');
  await phone.see('Bronz Rozet');
  // Runs in the page and tests three points down the middle of the focused element. With a top of
  // 100 and a height of 50 they lie at 105, 125 and 145. At each one the frontmost element must be
  // the control, something inside it or something around it; a bar lying over it fails. Outside
  // the window nothing is found, which fails too. If nothing has the focus, there is nothing to
  // hide.
  const isVisible = () => {
    const { activeElement: element } = document;
    if (!element || element === document.body) return true;
    const { left, right, top, height } = element.getBoundingClientRect();
    return [0.1, 0.5, 0.9].every((share) => {
      const front = document.elementFromPoint((left + right) / 2, top + height * share);
      return left >= 0 && right <= innerWidth && front && (element.contains(front) || front.contains(element));
    });
  };
  const hidden: string[] = [];
  // Goes through the screen in both directions, since a control can end up below a bar at the top
  // or at the bottom. Each one has two seconds to scroll into view. Failures are collected, so the
  // final comparison names all hidden controls at once.
  for (const key of ['Tab', 'Shift+Tab']) {
    for (let i = 0; i < 20; i++) {
      await phone.page.keyboard.press(key);
      await phone.page
        .waitForFunction(isVisible, undefined, { timeout: 2_000 })
        .catch(async () => hidden.push(await readFocus(phone)));
    }
  }
  expect(hidden).toEqual([]);
});

test('scrolls a screen by keyboard as soon as it is open', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Feeds');
  await expectFocus(phone, 'main Haber Akışı');
  const first = phone.page.getByText('Selin Eren').first();
  const { y = 0 } = (await first.boundingBox()) ?? {};
  // Nothing is clicked or tabbed to before this key, so the focus set on opening must already be
  // in the part that scrolls. Scrolling down moves the first entry up, to a smaller y.
  await phone.page.keyboard.press('ArrowDown');
  await expect.poll(async () => (await first.boundingBox())?.y).toBeLessThan(y);
});

test('expands a description when a link in it gets the focus', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('MissionDetail', { missionid: missionIdOf('Ürün Uzmanı'), name: 'Ürün Uzmanı' });
  const terms = 'button Katılım İçin Şartlar ve Koşullar';
  // Shift does nothing on its own, so this only moves the focus to the link without following it.
  await pressByKey(phone, terms, 'Shift');
  await phone.page.getByRole('button', { name: 'Daha Az', expanded: true }).waitFor();
  // Expanding must not take the focus away from the link that caused it.
  await expectFocus(phone, terms);
});

test('sends kudos by keyboard, and moves the focus to missing fields', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('SendKudos');
  await phone.see('Takdir Başlığı Seçiniz');
  // Each attempt to send with something missing moves the focus to the first such field: the
  // title, then the person, then the note.
  await pressByKey(phone, 'button Gönder');
  await expectFocus(phone, 'button Takdir Başlığı Seçiniz, eksik veya hatalı');
  await phone.page.keyboard.press('Space');
  await expectFocus(phone, 'radio Takım Oyuncusu');
  // In browsers, this goes back.
  await phone.page.keyboard.press('Alt+ArrowLeft');
  await expectFocus(phone, 'radio Takım Oyuncusu');
  // Arrow keys only move through the titles and leave the menu open. Space makes the choice, which
  // closes it.
  await phone.page.keyboard.press('ArrowDown');
  await pressByKey(phone, 'radio Güler Yüz', 'Space');
  await expectFocus(phone, 'button Takdir Başlığı: Güler Yüz');
  // The menu opens with the focus on the selected title.
  await phone.page.keyboard.press('Space');
  await expectFocus(phone, 'radio Güler Yüz');
  await phone.page.keyboard.press('Escape');
  await expectFocus(phone, 'button Takdir Başlığı: Güler Yüz');

  await pressByKey(phone, 'button Gönder');
  await expectFocus(phone, 'combobox Kullanıcı Ara, eksik veya hatalı');
  await phone.page.keyboard.type('kemal');
  // Waits for the list to shrink to the one match, or the arrow key could enter the suggestions
  // shown before.
  await expect.poll(() => phone.page.getByRole('menuitem').count()).toBe(1);
  await phone.page.keyboard.press('ArrowDown');
  await pressByKey(phone, 'menuitem Kemal Sönmez Kuzey');
  await expectFocus(phone, 'combobox Kullanıcı Ara');
  await pressByKey(phone, 'button Gönder');
  await expectFocus(phone, 'textbox Bir not bırak.., eksik veya hatalı');
  await phone.page.keyboard.type('Teşekkürler');
  await pressByKey(phone, 'button Gönder');
  await pressByKey(phone, 'button Tamam');
  await phone.waitForRoute('Index');
});

test('returns the focus from suggestions to their field when they close or change', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('SendKudos');
  await pressByKey(phone, 'button Takdir Başlığı Seçiniz');
  await pressByKey(phone, 'radio Takım Oyuncusu', 'Space');
  await pressByKey(phone, 'combobox Kullanıcı Ara', 'ArrowDown');
  const isInList = () => phone.page.evaluate(() => document.activeElement?.role === 'menuitem');
  // The attribute is a text, so it is compared with 'true' and 'false' as strings.
  const isOpen = () => phone.page.getByRole('combobox').getAttribute('aria-expanded');
  await expect.poll(isInList).toBe(true);
  await phone.page.keyboard.press('Escape');
  await expectFocus(phone, 'combobox Kullanıcı Ara');
  expect(await isOpen()).toBe('false');

  // Holds back the results for selin, so that the arrow key enters the suggestions that are still
  // there. Once the delay is cleared, the new results replace the focused one. The focus must then
  // go back to the field while the list stays open.
  await phone.control('delay', { path: 'selin', ms: 20_000 });
  await phone.page.keyboard.type('selin');
  await phone.page.keyboard.press('ArrowDown');
  await expect.poll(isInList).toBe(true);
  await phone.control('clear');
  await expectFocus(phone, 'combobox Kullanıcı Ara');
  expect(await isOpen()).toBe('true');
  // The field now contains "selin x", which matches nobody.
  await phone.page.keyboard.type(' x');
  await phone.page.locator('#announced', { hasText: 'Kullanıcı Bulunamadı' }).waitFor({ state: 'attached' });
});

test('switches between new notifications by keyboard, and gives long ones enough room', async () => {
  const phone = await openPhone('Demo', { width: 320, height: 568 });
  await phone.control('reset');
  await phone.control('sendMessage', { name: 'Kısa', text: 'Göreve git.', link: 'brellium://main/missions' });
  await phone.control('sendMessage', { name: 'Uzun', text: 'Uzun metin. '.repeat(80) });
  await phone.startAs('ayse');
  await phone.see('Uzun');
  // Climbs from the title to the nearest element whose content is taller than itself, which is the
  // box that scrolls, and returns its visible height. While there is none the result is undefined,
  // and the poll goes on.
  const room = () =>
    phone.find('Uzun').evaluate((title) => {
      let around = title.parentElement;
      while (around && around.scrollHeight <= around.clientHeight) around = around.parentElement;
      return around?.clientHeight;
    });
  await expect.poll(room).toBeGreaterThan(200);
  // The message sent last is shown first, so the short one with the link is on the second page.
  await pressByKey(phone, 'tab 2 / 2');
  await phone.see('Detay');
  await pressByKey(phone, 'button Detay');
  await phone.waitForRoute('Missions');
});

test('buys a reward by keyboard', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('Market');
  await phone.see('Telefon');
  await pressByKey(phone, 'button Elektronik');
  await pressByKey(phone, 'radio Yaşam');
  await phone.see('Kahve Çeki');
  await pressByKey(phone, 'button Kahve Çeki');
  await pressByKey(phone, 'button SATIN AL');
  await phone.see('Satın alma işlemi tamamlandı.');
  await pressByKey(phone, 'button KAPAT');
  await phone.see('1.000');
  // The button that was pressed last is gone with its dialog, so the focus has to return to the
  // reward that opened it.
  await expectFocus(phone, 'button Kahve Çeki');
});

test('reads out one voucher at a time, and the number of search results', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('Goods');
  await phone.press('Sinema Bileti');
  const vouchers = phone.page.getByRole('dialog', { name: 'Sinema Bileti' });
  // Counts the label of the purchase date in what a screen reader gets from the dialog. Splitting
  // at one occurrence gives two parts, hence the minus one. Of the three vouchers, the two on
  // other pages must not be included.
  const days = async () => (await vouchers.ariaSnapshot()).split('Satın Alma Tarihi').length - 1;
  await expect.poll(days).toBe(1);
  await pressByKey(phone, 'tab 2 / 3');
  // The count below does not wait, so the second page has to be selected first.
  await phone.page.getByRole('tab', { name: '2 / 3', selected: true }).waitFor();
  expect(await days()).toBe(1);
  await phone.press('Kapat');

  const leaderboard = ['Ayşe Yılmaz', 'Melis Yıldız', 'Can Tunç'].map((Name) => ({ Party: { PartyUId: Name, Name } }));
  await phone.open('LeaderboardSearch', { leaderboard });
  // Matches Yılmaz and Yıldız but not Tunç, hence the two results.
  await phone.type('Arama', 'yıl');
  await phone.page.locator('#announced', { hasText: 'Bulunan: 2' }).waitFor({ state: 'attached' });
});

test('announces that a search has found nothing, or that a screen has failed to load', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  // Waits for the text to be attached, not visible, since it is meant for screen readers and need
  // not be seen.
  const hasSaid = (words: string) =>
    phone.page.locator('#announced', { hasText: words }).waitFor({ state: 'attached' });
  await phone.open('UserCompare');
  await phone.type('Arama', 'zzz');
  await hasSaid('Kayıt bulunamadı');
  phone.allowConsoleError(/500/);
  await phone.control('fail', { path: '/Topics' });
  await phone.open('MyFeedback');
  await hasSaid('Beklenmedik bir durum oluştu');
});

test('reads out what a dialog says, without its buttons', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Gallery', { area: 'Dialog' });
  await phone.press('raise_sheet');
  await expectFocus(phone, 'group Bir alt sayfa, her içeriği taşır.');
  await phone.page.keyboard.press('Escape');
  // Screen readers only say the title of a dialog that opens, not of one that replaces another.
  await phone.press('raise_two');
  await phone.see('Second');
  await expectFocus(phone, 'group Second It takes the place.');
});

test('reads out an error once: with its field if that gets the focus', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Feedback');
  await pressByKey(phone, 'button Gönder');
  const error = '* Açıklama eklemek zorunludur.';
  await expectFocus(phone, `textbox Açıklama, ${error}`);
  const announced = phone.page.locator('#announced', { hasText: error });
  // The focus has already read the error out as part of the field, so announcing it as well would
  // say it twice.
  expect(await announced.count()).toBe(0);
  // Typing and deleting a letter leaves the field empty again. The focus does not move this time,
  // so the error has to be announced.
  for (const key of ['a', 'Backspace']) await phone.page.keyboard.press(key);
  await announced.waitFor({ state: 'attached' });
});

test('keeps the focus in the sheet of a station, and returns it to the station', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Journies');
  await phone.press('startJourney');
  await pressByKey(phone, 'button Başlangıç 1, Buradasın');
  await expectFocus(phone, 'dialog Başlangıç 1');
  await phone.see('KATIL');
  // A search by role skips what is hidden from screen readers. Finding no station shows that the
  // screen behind the sheet is out of their reach.
  expect(await phone.page.getByRole('button', { name: /Isınma Turu/ }).count()).toBe(0);
  await phone.page.keyboard.press('Escape');
  await expectFocus(phone, 'button Başlangıç 1, Buradasın');
});

test('moves the focus on when the focused control disappears', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  phone.allowConsoleError(/400/);
  await phone.start();
  await phone.type('login_username', 'ayse');
  await phone.type('login_password', 'yanlış');
  await phone.page.keyboard.press('Enter');
  await phone.see('Bilgilendirme');
  await pressByKey(phone, 'button KAPAT');
  // After a rejected sign-in, the focus belongs in the password field, where the user can try
  // again.
  await expectFocus(phone, 'textbox Şifre');

  await phone.startAs('ayse');
  await challengeKemal(phone);
  await phone.open('Profile');
  // The simulated rival accepts after three seconds, which opens the banner again.
  await phone.see('Düello isteğin kabul edildi!');
  await pressByKey(phone, 'button Kapat');
  // The banner takes its focused button with it. The focus must move to the screen and not get
  // lost.
  await expectFocus(phone, 'main Profilim');
});

test('pauses animations below another screen, and when the user prefers reduced motion', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  // Counts how often inline styles change anywhere on the page within half a second. A running
  // animation sets them constantly, while a paused one leaves the count at zero. The callers poll,
  // which gives a screen transition time to finish before zero is expected.
  const countStyleChanges = () =>
    phone.page.evaluate(async () => {
      let count = 0;
      const watcher = new MutationObserver((changes) => (count += changes.length));
      watcher.observe(document.body, { subtree: true, attributeFilter: ['style'] });
      await new Promise((end) => setTimeout(end, 500));
      watcher.disconnect();
      return count;
    });
  await phone.open('Forms');
  await phone.see('showDailyQuiz');
  await expect.poll(countStyleChanges).toBeGreaterThan(20);
  // The animated screen stays below this one, and going back must set it in motion again.
  await phone.open('Feedback');
  await expect.poll(countStyleChanges).toBe(0);
  await phone.page.goBack();
  await expect.poll(countStyleChanges).toBeGreaterThan(20);
  await phone.page.emulateMedia({ reducedMotion: 'reduce' });
  await expect.poll(countStyleChanges).toBe(0);
});

test('moves the focus to a missing consent at sign-in, and submits the code by keyboard', async () => {
  const phone = await openPhone('TuvWendax');
  await phone.start();
  // Screen readers ignore texts that are created together with their live region, so it must exist before.
  await phone.page.getByRole('log').waitFor({ state: 'attached' });
  await phone.type('login_username', 'ayse@brellium.test');
  await pressByKey(phone, 'button Giriş Yap');
  await expectFocus(phone, 'checkbox Kabul Et');
  await phone.page.keyboard.press('Space');
  await pressByKey(phone, 'button Giriş Yap');
  await phone.see('login_otp_input');
  // The code is fetched only after the input for it has appeared, because signing in is what
  // creates it.
  const { code } = (await phone.control('code')) as { code: string };
  await phone.type('login_otp_input', code);
  // Entering the complete code moves the focus on to the button, so Enter is enough to submit it.
  await expectFocus(phone, 'button Kodu Doğrula');
  await phone.page.keyboard.press('Enter');
  await phone.see('Vevu-d Uved');
});

test('keeps the reading order of a list while the user scrolls', async () => {
  const phone = await openPhone();
  await phone.startAs('kemal');
  await phone.press('Soru Listesi');
  await phone.see('Haftalık Test 2');
  // Returns the top edges in document order, which is the order in which a screen reader goes
  // through the cards.
  const rows = () =>
    phone.page
      .getByRole('button', { name: /^Haftalık Test/ })
      .evaluateAll((cards) => cards.map((card) => card.getBoundingClientRect().top));
  // The wheel scrolls what is under the pointer, so the pointer must be over the list first.
  await phone.page.mouse.move(200, 600);
  // Scrolls down and then partly back, so that cards have to appear at both ends of the list.
  for (const distance of [2500, -1500]) {
    await phone.page.mouse.wheel(0, distance);
    await phone.settle();
  }
  // With no card or a single one, the check of the order would pass without proving anything.
  expect((await rows()).length).toBeGreaterThan(3);
  // Each card must lie below the one before it in the document. Tops of 100, 220 and 180 fail at
  // the third.
  const isSorted = async () => (await rows()).every((top, place, all) => place === 0 || top > (all[place - 1] ?? 0));
  await expect.poll(isSorted).toBe(true);
});
