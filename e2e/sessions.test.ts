/*
 * Checks how sessions start, renew and end, in one tab or in several tabs of one browser that
 * share cookies and storage. The helpers sign in at a tenant's provider, read the user's name from
 * the drawer, and let tokens expire on the server before a click that needs a new one. Other tests
 * break the provider or the browser's storage and check what the user still gets. The order
 * matters throughout: a page must be home and quiet before its token expires, and the storage is
 * broken before or after signing in, depending on the case.
 */
import { expect, it } from 'vitest';
import type { PushPayload } from '#/platform/pushNotifications';
import { defaultPassword } from '#/server/world/people';
import { backgroundApp } from './backgroundApp';
import { setupPhones } from './harness';
import type { Phone } from './Phone';

const openPhone = setupPhones();
/**
 * The browser logs each refused request as a console error. Tests in which a token or an
 * impersonation is refused expect these.
 */
const refused = /status of (400|401)/;

const waitForHome = ({ page }: Phone) => page.getByTestId('navigation_main_index').waitFor();

/**
 * The app starts on Index, so Missions has to come first for each click to change the tab. Going
 * through both renews the tokens twice, and the second time depends on what the first one stored.
 */
const tabs = [
  ['missions', 'Missions'],
  ['index', 'Index'],
] as const;

/** Lets a user's token expire before they open another tab, and checks that it is renewed. */
async function renewTokens(pages: Phone[], user: string, [tab, route]: (typeof tabs)[number], waitMs = 0) {
  // A request that is still running could meet the expired token and renew it before the test
  // listens for the response.
  await Promise.all(pages.map((page) => page.settle()));
  // Expiry applies to the user, so one call covers all pages.
  await pages[0]?.control('expire', { user });
  if (waitMs) await pages[0]?.control('delay', { path: '/connect/token', ms: waitMs });
  // Starts listening before the clicks, since waitForResponse misses responses that came earlier.
  const renewals = pages.map(({ page }) => page.waitForResponse(/connect\/token/));
  await Promise.all(pages.map(({ page }) => page.getByTestId(`navigation_main_${tab}`).click()));
  // Each page has to get a renewal of its own: two pages must give [200, 200].
  expect((await Promise.all(renewals)).map((answer) => answer.status())).toEqual(pages.map(() => 200));
  await Promise.all(pages.map((page) => page.waitForRoute(route)));
}

async function signInAtProvider(phone: Phone, userName: string) {
  await phone.type('Kullanıcı adı', userName);
  await phone.type('Şifre', defaultPassword);
  await phone.press('Giriş yap');
}

/**
 * Leaves the drawer open, and the tests that sign out go on from there with 'exit'.
 */
async function expectUser(phone: Phone, name: string) {
  await waitForHome(phone);
  await phone.press('MainMenuIcon');
  await phone.see('drawer_navigation_Settings', name);
}

it('signs users in and out with the provider of their tenant', async () => {
  const phone = await openPhone('Orvik');
  await phone.start();
  await phone.press('login_otp_verify');
  await phone.press('Vazgeç');
  // Canceling isn't an error, so no alert covers the button.
  await phone.press('login_otp_verify');
  await signInAtProvider(phone, 'ayse');
  await expectUser(phone, 'Ayşe Yılmaz');

  const hasProviderSession = async () =>
    (await phone.page.context().cookies()).some(({ name }) => name === 'Orvik-session');
  // Without this check, the one after signing out would also pass if the cookie had never existed.
  expect(await hasProviderSession()).toBe(true);
  await phone.press('exit');
  await phone.press('Çıkış Yap');
  await phone.see('Bu hesaptan çıkış yapılsın mı?');
  await phone.press('Çıkış yap');
  await phone.see('login_otp_verify');
  expect(await hasProviderSession()).toBe(false);
});

it("signs out on the device while the tenant's provider is down", async () => {
  const phone = await openPhone('Orvik');
  phone.allowConsoleError(/status of 500/);
  await phone.start();
  await phone.press('login_otp_verify');
  await signInAtProvider(phone, 'ayse');
  await expectUser(phone, 'Ayşe Yılmaz');
  // Set after signing in, which needs the provider's configuration too.
  await phone.control('fail', { path: '/openid-configuration', status: 500 });
  await phone.press('exit');
  await phone.press('Çıkış Yap');
  await phone.see('login_otp_verify');
  // Signing out must also have removed the stored session, or the reload would bring the user
  // back.
  await phone.page.reload();
  await phone.see('login_otp_verify');
});

it('keeps two sign-ins in tabs of one browser apart', async () => {
  const phone = await openPhone('Orvik');
  const other = await phone.openTab();
  // This sign-in stops at the provider's form while the other tab completes one. What the first
  // tab needs to finish must survive that.
  await phone.start();
  await phone.press('login_otp_verify');
  await phone.see('Kullanıcı adı');

  await other.start();
  await other.press('login_otp_verify');
  await signInAtProvider(other, 'kemal');
  await expectUser(other, 'Kemal Sönmez');

  await signInAtProvider(phone, 'ayse');
  await expectUser(phone, 'Ayşe Yılmaz');
  // This has ended Kemal's session, and his tab must not show Ayşe's.
  await other.see('login_otp_verify');
});

it("returns to the user's own session when impersonation is refused", async () => {
  const phone = await openPhone('Demo');
  phone.allowConsoleError(refused);
  await phone.startAs('ayse');
  await waitForHome(phone);
  // Asks for an impersonation that the server refuses, while the user's own session is running.
  await phone.call('brelliumOpen', 'Splash', { acr_values: 'is_imp_sub:1 imp_sub:u2' });
  await phone.press('VAZGEÇ');
  await expectUser(phone, 'Ayşe Yılmaz');
});

it('renews an expired token for two open tabs', async () => {
  const phone = await openPhone('Demo');
  phone.allowConsoleError(refused);
  await phone.startAs('ayse');
  const other = await phone.openTab();
  await other.start();
  // Both tabs must have finished starting, as a start may use the token as well.
  await Promise.all([phone, other].map(waitForHome));
  // Long enough to make the second tab wait: it must not send the refresh token that the first one has used.
  for (const tab of tabs) await renewTokens([phone, other], 'ayse', tab, 3500);
});

it('opens what a notification is about, although the token has expired meanwhile', async () => {
  const phone = await openPhone('Velmora');
  phone.allowConsoleError(refused);
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.waitForHome();
  const returnBy = (notification: PushPayload) => {
    // The token expires while the app is in the background, so the first request after the
    // notification meets a refusal.
    const expireAndPress = async () => {
      await phone.control('expire', { user: 'ayse' });
      await phone.call('brelliumPush', 'opened', notification);
    };
    // 31 * 24 * 60 = 44,640, the minutes of 31 days.
    return backgroundApp(phone, expireAndPress, 31 * 24 * 60);
  };
  await phone.control('sendMessage', { user: 'ayse', name: 'Yeni hedef' });
  // Carries no url, so the app has to find the new message by itself.
  await returnBy({ title: 'Mesaj' });
  await phone.see('Yeni hedef');
  await phone.press('KAPAT');
  // The server chooses the id of the duel, and the link below needs it.
  const { formId } = (await phone.control('duel')) as { formId: number };
  await returnBy({ title: 'Düello', url: `brellium://duels/${formId}` });
  await phone.waitForRoute('ViewDuelRequest');
});

it('keeps impersonation in its own tab when tokens are renewed', async () => {
  const phone = await openPhone('Demo');
  phone.allowConsoleError(refused);
  await phone.startAs('selin');
  const other = await phone.openTab();
  await other.start();
  await Promise.all([phone, other].map(waitForHome));
  // Only this tab starts to impersonate, although both share the browser's storage.
  await other.call('brelliumOpen', 'Splash', { acr_values: 'is_imp_sub:1 imp_sub:u1' });
  const asAyse = /Ayşe Yılmaz.*ile giriş yaptınız/;
  await other.see(asAyse);
  for (const tab of tabs) await renewTokens([phone, other], 'selin', tab);
  // Both names must still be right after two renewals. A session kept for the whole browser would
  // show the same user in both tabs.
  await Promise.all([phone.see('Selin Eren'), other.see(asAyse)]);
});

it("keeps users signed in, and lets others sign in, when the browser's storage is full", async () => {
  const phone = await openPhone('Demo');
  phone.allowConsoleError(refused);
  await phone.startAs('ayse');
  await waitForHome(phone);
  // Runs inside the page, so it can't use variables of this file. Replacing the method on the
  // prototype makes writes with put fail in every store.
  const fill = () => {
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('The disk is full', 'QuotaExceededError');
    };
  };
  // Changes only the page that is open now, after its session was stored, so the renewed tokens
  // are what can't be written.
  await phone.page.evaluate(fill);
  for (const tab of tabs) await renewTokens([phone], 'ayse', tab);
  // Goes through the start of the app again without loading the page anew, so the session has to
  // be found without a successful write.
  await phone.call('brelliumOpen', 'Splash');
  await expectUser(phone, 'Ayşe Yılmaz');

  const newcomer = await openPhone('Demo');
  // An init script runs before the page's own scripts on every load, so here even the first
  // sign-in finds the storage full.
  await newcomer.page.addInitScript(fill);
  await newcomer.start();
  await newcomer.signIn('ayse');
  await waitForHome(newcomer);
  await newcomer.call('brelliumOpen', 'Splash');
  await expectUser(newcomer, 'Ayşe Yılmaz');
});

it("asks for one new sign-in after the browser's data was cleared", async () => {
  const phone = await openPhone('Demo');
  phone.allowConsoleError(refused);
  await phone.startAs('ayse');
  await waitForHome(phone);
  const browser = await phone.page.context().newCDPSession(phone.page);
  const { origin } = new URL(phone.page.url());
  // Clears the storage underneath the running app, which gets no chance to sign out.
  await browser.send('Storage.clearDataForOrigin', { origin, storageTypes: 'all' });
  await phone.call('brelliumOpen', 'Splash');
  await phone.signIn('ayse');
  await waitForHome(phone);
  // A fresh start without another sign-in shows that the new session was stored.
  await phone.start();
  await expectUser(phone, 'Ayşe Yılmaz');
});

it('asks for a new sign-in when the encryption key is damaged', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  await waitForHome(phone);
  await phone.page.evaluate(
    () =>
      new Promise((done) => {
        // Opens the app's own database and overwrites the entry of this tenant with a string that
        // is no key.
        const opening = indexedDB.open('brellium-keys', 1);
        opening.onsuccess = () => {
          const change = opening.result.transaction('keys', 'readwrite');
          change.objectStore('keys').put('damaged', 'Demo');
          // Resolves when the transaction is complete and not after put, or the restart could come
          // before the damaged value is stored.
          change.oncomplete = done;
        };
      }),
  );
  await phone.start();
  await phone.signIn('ayse');
  await expectUser(phone, 'Ayşe Yılmaz');
});

it('explains why nobody can sign in while the browser blocks storage', async () => {
  const phone = await openPhone('Demo');
  await phone.page.addInitScript(() => {
    const refuse = () => {
      throw new DOMException('Access is denied for this document.', 'SecurityError');
    };
    // Reading the property throws, as in a browser that blocks storage, so the app must be ready
    // for an error before it calls any method.
    Object.defineProperty(window, 'localStorage', { get: refuse });
    IDBFactory.prototype.open = refuse;
  });
  await phone.start();
  await phone.see(/^Tarayıcın bu sayfanın veri saklamasına izin vermediği için/);
});
