/*
 * Opens screens by their URLs, as bookmarks and reloads do, and checks which ones the app accepts.
 * The URLs come from the tabs and the drawer of the signed-in user, plus lists of further routes.
 * Where a screen must not open, the tests wait for the home screen and let the app settle before
 * they look at the route, because a late navigation would otherwise go unnoticed.
 */
import { expect, test } from 'vitest';
import { setupPhones } from './harness';
import type { Phone } from './Phone';
import { signInTo } from './signInMethods';

const openPhone = setupPhones();

/** Opens a URL as a bookmark does, and waits until its screen is open above the home screen. */
async function openBookmark({ page }: Phone, path: string) {
  // Returns as soon as the browser has switched to the URL; `waitForFunction` does the real
  // waiting.
  await page.goto(path, { waitUntil: 'commit' });
  // The first entry has the same URL while the app starts.
  const isThere = (path: string) => {
    // Runs in the page, so it can use only its argument. An entry without state, or with a
    // `launchPath`, means that the app is still starting.
    const entry = history.state as { launchPath?: string } | null;
    return location.href === path && !!entry && !entry.launchPath;
  };
  await page.waitForFunction(isThere, path);
}

/** Returns the URLs of all tabs but the home screen, and of all screens in the drawer. */
async function menuPaths({ page }: Phone): Promise<string[]> {
  const idsOf = async (start: string) => {
    // Cuts the prefix off, so `navigation_main_index` becomes `index`. `evaluateAll` doesn't wait
    // for elements, so the home screen must have loaded before.
    const ids = page.locator(`[data-testid^="${start}"]`).evaluateAll((all) => all.map((one) => one.dataset.testid));
    return (await ids).map((id = '') => id.slice(start.length));
  };
  const paths = new Set<string>();
  for (const tab of await idsOf('navigation_main_')) {
    if (tab === 'index') continue;
    // The URL is read only after it has changed, or the previous tab's would be added again. A tab
    // that is already open would therefore time out.
    const before = page.url();
    await page.getByTestId(`navigation_main_${tab}`).click();
    await page.waitForURL((url) => url.href !== before);
    paths.add(page.url());
  }
  for (const route of await idsOf('drawer_navigation_')) {
    // Drawer IDs contain the route itself, so no click is needed. Resolving `Licenses` against
    // `/Demo/Index` gives `/Demo/Licenses`, and the set drops URLs that a tab has already added.
    if (!/^(Index|close)$/.test(route)) paths.add(new URL(route, page.url()).href);
  }
  return [...paths];
}

const settings = ['NotificationSettings', 'Policies', 'Licenses'];

// One tenant for each root, and one whose home screen leads to most of its screens.
test.each([
  ['Solvar', ['Notifications', 'Badges', 'EvoTrend', ...settings]],
  ['Demo', ['Notifications', 'Badges', 'AccessUser', 'ChangePassword', ...settings]],
  ['Dunmar', ['Notifications', 'Badges', 'GradingPerformance', ...settings]],
  ['TuvWendax', ['Kudos', 'Forms', 'LeaderboardMissions', 'StartDuel', 'Survey', 'Journies']],
])('opens every screen in the tabs and menus of %s by its URL', async (theme, others) => {
  const phone = await openPhone(theme);
  await phone.startAs('selin');
  await phone.waitForHome();
  // The tour of the first visit covers the tabs.
  if (theme === 'TuvWendax') await phone.press('tour_close');
  const paths = await menuPaths(phone);
  // If the test IDs changed, `menuPaths` would find nothing and the loop would quietly check only
  // `others`.
  expect(paths.length).toBeGreaterThan(8);
  for (const path of [...paths, ...others.map((route) => new URL(route, phone.page.url()).href)]) {
    await openBookmark(phone, path);
  }
});

test('keeps the screen after a reload, without its route parameters', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  await phone.open('Help', { hashtag: 'gizli' });
  expect(phone.page.url()).not.toContain('gizli');
  await phone.page.reload();
  // An impatient user reloads before anything has opened.
  await phone.page.waitForURL('**/Demo/');
  await phone.page.reload();
  await phone.waitForHome();
  await phone.waitForRoute('Help');
  await phone.page.goBack();
  await phone.waitForRoute('Index');
  await phone.page.reload();
  await phone.waitForHome();
  // Gives a wrongly remembered `Help` the time to open before the check.
  await phone.settle();
  await phone.waitForRoute('Index');
});

test("opens no screens by URL that the user's menus don't contain", async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  const home = phone.page.url();
  const ofOthers = { shell: 'ChangeScore', tenant: 'Survey', role: 'AccessUser' };
  // `%E0%A4%A` ends in the middle of an escape, so decoding it throws an error. The app must still
  // reach the home screen.
  for (const route of ['ResetPassword', 'Quiz', 'WebPage', '%E0%A4%A', ...Object.values(ofOthers)]) {
    await phone.page.goto(home.replace('Index', route));
    await phone.waitForHome();
    await phone.settle();
    // The second argument names the route in the message if the check fails.
    expect(phone.page.url(), route).toBe(home);
  }
});

test('stays on the home screen if the menu loads too late', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('selin');
  // The same user can open `AccessUser` by URL in the test of all menus, so only the delay keeps
  // it closed here.
  await phone.control('delay', { path: '/AuthInfo', ms: 6000, times: 9 });
  const isLoaded = phone.page.waitForResponse(/AuthInfo/);
  await phone.page.goto(new URL('AccessUser', phone.page.url()).href);
  await isLoaded;
  await phone.settle();
  await phone.waitForRoute('Index');
});

test.each(['Demo', 'Orvik'])('opens the screen of the URL after a user of %s has signed in', async (theme) => {
  const phone = await openPhone(theme);
  await phone.start();
  // Nobody is signed in yet, so the app has to remember this URL throughout the sign-in.
  await phone.page.goto(new URL('Settings', phone.page.url()).href);
  await signInTo(phone, theme);
  await phone.waitForRoute('Settings');
  await phone.page.goBack();
  await phone.waitForRoute('Index');
});

test('opens screens by URL when a web server has the tenant at its root', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  const body = await (await fetch(phone.page.url())).text();
  // The leading slash drops the tenant from the path. The route below then serves the app's own
  // page there, in place of such a web server.
  const path = new URL('/Settings', phone.page.url()).href;
  await phone.page.route(path, (route) => route.fulfill({ contentType: 'text/html', body }));
  await phone.page.goto(path);
  await phone.waitForRoute('Settings');
});
