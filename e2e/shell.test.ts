/*
 * Tests what surrounds the screens: drawer, tabs, going back, focus, impersonation, the
 * introduction of the home screen, and notices about failures. Tests of failures first shape the
 * responses, by `phone.control` on the test server or by `page.route` in the browser, and then act
 * as the user would. Such faults must be in place before the step that sends the request, and
 * expected console errors are announced with `allowConsoleError`. `openDrawer` and `signOut` build
 * on each other: the first one waits until the drawer shows its entries, and the second one needs
 * it open.
 */
import { expect, it } from 'vitest';
import type { User } from '#/data/records';
import { setupPhones } from './harness';
import type { Phone } from './Phone';
import { readBrowserStorage } from './storedSession';

const openPhone = setupPhones();

async function openDrawer(phone: Phone) {
  await phone.press('MainMenuIcon');
  await phone.see('drawer_navigation_Settings');
}

/**
 * Needs the open drawer, which holds the exit button. The button only asks a question, and the
 * second press confirms it. Callers may inspect the storage afterwards, since the sign-in form is
 * already visible.
 */
async function signOut(phone: Phone) {
  await phone.press('exit');
  await phone.press('Çıkış Yap');
  await phone.see('login_username');
}

it('leaves no data of one user for the next one on the same phone', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('selin');
  await openDrawer(phone);
  await phone.see('Selin Eren', 'Kullanıcı Erişimi');
  // Switches on a setting of this user, so that there is something the next user could inherit.
  await phone.press('Ekip Modu');
  await phone.page.getByRole('switch', { name: 'Ekip Modu', checked: true }).waitFor();
  await signOut(phone);

  const left = Object.keys(await readBrowserStorage(phone.page));
  // Keys below `async` or `sync` must all be gone. Other keys may stay, so the list is filtered
  // instead of being compared as a whole.
  expect(left.filter((key) => /\/(async|sync)\//.test(key))).toEqual([]);

  // Slow responses make visible what screens contain before their data arrives.
  await phone.control('delay', { path: '/api/Users/Current', ms: 1500, times: 20 });
  await phone.signIn('ayse');
  await phone.see('MainMenuIcon');
  await openDrawer(phone);
  // `count` doesn't wait. It looks at the drawer while the response for the current user is still
  // delayed, when a leftover name would show.
  expect(await phone.page.getByText('Selin').count()).toBe(0);
  await phone.see('Ayşe Yılmaz');
  // Checked again after her own data has arrived, since neither entry belongs to `ayse`.
  expect(await phone.page.getByText(/Ekip Modu|Kullanıcı Erişimi/).count()).toBe(0);
});

it('shows a loader until all scripts of the home screen have loaded', async () => {
  const phone = await openPhone('Demo');
  await phone.storeSession('ayse');
  let release = () => {};
  // The function passed to a promise runs at once, so `release` is already the real one when the
  // route below is used.
  const released = new Promise<void>((resolve) => (release = resolve));
  // Holds back the script of the home screen in either form of its name, such as `/Home-a1b2.js`
  // or `/Home.bundle`.
  await phone.page.route(/\/Home(-\w+\.js|\.bundle)/, (route) => released.then(() => route.continue()));
  // Not awaited yet: the script is released only further down, and waiting here could block the
  // test.
  const isLoaded = phone.start();
  await phone.page.getByTestId('navigation_main_missions').waitFor();
  await phone.see('Yükleniyor');
  release();
  await isLoaded;
  await phone.see('Aylık Adet');
});

it('shows an error when the home screen fails to load, and reloads missing drawer values', async () => {
  const phone = await openPhone('Demo');
  phone.allowConsoleError(/500/);
  // Nine failures for each path, so that a repeated request doesn't hide the error that the test
  // waits for.
  await phone.control('fail', { path: '/RemainingBalance', times: 9 });
  await phone.control('fail', { path: '/Missions/Param', times: 9 });
  await phone.control('fail', { path: '/Evaluations', times: 9 });
  await phone.startAs('ayse');
  await phone.see(/^Beklenmedik bir durum oluştu/);
  // Ends the failures but repairs nothing on the screen. The drawer has to fetch its balance again
  // when it opens.
  await phone.control('clear');
  await openDrawer(phone);
  await phone.see('1.200');
  await phone.press('drawer_navigation_close');
  // Leaving the tab and returning to it must load the home screen again without a reload of the
  // page.
  await phone.page.getByTestId('navigation_main_missions').click();
  await phone.page.getByTestId('navigation_main_index').click();
  await phone.see('Aylık Adet');
});

it('goes back in the same way by browser, header and keyboard', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  await phone.see('Aylık Adet');
  await phone.page.getByTestId('navigation_main_missions').click();
  await phone.waitForRoute('Missions');
  // Screens of other tabs must also be out of the keyboard's reach.
  await phone.waitUntilGone('Aylık Adet');
  await phone.page.goBack();
  await phone.waitForRoute('Index');

  await openDrawer(phone);
  await phone.press('Ayarlar');
  await phone.waitForRoute('Settings');
  // The touch area is larger than the arrow.
  await phone.find('header_back').click({ position: { x: -8, y: -8 } });
  await phone.waitForRoute('Index');

  // Open a tab from a screen above the tabs.
  await phone.open('Settings');
  // `Settings` lies above the tabs. Opening a tab from there must remove it, so that a single step
  // back leads to `Index`.
  await phone.open('Missions');
  await phone.page.goBack();
  await phone.waitForRoute('Index');

  const tip = /son tarihli faturaları/;
  await phone.press('last_calculation');
  await phone.see(tip);
  // An open dialog takes the step back for itself: the tip closes, and the route below stays the
  // same.
  await phone.page.goBack();
  await phone.waitUntilGone(tip);
  await phone.waitForRoute('Index');

  const question = 'Çıkış yapmak istediğinize emin misiniz?';
  await openDrawer(phone);
  await phone.press('exit');
  await phone.see(question);
  await phone.page.goBack();
  await phone.waitUntilGone(question);
  // Pressed without opening the drawer again, so the step back has closed only the question above
  // it.
  await phone.press('exit');
  await phone.see(question);
  await phone.page.keyboard.press('Escape');
  await phone.waitUntilGone(question);
  // Escape, too, closes only the topmost layer.
  await phone.see('drawer_navigation_Settings');
});

it('keeps the focus in the open drawer, and returns it afterwards', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  // Names the focused element by its test id, or by its label if it has none. The result is empty
  // for an element with neither.
  const focused = () =>
    phone.page.evaluate(() => {
      const { activeElement } = document;
      return activeElement?.getAttribute('data-testid') ?? activeElement?.getAttribute('aria-label');
    });
  await phone.find('MainMenuIcon').focus();
  await phone.page.keyboard.press('Enter');
  await phone.see('drawer_navigation_Settings');
  // A set, because the focus may pass the same element several times in twenty presses.
  const passed = new Set<string | null | undefined>();
  for (let i = 0; i < 20; i++) {
    await phone.page.keyboard.press('Tab');
    passed.add(await focused());
  }
  // Without this check the next one could pass for a focus that never entered the drawer.
  expect([...passed]).toContain('drawer_navigation_Settings');
  // Elements without a name are skipped. Of the others, only entries of the drawer, its exit
  // button and the area that closes it are accepted.
  expect([...passed].filter((label) => label && !/^drawer_|^exit$|^Menüyü kapat$/.test(label))).toEqual([]);
  // Moving the focus must not have scrolled anything.
  expect((await phone.find('drawer_navigation_close').boundingBox())?.x).toBeGreaterThan(0);
  await phone.page.keyboard.press('Escape');
  // Polled, as the focus returns only after the drawer has closed.
  await expect.poll(focused).toBe('MainMenuIcon');
});

it.each([
  ['Demo', ['missions', 'business_goals', 'index', 'forms', 'duels']],
  ['TuvWendax', ['business_goals', 'index', 'profile']],
  ['Velmora', ['missions', 'index', 'userVote']],
  ['Solvar', ['missions', 'business_goals', 'index', 'market', 'userVote']],
  ['DunmarIfa', ['missions', 'business_goals', 'index', 'transaction', 'profile']],
])('%s has the tabs of its tenant', async (theme, tabs) => {
  const phone = await openPhone(theme);
  await phone.startAs('ayse');
  await phone.page.getByTestId('navigation_main_index').waitFor();
  // `evaluateAll` takes what is there without waiting, hence the wait for the index tab before it.
  // The order counts as well: Velmora must give `navigation_main_missions`, then
  // `navigation_main_index`, then `navigation_main_userVote`.
  const ids = await phone.page
    .locator('[data-testid^="navigation_main_"]')
    .evaluateAll((all) => all.map((tab) => tab.getAttribute('data-testid')));
  expect(ids).toEqual(tabs.map((tab) => `navigation_main_${tab}`));
});

it('shows an administrator whom they impersonate, and leads back', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('selin');
  await phone.see('Selin Eren');
  // Starts the impersonation of the user `u1`, whose name the banner must show from then on.
  await phone.call('brelliumOpen', 'Splash', { acr_values: 'is_imp_sub:1 imp_sub:u1' });
  await phone.see(/Ayşe Yılmaz.*ile giriş yaptınız/);
  await phone.press('Kendi hesabına dön');
  await phone.waitUntilGone('login_access_exit');
  await phone.see('Selin Eren');
});

it("shows and ends an impersonation even if the user's name fails to load", async () => {
  const phone = await openPhone('Demo');
  phone.allowConsoleError(/status of 500/);
  // Delays the drawer, so that it loads the user only after the impersonation has started.
  await phone.page.addInitScript('globalThis.requestIdleCallback = (run) => setTimeout(run, 2000)');
  await phone.startAs('selin');
  await phone.see('Selin Eren');
  // Set only after the administrator's name is visible, so that the start itself isn't affected.
  // Without a name, the banner speaks of "another person".
  await phone.control('fail', { path: '/AuthInfo', times: 99 });
  await phone.control('delay', { path: '/connect/token', ms: 3500 });
  await phone.control('delay', { path: '/api/Users/Current', ms: 4000, times: 20 });
  await phone.call('brelliumOpen', 'Splash', { acr_values: 'is_imp_sub:1 imp_sub:u2' });
  await phone.see(/^Başka bir kişi.*ile giriş yaptınız/);
  await openDrawer(phone);
  // The drawer gets the name by another request than the banner, so it can show Kemal although
  // `/AuthInfo` keeps failing.
  await phone.see('Kemal Sönmez', 'Ayarlar');
  // This entry is the administrator's and must not remain while the drawer shows someone else.
  expect(await phone.find('Kullanıcı Erişimi').count()).toBe(0);
  await phone.page.keyboard.press('Escape');
  // Lifts the failures and delays first, since they would also hit the requests of the way back.
  await phone.control('clear');
  await phone.press('login_access_exit');
  await phone.waitUntilGone('login_access_exit');
  await phone.see('Selin Eren');
});

it('turns team mode off when an administrator impersonates another manager', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('selin');
  // Waits for the switch in the given state. If it never gets there, the wait times out and fails
  // the test, so no further `expect` is needed.
  const teamMode = (checked: boolean) => phone.page.getByRole('switch', { name: 'Ekip Modu', checked }).waitFor();
  await openDrawer(phone);
  await phone.press('Ekip Modu');
  await teamMode(true);
  // `u2` also has the switch in the drawer, so the test can tell "off" from "not there".
  await phone.call('brelliumOpen', 'Splash', { acr_values: 'is_imp_sub:1 imp_sub:u2' });
  await phone.see(/Kemal.*ile giriş yaptınız/);
  await openDrawer(phone);
  await teamMode(false);
});

it('introduces the home screen after signing in, until the user goes back', async () => {
  const phone = await openPhone('Velmora');
  await phone.start();
  await phone.press('Atla');
  await phone.press('Hemen Başla');
  await phone.signIn('ayse');
  await phone.see(/^Görevlerim sayfasından/, 'tour_close');
  // By keyboard: the first Tab reaches the close button, the second one the arrow.
  for (const key of ['Tab', 'Tab', 'Enter']) await phone.page.keyboard.press(key);
  await phone.see(/^Güncel yarışmaları/);
  await phone.press('tour_next');
  await phone.see(/^Yaptığın kombinlerle/);
  // Going back ends the whole introduction, even from its third step, and doesn't leave the home
  // screen.
  await phone.page.goBack();
  await phone.waitUntilGone('tour_close');
  await phone.waitForRoute('Index');
});

it('offers a retry when a newer version has replaced the script of a screen', async () => {
  const phone = await openPhone('Demo');
  // The browser logs an empty error for an invalid script.
  phone.allowConsoleError(/^$/);
  await phone.startAs('ayse');
  await phone.waitForHome();
  // The replacement below works only once. A script that the home screen still had to load would
  // use it up before `Help` is opened.
  await phone.settle();
  // Web servers send the app's HTML page in place of missing files.
  const page = { contentType: 'text/html', body: '<!DOCTYPE html>' };
  await phone.page.route(/\.(js|bundle)\b/, (route) => route.fulfill(page), { times: 1 });
  await phone.call('brelliumOpen', 'Help');
  await phone.press('TEKRAR DENE');
  await phone.see('Puanlarım ne zaman yüklenir?');
});

it('loads fonts again when the network is back', async () => {
  const phone = await openPhone('Demo');
  phone.allowConsoleError(/ERR_FAILED/);
  const fonts = /\.(woff2?|ttf)\b/;
  await phone.storeSession('ayse');
  // Set before the start, so that the first attempt to load the fonts already fails.
  await phone.page.route(fonts, (route) => route.abort());
  await phone.start();
  await phone.waitForHome();
  const countFailed = () =>
    phone.page.evaluate(() => [...document.fonts].filter(({ status }) => status === 'error').length);
  await expect.poll(countFailed).toBeGreaterThan(0);
  await phone.page.unroute(fonts);
  // The event is sent by hand, because the browser itself was never offline and wouldn't send it.
  const reconnect = () => phone.page.evaluate(() => dispatchEvent(new Event('online')));
  // Each round of the poll sends the event again and then counts, until no font is left in the
  // failed state.
  await expect.poll(() => reconnect().then(countFailed)).toBe(0);
});

it('blocks a version that the server no longer supports', async () => {
  const phone = await openPhone('Demo');
  await phone.control('refuse', { path: '/api/VersionInfo', code: 100001, times: 1 });
  await phone.startAs('ayse');
  // Before the first press, "back" leaves the app.
  await phone.press('Güncelleme Gerekli');
  await phone.page.goBack();
  await phone.page.keyboard.press('Escape');
  // After "back" and Escape, a message is the third thing that could cover or replace the notice.
  await phone.call('brelliumPush', 'foreground', { title: 'Duyuru' });
  await phone.see('Güncelleme Gerekli');
  // After the reload, the server accepts the version.
  await phone.press('Güncelle');
  await phone.waitUntilGone('Güncelleme Gerekli');
  await phone.see('MainMenuIcon');
});

it('keeps the app usable after malformed responses', async () => {
  const phone = await openPhone('Demo');
  await phone.storeSession('ayse');
  // Valid JSON, but without any field, so parsing succeeds and the app fails only if it relies on
  // the content.
  const body = '{}';
  // This response doesn't come from the server, so it has to bring its own permission for requests
  // from another origin.
  const headers = { 'Access-Control-Allow-Origin': '*', 'Content-Type': 'application/json' };
  await phone.page.route(/\/(Duel\/Requests|ParamDefinitions\/)/, (route) =>
    route.request().method() === 'GET' ? route.fulfill({ headers, body }) : route.continue(),
  );
  await phone.start();
  await phone.press('navigation_main_missions');
  await phone.waitForRoute('Missions');
});

it("lets users sign out when the menu can't show their data", async () => {
  const phone = await openPhone('Demo');
  phone.allowConsoleError(/is not a function/);
  await phone.storeSession('ayse');
  await phone.page.route(/\/Users\/Current\?expand=GRP/, async (route) => {
    const response = await route.fetch();
    // Keeps the real user and replaces only `Taxonomies` by a string. Code that calls an array's
    // method on it throws the "is not a function" error allowed above.
    await route.fulfill({ response, json: { ...((await response.json()) as User), Taxonomies: 'Uzman' } });
  });
  await phone.start();
  await openDrawer(phone);
  await signOut(phone);
});

it('shows no errors for failed background requests', async () => {
  const phone = await openPhone('Demo');
  phone.allowConsoleError(/500/);
  for (const path of ['/Logger/Log', '/FieldValue']) await phone.control('fail', { path, times: 99 });
  // Registered before the start, so that the response can't slip by. Awaiting it proves that a
  // background request has really failed.
  const tried = phone.page.waitForResponse(/Logger\/Log/);
  await phone.startAs('ayse');
  await tried;
  await phone.press('navigation_main_missions');
  await phone.see('Takımlar Yarışıyor');
  // By now another tab has loaded its content, so an error dialog from the start would be open.
  expect(await phone.page.getByRole('dialog').count()).toBe(0);
});
