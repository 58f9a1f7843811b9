/*
 * Registers the end-to-end tests that drive the app on simulated phones of one platform. Each test
 * starts its own phones, acts on them through routes, presses, pushed messages and app states, and
 * then waits for a route or for words on the screen before it compares what the device or the
 * server has recorded. `phone.control` steers the test server, whose data outlives a single test,
 * so some tests reset it or remove data first. The order of steps matters throughout: a fault,
 * delay or replaced native function has to be in place before the step that meets it.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { expect, it, onTestFinished, vi } from 'vitest';
import type { PagedResult, UserReward } from '#/data/records';
import { challengeKemal } from '../agreeOnDuel';
import { ayse, signIn } from '../signInMethods';
import type { Platform } from './bundles';
import { setupNativePhones } from './harness';
import { type NativePhone, notificationOf } from './NativePhone';
import { wordsOf } from './Screen';
import { type Shape, shapes } from './shapes';

/** Until the app restarts, timers of at least `fromMs` never fire. */
function ignoreTimers({ device: { realm } }: NativePhone, fromMs: number): void {
  // Keeps the original function before it is replaced. If the wrapper called `realm.setTimeout`
  // instead, it would call itself without end.
  const start = realm.setTimeout as (...call: unknown[]) => unknown;
  // With `fromMs` 500, a timer of 499 ms starts with its arguments unchanged, while one of 500 ms
  // is dropped and its caller gets undefined instead of a handle. A missing delay counts as 0 and
  // still fires. Timers that were started before this call are unaffected.
  realm.setTimeout = (run: unknown, ms = 0, ...values: unknown[]) =>
    Number(ms) < fromMs ? start(run, ms, ...values) : undefined;
}

/** The tests that both platforms must pass. Each platform has its own test file, so that they run in parallel. */
export function testPhone(platform: Platform): void {
  // One factory serves all tests of the platform. A test that needs several phones calls it
  // several times, and these phones talk to the same server.
  const startPhone = setupNativePhones(platform);

  // Suits tests that need nothing prepared before the sign-in. Tests that must first fill the
  // disk, break the push service or choose another user call `startPhone` and sign in themselves.
  async function startSignedIn(theme = 'Demo', shape?: Shape) {
    const phone = startPhone(theme, shape);
    await phone.signIn();
    return phone;
  }

  it('limits large text to 1.3 times the normal size', async () => {
    const phone = await startSignedIn('DunmarIfa');
    phone.open('Settings');
    await phone.waitForRoute('Settings');
    const { device } = phone;
    // Lists each visible view as its words followed by its box, so that a mismatch tells which
    // text has moved. Settling first lets the new font scale reach the layout before anything is
    // measured.
    const boxes = async (fontScale: number) => {
      device.reshape({ ...device.shape, fontScale });
      await phone.settle();
      // React Navigation renders the title. Its line height grows without a limit, but it stays centered in the header.
      const views = device.screen.visible().filter(({ props }) => props.role !== 'heading');
      return views.map((view) => [...wordsOf(view), device.screen.boxOf(view)]);
    };
    // The left side runs first, so the same screen is measured at 2 and then at 1.3. Equal lists
    // mean that the extra scale has changed no size, position or line.
    expect(await boxes(2)).toEqual(await boxes(1.3));
  });

  it.runIf(platform === 'ios')('centers the title beside a back button', async () => {
    const phone = await startSignedIn();
    phone.open('Settings');
    await phone.waitForRoute('Settings');
    const { screen, shape } = phone.device;
    const { x, width } = screen.boxOf(screen.visible().find(({ props }) => props.role === 'heading')!);
    // Precision 0 accepts a difference of less than 0.5. On a screen 390 wide, a title 100 wide
    // may start at 145.4, which puts its center at 195.4 instead of 195, but not at 145.6.
    expect(x + width / 2).toBeCloseTo(shape.width / 2, 0);
  });

  it('shows push messages, and opens their links', async () => {
    const phone = await startSignedIn();
    phone.push('foreground', { title: 'Merhaba', body: 'Yeni bir görev var.' });
    await phone.see('Merhaba', 'Yeni bir görev var.');
    await phone.press('KAPAT');
    await phone.waitUntilGone('Merhaba');
    phone.push('opened', { title: 'Yardım', url: 'brellium://faq/Market' });
    await phone.waitForRoute('Help');
    phone.back();
    await phone.waitForRoute('Index');

    phone.setAppState('background');
    phone.push('background', { title: 'Görevler', url: 'brellium://main/missions' });
    phone.setAppState('active');
    // Only Android is expected to follow the link of a message that arrived in the background. On
    // iOS the app stays on the route it had before.
    await phone.waitForRoute(platform === 'android' ? 'MissionsStack' : 'Index');

    // Android has just left the home screen, so both platforms have to be brought back to the same
    // route.
    phone.open('Index');
    phone.setAppState('background');
    // The server has the message before the push arrives, so the app can load it as soon as it
    // becomes active.
    await phone.control('sendMessage', { user: 'ayse', name: 'Yeni ödül' });
    phone.push('background', { title: 'Yeni ödül' });
    await phone.settle();
    phone.setAppState('active');
    await phone.see('Yeni ödül');

    const notification = notificationOf(platform, { title: 'Yardım', url: 'brellium://faq/yeni' });
    // Now the notification itself starts the app, so its link has to survive the launch and win
    // over the home screen.
    phone.restart({ notification: { notification, actionIdentifier: '' } });
    await phone.waitForRoute('Help');
    phone.push('opened', { title: 'Rozetler', url: 'brellium://badges' });
    await phone.waitForRoute('Badges');

    phone.restart();
    // Nothing is awaited after the restart. The link arrives while the app is still starting, and
    // must be kept until there is a route to open it from.
    phone.push('opened', { title: 'Yardım', url: 'brellium://faq/Market' });
    await phone.waitForRoute('Help');
  });

  it('dismisses no notifications until the user opens the app', async () => {
    const phone = await startSignedIn();
    // This start happens in the background, as when the system wakes the app for a message. The
    // checks before `setAppState` cover the time in which the user has seen nothing yet.
    phone.restart({ isInBackground: true });
    phone.push('background', { title: 'Merhaba', body: 'Yeni bir görev var.' });
    await phone.settle();
    expect(phone.device.nativeCalls).not.toContain('dismissAllNotificationsAsync');
    // The permission is already granted. Requesting it again would pause the launch on Android.
    expect(phone.device.nativeCalls).not.toContain('requestPermissionsAsync');
    phone.setAppState('active');
    await phone.waitForRoute('Index');
    // The comparison works in both directions: iOS must have dismissed the notifications by now,
    // and Android must still not have done so.
    expect(phone.device.nativeCalls.has('dismissAllNotificationsAsync')).toBe(platform === 'ios');
  });

  it('opens the screen of a link, even if the link starts the app', async () => {
    const phone = await startSignedIn();
    phone.openLink('brellium://badges');
    await phone.waitForRoute('Badges');
    // Runs the app's start again without a restart. Ending at the home screen shows that the link
    // from before isn't opened a second time.
    phone.open('Splash');
    await phone.waitForRoute('Index');
    // The link opens a new window of the running app, and the system sends no event.
    phone.device.link = 'brellium://badges';
    phone.open('Splash');
    await phone.waitForRoute('Badges');
    phone.restart({ link: 'brellium://feedback/5' });
    await phone.waitForRoute('Feedback');
  });

  it('continues in a new window after the system has destroyed the old one', async () => {
    const phone = await startSignedIn();
    phone.open('Badges');
    await phone.waitForRoute('Badges');
    phone.setAppState('background');
    phone.device.replaceWindow();
    // The link arrives with the window, and the app may become active before anything is rendered there.
    phone.openLink('brellium://feedback/5');
    phone.setAppState('active');
    await phone.waitForRoute('Feedback');
    // Badges was open in the old window, yet one step back from the link's screen leads home, so
    // the old history is not carried over.
    phone.back();
    await phone.waitForRoute('Index');
    // The new window must also show messages, not only routes.
    phone.push('foreground', { title: 'Merhaba' });
    await phone.see('Merhaba');
  });

  it('retries what has failed, and the start, when the connection comes back', async () => {
    const phone = await startSignedIn();
    const setReachable = (isInternetReachable: boolean) => {
      // Without a signal, Android can keep the connection.
      const isConnected = isInternetReachable || platform === 'android';
      // Without a signal this gives `isConnected: true` and type CELLULAR on Android, but
      // `isConnected: false` and type NONE on iOS. An app that looked only at `isConnected` would
      // miss the loss on Android.
      const state = { isConnected, isInternetReachable, type: isConnected ? 'CELLULAR' : 'NONE' };
      phone.device.expo.ExpoNetwork!.emit('onNetworkStateChanged', state);
    };
    const loseConnection = async () => {
      setReachable(false);
      // The count is far higher than the number of requests made here, so that retries don't use
      // it up and the outage lasts until `clear`.
      await phone.control('fail', { status: '0', times: '1000' });
    };
    const regainConnection = async () => {
      // The server has to recover before the event is sent, because the event sets off the retry,
      // which would otherwise fail again.
      await phone.control('clear');
      setReachable(true);
    };
    await loseConnection();
    phone.open('Badges');
    await phone.see('TEKRAR DENE');
    await regainConnection();
    await phone.see('Bronz Rozet');

    await loseConnection();
    // The same outage now hits the launch, where no screen is open yet that could offer its own
    // retry.
    phone.restart();
    await phone.see('TEKRAR DENE');
    await regainConnection();
    await phone.waitForRoute('Index');
  });

  it('reloads when the user returns to the app in another time zone', async () => {
    // Set before the phone starts, so that the app begins in this zone and has something to
    // compare with later.
    vi.stubEnv('TZ', 'Europe/Istanbul');
    const phone = await startSignedIn();
    // First a return without a change of zone, which must not reload. Without this check, an app
    // that reloads on every return would pass.
    phone.setAppState('background');
    phone.setAppState('active');
    expect(phone.device.nativeCalls).not.toContain('reloadAppAsync');
    phone.setAppState('background');
    vi.stubEnv('TZ', 'Europe/London');
    phone.setAppState('active');
    // Nothing is awaited before this check, so the reload must be requested while `setAppState` is
    // still running.
    expect(phone.device.nativeCalls).toContain('reloadAppAsync');
    vi.unstubAllEnvs();
  });

  it('shows the home screen without waiting for a timer', async () => {
    const phone = await startSignedIn();
    // The restart has to come before `ignoreTimers`, as it would bring back the normal timers.
    phone.restart();
    // Longer timers are only fallbacks for events that never come.
    ignoreTimers(phone, 500);
    await phone.see('Aylık Adet');
  });

  it('hides the launch screen on a slow connection, so that the loader is visible', async () => {
    const phone = await startSignedIn();
    // The delay is much longer than a launch should take, so the request for the token is still
    // open when the launch screen is hidden.
    await phone.control('delay', { path: '/connect/token', ms: '8000' });
    phone.restart();
    // `hide` is replaced right after the restart, with no await in between, so that an early call
    // isn't missed. The routes are read at the moment of the call; reading them after the await
    // could find a later route.
    const openPage = new Promise((resolve) => {
      Object.assign(phone.device.expo.ExpoSplashScreen!, { hide: () => resolve(phone.routes()) });
    });
    expect(await openPage).toEqual(['Splash']);
  });

  it('keeps running after an uncaught error', async () => {
    const phone = await startSignedIn();
    // The error is thrown from a timer inside the app's realm, so no caller in the app or in this
    // test can catch it.
    phone.device.realm.evaluate('setTimeout(() => { throw new Error("Gone wrong") })');
    await phone.settle();
    // `splice(0)` returns the errors and also empties the list, so the expected error doesn't stay
    // on record.
    expect(phone.device.errors.splice(0)).toEqual([expect.stringMatching(/^Error: Gone wrong/)]);
  });

  // In the first row the caret stands after 45 in (532) 123 45 67. Two backspaces remove 4 and 5,
  // then 98 is typed in front of 67, which gives (532) 123 98 67. In the row that starts after the
  // closing bracket and space, two backspaces remove just one digit, as the other is spent on the
  // separators. In the row with four zeros, the digits regroup: 53212, 0000 and 7 become (532) 120
  // 00 07.
  it('keeps the caret in place while a phone number is corrected', async () => {
    const phone = startPhone('Solvar');
    // Text before the caret, keys pressed, resulting number.
    const corrections = [
      ['(532) 123 45', '⌫⌫98', '(532) 123 98 67'],
      ['(532) 1', '⌫9', '(532) 923 45 67'],
      ['(532) 12', '⌫⌫98', '(532) 983 45 67'],
      ['(532) ', '⌫⌫8', '(538) 123 45 67'],
      ['(5', '⌫4', '(432) 123 45 67'],
      ['(532) 123 45 6', '⌫⌫⌫⌫0000', '(532) 120 00 07'],
      ['(532) 123 45 67', '⌫⌫89', '(532) 123 45 89'],
    ] as const;
    // All rows are collected and compared at once, so a failure shows every wrong correction and
    // not just the first.
    const seen = [];
    for (const [before, keys] of corrections) {
      // Every row starts from the same full number, so a mistake in one can't spread to the next.
      await phone.type('login_phone_number', '5321234567');
      await phone.settle();
      seen.push([before, keys, await phone.pressKeys('login_phone_number', keys, { before })]);
    }
    expect(seen).toEqual(corrections);
  });

  it('replaces a wrong code, however quickly the next one is typed', async () => {
    const phone = startPhone('Solvar');
    await phone.type('login_phone_number', ayse.phone);
    await phone.press('login_button');
    // This code is wrong, and settling afterwards lets the app receive the refusal before new keys
    // are pressed.
    await phone.type('login_otp_input', '123456');
    await phone.settle();
    phone.device.screen.sendEvent(phone.device.screen.find('login_otp_input')!, 'topFocus');
    // The first key replaces the whole old code, and the second, which follows at once, must be
    // added to it. Clearing twice would leave 8, and not clearing at all would leave the old
    // digits in front.
    expect(await phone.pressKeys('login_otp_input', '78', { isQuick: true })).toBe('78');
    // A slower key is simply appended, so the replacement happens once and not at every pause.
    expect(await phone.pressKeys('login_otp_input', '9')).toBe('789');
  });

  it('lets the user shorten a story title that is longer than allowed', async () => {
    const phone = await startSignedIn('Dunmar');
    phone.open('CreateStory', { announcement: { Name: 'a'.repeat(52) } });
    // 52 letters minus three are 49, and the b makes 50. A field that refused every text above the
    // limit would ignore the first backspace too, and the user could never get below it.
    expect(await phone.pressKeys('Hikaye Başlığını Gir', '⌫⌫⌫b')).toBe(`${'a'.repeat(49)}b`);
  });

  it('allows signing in with a full disk, unless it still contains data of another user', async () => {
    const phone = startPhone('Demo');
    const { memory } = phone.device.options;
    // The disk is full before the sign-in, so everything that the app tries to store during it
    // fails.
    memory.isFull = true;
    await phone.signIn();
    phone.open('Notifications');
    await phone.waitForRoute('Notifications');

    // Left over from a session that has expired.
    memory.values.set('NOTIFICATION_LIST', '[1]');
    phone.restart();
    // The old user's data can't be cleared on a full disk, so the app has to stop with an
    // explanation instead of offering the sign-in.
    await phone.see(/^Cihazında yer kalmadığı için/);
    memory.isFull = false;
    // With space available again, the retry can clear the leftovers and go on to the sign-in.
    await phone.press('TEKRAR DENE');
    await phone.see('login_username');
  });

  /** What the server stores for a user who gets push messages on this phone. */
  const fieldsOf = ({ device }: NativePhone) => {
    // Read from the device at each call, so the expected value follows when a test changes the
    // push token.
    const { pushToken, id } = device.options.memory;
    return { Device: platform === 'ios' ? 'iOS' : 'Android', Token: pushToken, ThirdPartyToken: id };
  };
  // Compared with `toMatchObject`, because other fields, such as `Device`, may keep their values
  // after a sign-out.
  const noFields = { Token: '', ThirdPartyToken: '' };
  // Call this before the phone signs in, since the token is requested and sent to the server
  // around then.
  const withoutPushService = ({ device }: NativePhone) => {
    const token = () => Promise.reject(new Error('No service'));
    Object.assign(device.expo.ExpoPushTokenManager!, { getDevicePushTokenAsync: token });
  };

  it('deletes the data and the push token of a user who signs out', async () => {
    const phone = await startSignedIn();
    // Makes sure that the token was registered at all. Otherwise the empty fields after the
    // sign-out would prove nothing.
    expect(await phone.control('fields')).toEqual(fieldsOf(phone));
    await phone.press('MainMenuIcon');
    await phone.press('exit');
    // The session expires while the drawer is open.
    await phone.see('Çıkış Yap');
    await phone.settle();
    await phone.control('expire', { user: 'ayse' });
    // The app waits 3 s for the server, which a busy machine may exceed.
    ignoreTimers(phone, 3000);
    await phone.press('Çıkış Yap');
    await phone.see('login_otp_verify');
    // The phone belongs to nobody now, so a message that still arrives must not be shown. Settling
    // gives it the time to appear if it wrongly would.
    phone.push('foreground', { title: 'Merhaba', body: 'Yeni bir görev var.' });
    await phone.settle();
    expect(phone.device.screen.words()).not.toContain('Merhaba');
    // The session had already expired when the user confirmed, yet the server must have removed
    // the token.
    expect(await phone.control('fields')).toMatchObject(noFields);
    expect(phone.device.nativeCalls).toContain('dismissAllNotificationsAsync');

    const { values, secrets, database } = phone.device.options.memory;
    // Plain storage and the database must both be empty. The secrets are checked separately,
    // because one of them is meant to stay.
    expect([...values, ...database]).toEqual([]);
    // The token for requests before anybody signs in.
    expect([...secrets.keys()]).toEqual(['KEY_ClIENT_CREDENTIAL']);
    phone.restart();
    await phone.see('login_username');
    // Notifications that have arrived since then were still for the old user.
    expect(phone.device.nativeCalls).toContain('dismissAllNotificationsAsync');
  });

  it('keeps the push token of a new session while the last sign-out is still being sent', async () => {
    const phone = await startSignedIn();
    // Holds back the request that removes the token, so that it is still under way when the next
    // sign-in registers the same phone.
    await phone.control('delay', { path: 'FieldValue', method: 'POST', ms: '5000' });
    await phone.press('MainMenuIcon');
    await phone.press('exit');
    await phone.press('Çıkış Yap');
    await signIn(phone);
    await phone.waitForRoute('Index');
    // If the late removal took effect after the new registration, these fields would be empty.
    expect(await phone.control('fields')).toEqual(fieldsOf(phone));
    phone.restart();
    await phone.waitForRoute('Index');
  });

  it('registers for push messages until the user signs out', async () => {
    const phone = await startSignedIn();
    expect(await phone.control('fields')).toEqual(fieldsOf(phone));
    phone.open('Settings');
    await phone.press('exit');
    await phone.press('ÇIKIŞ YAP');
    await phone.see('login_username');
    expect(await phone.control('fields')).toMatchObject(noFields);
  });

  it('opens no notifications of an expired session for the next user', async () => {
    const phone = await startSignedIn();
    await phone.control('sign-out', { user: 'ayse' });
    // Starting again makes the app notice that the server has ended the session, which it reports
    // in an alert.
    phone.open('Splash');
    await phone.see('Tamam');
    // The message arrives while that alert is open, so its link belongs to the old session. Ending
    // at the home screen after the next sign-in shows that it was dropped.
    phone.push('opened', { title: 'Yardım', url: 'brellium://faq/Market' });
    await phone.press('Tamam');
    await signIn(phone, 'kemal');
    await phone.waitForRoute('Index');
    const kemal = await phone.control('fields', { user: 'kemal' });
    expect(kemal).toEqual(fieldsOf(phone));
    // The phone's token must have moved to the new user. If both had it, the phone would also get
    // messages for the old one.
    expect(await phone.control('fields')).not.toMatchObject({ Token: fieldsOf(phone).Token });
  });

  it('keeps the push token of the newest phone when the user signs out on others', async () => {
    const others = [startPhone('Solvar'), startPhone('Solvar')];
    // An earlier test has left a code unused, and the server would only send another one after 30 s.
    await others[0]!.control('reset');
    withoutPushService(others[1]!);
    // One after the other and before the newest phone, because the user has a single set of fields
    // on the server and the last sign-in must be the one that counts.
    for (const other of others) await other.signIn();
    const phone = await startSignedIn('Solvar');
    // An older phone that merely restarts must not put its own token back in place of the newest.
    others[0]!.restart();
    await others[0]!.waitForRoute('Index');
    // One of these phones had its token replaced by a newer one, and the other never had any.
    // Neither sign-out may clear the fields.
    for (const other of others) {
      other.open('Settings');
      await other.press('exit');
      await other.press('ÇIKIŞ YAP');
      await other.see('login_phone_number');
    }
    expect(await phone.control('fields')).toEqual(fieldsOf(phone));

    // The push service changes a phone's token at times.
    phone.device.options.memory.pushToken = 'another token';
    phone.restart();
    await phone.waitForRoute('Index');
    expect(await phone.control('fields')).toEqual(fieldsOf(phone));
  });

  it('sends the accepted policy at sign-in, even without a push service', async () => {
    const phone = startPhone('TuvWendax');
    await phone.control('removeConsents', { user: 'ayse' });
    withoutPushService(phone);
    await phone.signIn();
    // `toEqual` permits no further fields, so without a push token nothing about the device may be
    // sent along with the policy.
    expect(await phone.control('fields')).toEqual({ PrivacyPolicy: '1' });
    // The home screen asks for the remaining consents.
    await phone.see(/SMS ve e-posta/);
  });

  it("removes only the administrator's push token when they sign out while impersonating a user", async () => {
    // In this test the name stands for a phone and hides the imported user.
    const ayse = await startSignedIn();
    const phone = startPhone('Demo');
    await signIn(phone, 'selin');
    await phone.waitForRoute('Index');
    phone.open('Splash', { acr_values: 'is_imp_sub:1 imp_sub:u1' });
    await phone.see('login_access_exit');
    await phone.settle();
    phone.open('Settings');
    await phone.press('exit');
    await phone.press('ÇIKIŞ YAP');
    await phone.see('login_username');
    expect(await phone.control('fields', { user: 'selin' })).toMatchObject({ Token: '' });
    // The sign-out ends both roles on the administrator's phone, but the token registered from the
    // first phone must survive it.
    expect(await ayse.control('fields')).toEqual(fieldsOf(ayse));
  });

  it('announces quiz questions, results and missing fields', async () => {
    const phone = await startSignedIn();
    await phone.control('join', { user: 'ayse', form: '3003' });
    phone.open('Quiz', { formDetail: { FormId: 3003, FormUType: 'QUIZ' } });
    await phone.waitForAnnouncement(/^Soru 1\/5\. /);
    phone.setAppState('background');
    // Following this link would take the user out of the quiz. The route must stay the same even
    // on Android, where such links are otherwise opened on return.
    phone.push('background', { title: 'Yardım', url: 'brellium://faq/Market' });
    phone.setAppState('active');
    await phone.waitForRoute('Quiz');
    await phone.press('48');
    // A right answer and the next question come in one announcement, so neither can cut the other
    // off.
    await phone.waitForAnnouncement(/^Doğru Cevap\. Soru 2\/5\. /);
    await phone.press('USB-A');
    await phone.waitForAnnouncement(/^Yanlış Cevap\. Soru 3\/5\. /);

    phone.open('SendKudos');
    await phone.press('Gönder');
    await phone.waitForAnnouncement(/^Takdir Başlığı Seçiniz, eksik veya hatalı$/);
  });

  it('waits with the next story until the screen reader is off', async () => {
    const phone = await startSignedIn();
    const turnReader = (isOn: boolean) =>
      phone.device.emit(platform === 'android' ? 'touchExplorationDidChange' : 'screenReaderChanged', isOn);
    await phone.press('MainToolBar_1');
    await phone.settle();
    // The reader is on before the story opens, so the story is held from its first moment.
    turnReader(true);
    await phone.press('announcement_story_0');
    await phone.see('Yeni mağazamız açıldı');
    // A picture is shown for five seconds.
    await pause(6000);
    expect(phone.device.screen.words()).toContain('Yeni mağazamız açıldı');
    turnReader(false);
    await phone.waitUntilGone('Yeni mağazamız açıldı');
  });

  it('shows the text of the carousel page on which a swipe stops', async () => {
    const phone = await startSignedIn('Demo', shapes.wide);
    phone.open('Badges');
    await phone.waitForRoute('Badges');
    await phone.see('İlk adımı atanların rozeti.');
    const [, badges = '{}'] = [...phone.device.responses].find(([url]) => url.includes('/Badges/Last')) ?? [];
    const texts = (JSON.parse(badges) as PagedResult<UserReward>).Data.map(({ Description }) => Description);
    // In the first days of a month, the two latest badges are equal.
    const page = texts.findIndex((text) => text !== texts[0]);
    // On this wide shape a page takes a third of the width. If the first different text is on page
    // 2, the swipe covers two thirds and stops exactly there.
    await phone.swipe('Bronz Rozet', page * (shapes.wide.width / 3));
    await phone.see(texts[page] ?? '');
  });

  it.runIf(platform === 'android')('moves a carousel back when the system interrupts a swipe', async () => {
    const phone = await startSignedIn();
    phone.open('Badges');
    await phone.see('Bronz Rozet');
    await phone.settle();
    const { screen } = phone.device;
    const pages = screen.visible().find(({ kind }) => kind === 'AndroidHorizontalScrollView')!;
    const place = screen.scrolling.offsetOf(pages);
    screen.sendEvent(pages, 'topScrollBeginDrag');
    // Moves the carousel 40 to the side without an event for the end of the drag, which is the
    // state an interrupted swipe leaves behind.
    screen.scrolling.scrollTo(pages, { x: place.x + 40 }, false);
    await phone.settle();
    // Confirms that the carousel is really out of place. Otherwise the last comparison would hold
    // even if nothing moved it back.
    expect(screen.scrolling.offsetOf(pages)).not.toEqual(place);
    phone.setAppState('background');
    phone.setAppState('active');
    await phone.settle();
    expect(screen.scrolling.offsetOf(pages)).toEqual(place);
  });

  it('saves contest photos to the library, and explains a missing camera permission', async () => {
    const phone = await startSignedIn('Velmora');
    phone.open('ShareCombination', { topic: { TopicId: 3 } });
    phone.device.camera = 'refusedForGood';
    await phone.press('Kamera');
    await phone.see(/^Kamerayı kullanmak için telefonunun ayarlarından/);
    await phone.press('KAPAT');
    // A faster press at the same place would count as a double press.
    await pause(300);
    phone.device.camera = 'given';
    await phone.press('Kamera');
    await phone.see('Açıklama...');
    // Exactly one picture is expected, so the refused attempt must have saved nothing.
    expect(phone.device.library).toEqual(['file:///taken.jpg']);
  });

  it.runIf(platform === 'android')('asks again for a refused camera only if the user agrees', async () => {
    const phone = await startSignedIn('Velmora');
    phone.open('ShareCombination', { topic: { TopicId: 3 } });
    phone.device.camera = 'refused';
    // Returns whether the permission has been requested at any time so far, not just by this
    // press. The answer that leads to a request therefore has to be the last one tried.
    const answer = async (button: string) => {
      await phone.press('Kamera');
      const alert = await phone.until(
        () => phone.device.alert ?? undefined,
        () => 'an explanation',
      );
      await phone.settle();
      // A loader would dim the screen during the explanation.
      expect(phone.device.screen.all().flatMap(wordsOf)).not.toContain('Yükleniyor');
      alert[button]?.();
      // The next press would come sooner than a user's.
      await pause(300);
      await phone.settle();
      return phone.device.nativeCalls.has('requestCameraPermissionsAsync');
    };
    expect(await answer('Ask Me Later')).toBe(false);
    expect(await answer('Cancel')).toBe(false);
    expect(await answer('OK')).toBe(true);
  });

  it('sends an invitation once, however often its button is pressed until the alert opens', async () => {
    const phone = await startSignedIn();
    // Otherwise the user could start no other duel.
    onTestFinished(async () => void (await phone.control('reset')));
    phone.open('UserProfile', { userUId: 'u2' });
    await phone.see('Düelloya Davet Et');
    const { screen } = phone.device;
    // Presses every 20 ms until the alert's button is there. The button is looked up anew in each
    // round, as it may disappear or be replaced while the request runs.
    while (!screen.find('TAMAM')) {
      const button = screen.find('Düelloya Davet Et');
      if (button) screen.press(button);
      await pause(20);
    }
    await phone.settle();
    await phone.see('Düello isteği başarıyla gönderildi.');
  });

  it('opens no suggestions when a scroll starts on their field', async () => {
    const phone = await startSignedIn();
    phone.open('AccessUser');
    const field = 'Kullanıcı Ara';
    await phone.see(field);
    const { screen } = phone.device;
    // A menu is recognized by either of two props, since components can state their role in both
    // ways.
    const isOpen = async () => {
      await phone.settle();
      return screen.visible().some(({ props }) => props.accessibilityRole === 'menu' || props.role === 'menu');
    };
    screen.touchAndScroll(screen.find(field)!);
    expect(await isOpen()).toBe(false);
    // A plain press must open the menu. Without this check, a field that never opens would pass
    // the one before.
    screen.press(screen.find(field)!);
    expect(await isOpen()).toBe(true);
  });

  it('shows the support address of a voucher when no app can open the link', async () => {
    const phone = await startSignedIn('Velmora');
    const press = async (words: string) => {
      // Buttons that have just appeared ignore presses for half a second.
      await pause(1000);
      await phone.press(words);
    };
    phone.open('ExternalMarket');
    await phone.press('Alışveriş Çeki');
    await phone.press('goods_terms');
    for (const words of ['savePurchaseGoods', 'savePurchaseGoods', 'KAPAT']) await press(words);
    phone.open('Goods', { isGood: true });
    for (const words of ['goods_groceries', 'Kullan', 'QR Kod']) await press(words);
    // Switched off only now, so that all steps before it run on a phone that can open links.
    phone.device.opensLinks = false;
    await press('buraya tıklayarak');
    // The address itself may vary, but it must be a single word without spaces at the end of the
    // message.
    await phone.see(/^Bu bağlantıyı açacak bir uygulama bulunamadı\. Destek: \S+$/);
  });

  it('waits with the next quiz question until the app is in the foreground', async () => {
    const phone = await startSignedIn();
    await phone.control('join', { user: 'ayse', form: '3031' });
    phone.open('Quiz', { formDetail: { FormId: 3031, FormUType: 'QUIZ' } });
    await phone.press('Kızılırmak');
    // The app leaves the foreground right after the answer, before the next question is due.
    phone.setAppState('background');
    await pause(2500);
    expect(phone.device.screen.words()).toContain('1/5');
    phone.setAppState('active');
    await phone.see('2/5');
  });

  it('ends a duel after a long absence, but not after a short one', async () => {
    // The second phone is started but not signed in, because its push messages have to be disabled
    // before that.
    const [ayse, kemal] = [await startSignedIn(), startPhone('Demo')];
    if (platform === 'android') withoutPushService(kemal);
    else {
      // On iOS the phone goes without push messages because the permission is refused, not because
      // the service fails. The answer is copied into the phone's realm, where the app reads it.
      const refused = async () => kemal.device.realm.copy({ granted: false });
      Object.assign(kemal.device.expo.ExpoNotificationPermissionsModule!, { getPermissionsAsync: refused });
    }
    await signIn(kemal, 'kemal');
    await kemal.waitForRoute('Index');
    await challengeKemal(ayse);
    // He gets no push messages, so the app polls for requests.
    await kemal.press('Bekleyen düello isteğin var.');
    await kemal.press('Kabul Et');
    await kemal.waitForRoute('Quiz');
    await kemal.waitForAnnouncement(/^Bekleyen düello isteğin var\./);
    // Returning to the app reloads the duel requests.
    ayse.setAppState('background');
    ayse.setAppState('active');
    // The duel doesn't start while a player is away.
    kemal.setAppState('background');
    await ayse.press('Düello isteğin kabul edildi!');
    await pause(7000);
    expect(ayse.device.screen.words()).not.toContain('1/5');
    kemal.setAppState('active');
    await Promise.all([ayse.see(/^1\/5$/), kemal.see(/^1\/5$/)]);

    kemal.setAppState('background');
    // 1.5 s away and 5 s back make 6.5 s, more than the 5.5 s that lose the duel below. A
    // countdown that kept running after the return would therefore be noticed here.
    await pause(1500);
    kemal.setAppState('active');
    await pause(5000);
    expect(kemal.device.screen.words()).not.toContain('Düello kaybedildi');

    kemal.setAppState('background');
    // This absence is a single stretch, long enough to lose the duel. The loser learns of it on
    // return, and the other player wins.
    await pause(5500);
    kemal.setAppState('active');
    await kemal.see('Düello kaybedildi');
    await ayse.see('Zafer');
  });
}
