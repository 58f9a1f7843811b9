/*
 * Covers the ways into the app and out of it: passwords, codes, single sign-on, stored sessions
 * and password changes. A test prepares the server with `phone.control`, fills in the form, and
 * takes the tab `navigation_main_index` as proof of a sign-in. Requests to `/connect/token` are
 * counted where exactly one may be sent, and `traces` collects what the browser keeps. Listeners,
 * delays and failures must be set before the press that sends the request. A delay of 60,000 ms
 * serves to hold a response until `clear` releases it, so that the user can act in between.
 */
import type { Page } from 'playwright-core';
import { describe, expect, it } from 'vitest';
import { createPeople, defaultPassword } from '#/server/world/people';
import { setupPhones } from './harness';
import type { Phone } from './Phone';
import { signInTo } from './signInMethods';
import { readBrowserStorage } from './storedSession';

const openPhone = setupPhones();
/**
 * Built by the same function as the people of the test server, so the name, phone number and email
 * address match an account there.
 */
const ayse = createPeople().all[0]!;

/**
 * Asks the test server for the code that a user would read in a message.
 */
const lastCode = async (phone: Phone) => ((await phone.control('code')) as { code: string }).code;
/**
 * Needs only a `page`, so that a second tab without a `Phone` can be passed too. It waits for the
 * tab bar alone; tests that also need the home screen's requests to be over call
 * `phone.waitForHome`.
 */
const waitForHome = ({ page }: { page: Page }) => page.getByTestId('navigation_main_index').waitFor();
const refused = /status of (400|401|500)/;

/** Lets the server handle the next request, but drops the response. */
const dropNextResponse = ({ page }: Phone, path: RegExp) =>
  page.route(
    path,
    async (route) => {
      // The order matters: the server first carries out the request, such as a change of password,
      // and only then does the app see a failed connection. As this happens once, a retry gets
      // through.
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );

/** Returns what the page leaves in the URL, in the history and in the browser's storage. */
const traces = async ({ page }: Phone) =>
  JSON.stringify([
    await page.evaluate(() => [location.href, history.state as unknown]),
    await readBrowserStorage(page),
  ]);

describe('user name and password', () => {
  it('keeps the typed values after a refusal or without a connection', async () => {
    const phone = await openPhone('Demo');
    phone.allowConsoleError(refused);
    phone.allowConsoleError(/ERR_/);
    await phone.start();
    await phone.signIn(ayse.userName, 'Yanlis1');
    await phone.see('Kullanıcı adı veya şifre hatalı. Lütfen tekrar deneyin.');
    await phone.press('KAPAT');
    expect(await phone.find('login_username').inputValue()).toBe(ayse.userName);
    expect(await phone.find('login_password').inputValue()).toBe('Yanlis1');

    // Without a connection or after a server error, the app must not say that the password is wrong.
    await phone.page.context().setOffline(true);
    // The right password this time, so a message about a wrong one would be false.
    await phone.type('login_password', defaultPassword);
    await phone.press('login_otp_verify');
    await phone.see('Beklenmedik bir durum oluştu, lütfen tekrar deneyin.');
    await phone.press('KAPAT');
    await phone.page.context().setOffline(false);
    // The connection is back, but the server fails once. The next press must show the general
    // error, and the one after it must succeed with the values still in the form.
    await phone.control('fail', { path: '/connect/token' });
    await phone.press('login_otp_verify');
    await phone.see('Beklenmedik bir durum oluştu, lütfen tekrar deneyin.');
    await phone.press('KAPAT');
    await phone.press('login_otp_verify');
    await waitForHome(phone);
  });

  it('signs in once when Enter is pressed again before the home screen opens', async () => {
    const phone = await openPhone('Demo');
    await phone.start();
    await phone.type('login_username', ayse.userName);
    await phone.type('login_password', defaultPassword);
    let grants = 0;
    phone.page.on('request', (request) => (grants += request.url().endsWith('/connect/token') ? 1 : 0));
    // The key is pressed again whenever the form has changed, such as right after the response.
    await phone.find('login_password').evaluate((field) => {
      const press = () => field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
      // Every change of the page triggers another Enter, and the call below sends the first one. A
      // form that accepts input again before it disappears would therefore sign in twice.
      new MutationObserver(press).observe(document.body, { childList: true, subtree: true });
      press();
    });
    await waitForHome(phone);
    // Counted only when the home screen is there, so the presses during the transition are
    // included.
    expect(grants).toBe(1);
  });

  it('replaces an expired password, and leaves no trace of either', async () => {
    const phone = await openPhone('Hollisbrand');
    phone.allowConsoleError(refused);
    await phone.start();
    await phone.signIn('mehmet', 'Eski1');
    await phone.see('Create New Password');
    // The next step may still need the old password, but it must not travel in the URL, in the
    // history's state or in the storage.
    expect(await traces(phone)).not.toContain('Eski1');

    const submit = phone.find('login_otp_verify');
    // The two entries differ in the last digit at first, so the button stays disabled. Correcting
    // the first field to `Yeni12` makes them equal.
    await phone.type('login_password', 'Yeni13');
    await phone.type('login_password_cnf', 'Yeni12');
    expect(await submit.isEnabled()).toBe(false);
    await phone.type('login_password', 'Yeni12');
    await submit.click();
    await waitForHome(phone);
    expect(await traces(phone)).not.toMatch(/Eski1|Yeni12/);

    await phone.page.reload();
    // Signing in again shows that the server has really taken the new password.
    await phone.signIn('mehmet', 'Yeni12');
    await waitForHome(phone);
  });

  it('signs in with a new password whose response was lost', async () => {
    const phone = await openPhone('Hollisbrand');
    phone.allowConsoleError(refused);
    phone.allowConsoleError(/ERR_/);
    // The test before has replaced `Eski1`, which must be the expired password again for the form
    // below to appear.
    await phone.control('reset');
    await phone.start();
    await phone.signIn('mehmet', 'Eski1');
    await phone.see('Create New Password');
    await phone.type('login_password', 'Yeni12');
    await phone.type('login_password_cnf', 'Yeni12');
    await dropNextResponse(phone, /connect\/token/);
    await phone.press('login_otp_verify');
    await phone.see(/^We couldn't tell whether your password has changed/);
    await phone.press('CLOSE');
    // The server already has `Yeni12` from the lost attempt. Pressing again with the same entries
    // must lead in, and not fail because the old password is no longer valid.
    await phone.press('login_otp_verify');
    await waitForHome(phone);
  });

  it('follows the language of the account at once, even when it changes with a new token', async () => {
    const phone = await openPhone('HollisbrandTest');
    phone.allowConsoleError(refused);
    await phone.control('language', { lang: 'tr-TR' });
    await phone.start();
    // The form is still in English, although the account is set to Turkish: its language is known
    // only after the sign-in.
    await phone.see('Login');
    await phone.signIn(ayse.userName);
    await phone.press('MainMenuIcon');
    // Lets open requests finish, so that none of them meets the expired token before the press on
    // the settings.
    await phone.settle();
    await phone.control('language', { lang: 'en-US' });
    // The app learns of the new language only with a new token. Expiring the current one makes the
    // next request fetch it, so the entry is still pressed in Turkish while the screen appears in
    // English.
    await phone.control('expire', { user: ayse.userName });
    await phone.press('Ayarlar');
    await phone.see('Notifications');
  });

  it('refuses users who have access to no app', async () => {
    const phone = await openPhone('Demo');
    await phone.start();
    await phone.signIn('zeynep');
    await phone.see('Uygulamaya erişim yetkiniz bulunmamaktadır.');
    await phone.press('ÇIKIŞ YAP');
    await phone.see('login_username');
    // The refused sign-in must not have stored a session that a reload would pick up.
    await phone.page.reload();
    await phone.see('login_username');
  });
});

describe('session', () => {
  it('restores the session with one token request, and never stores it in plain text', async () => {
    const phone = await openPhone('Demo');
    await phone.start();
    await phone.signIn(ayse.userName);
    await waitForHome(phone);
    // Encrypted text can hold any three letters, but never the dot inside a token.
    expect(await traces(phone)).not.toMatch(/eyJ[\w-]+\.eyJ|refresh_token/);

    // Counting starts after the sign-in, so only the request that restores the session is
    // included.
    let grants = 0;
    phone.page.on('request', (request) => (grants += request.url().endsWith('/connect/token') ? 1 : 0));
    await phone.page.reload();
    await waitForHome(phone);
    expect(grants).toBe(1);
  });

  it('keeps the session when two tabs start at the same time', async () => {
    const phone = await openPhone('Demo');
    await phone.startAs(ayse.userName);
    const other = await phone.page.context().newPage();
    // Both tabs share one storage and restore the same session at once. A session that was damaged
    // by the first round would show only at the next start, hence the second one.
    for (let round = 0; round < 2; round++) {
      await Promise.all([phone.page.reload(), other.goto(phone.page.url())]);
      await Promise.all([waitForHome(phone), waitForHome({ page: other })]);
    }
  });

  it('offers a retry without a connection, and says when the session has ended', async () => {
    const phone = await openPhone('Demo');
    phone.allowConsoleError(refused);
    await phone.startAs(ayse.userName);
    // After this delay, the loader is already visible.
    await phone.control('delay', { path: '/connect/token', ms: 1800 });
    // A server error says nothing about the session, so the app must keep it and offer a retry.
    // Only the refusal after the sign-out below ends it.
    await phone.control('fail', { path: '/connect/token', status: 500 });
    await phone.page.reload();
    await phone.press('TEKRAR DENE');
    await waitForHome(phone);

    await phone.control('sign-out', { user: ayse.userName });
    await phone.page.reload();
    await phone.see('Oturumunuz sonlandı. Lütfen tekrar giriş yapınız.');
    await phone.press('Tamam');
    await phone.see('login_username');
  });

  it('renews an expired token once, and continues', async () => {
    const phone = await openPhone('Demo');
    phone.allowConsoleError(refused);
    await phone.startAs(ayse.userName);
    await waitForHome(phone);
    let grants = 0;
    phone.page.on('request', (request) => (grants += request.url().endsWith('/connect/token') ? 1 : 0));
    // Only the token is made invalid, the session itself goes on. The requests of the next tab
    // meet the refusal, and together they may cause just one renewal.
    await phone.control('expire', { user: ayse.userName });
    await phone.page.getByTestId('navigation_main_missions').click();
    await phone.see('Takımlar Yarışıyor');
    await phone.waitForRoute('Missions');
    expect(grants).toBe(1);
  });

  it('leads from any screen and dialog to the sign-in when the server ends the session', async () => {
    const phone = await openPhone('Demo');
    phone.allowConsoleError(refused);
    await phone.startAs(ayse.userName);
    await waitForHome(phone);
    // Wait for the home screen's requests, which would notice the end of the session first.
    await phone.waitForHome();
    await phone.settle();
    await phone.open('Settings');
    // Leaves a dialog open above the settings, which the notice about the ended session has to get
    // past.
    await phone.press('Çıkış');
    await phone.see('Çıkmak istediğinden emin misin?');
    await phone.control('sign-out', { user: ayse.userName });
    // Opens another screen, so that the app talks to the server and finds out about the end of the
    // session.
    await phone.call('brelliumPush', 'opened', { title: 'Yardım', url: 'brellium://faq/Market' });
    await phone.see('Oturumunuz sonlandı. Lütfen tekrar giriş yapınız.');
    await phone.press('Tamam');
    await phone.see('login_username');
  });

  it('signs out in all tabs of a browser', async () => {
    const phone = await openPhone('Demo');
    await phone.startAs(ayse.userName);
    await waitForHome(phone);
    const other = await phone.page.context().newPage();
    await other.goto(phone.page.url());
    await waitForHome({ page: other });
    // Wait for the home screen's requests, which could still begin with the old token after the sign-out.
    await phone.waitForHome();
    await phone.settle();

    const tokens = new Set<string | undefined>();
    // Registered before the presses, since the request may start as soon as the last one is made.
    const leaving = phone.page.waitForRequest(/Signout/);
    await phone.press('MainMenuIcon');
    await phone.press('exit');
    await phone.press('Çıkış Yap');
    // The sign-out request is the last one that may carry the old token. Requests are recorded
    // from here on, and none of them may repeat it.
    const last = (await leaving).headers().authorization;
    phone.page.on('request', (request) => tokens.add(request.headers().authorization));
    await phone.see('login_username');
    // The second tab must arrive at the form too, although nothing was pressed there.
    await other.getByTestId('login_username').waitFor();
    expect([...tokens]).not.toContain(last);
    expect(await traces(phone)).not.toContain('KEY_ACCESS_TOKEN');
  });

  it('asks for a new sign-in when the stored session is damaged', async () => {
    const phone = await openPhone('Demo');
    await phone.startAs(ayse.userName);
    await phone.page.evaluate(
      () =>
        new Promise<void>((resolve) => {
          const opening = indexedDB.open('brellium-keys', 1);
          opening.onsuccess = () => {
            const change = opening.result.transaction('keys', 'readwrite');
            // Overwrites the stored token of this tenant with 40 bytes that the app hasn't
            // written, and so can't turn back into a token.
            change.objectStore('keys').put(new Uint8Array(40), 'Demo/secure/KEY_ACCESS_TOKEN');
            // Resolves when the whole transaction is complete and not just the `put`, so that the
            // reload finds the damaged value.
            change.oncomplete = () => resolve();
          };
        }),
    );
    await phone.page.reload();
    await phone.see('login_username');
  });

  it('offers a retry when the first start fails', async () => {
    const phone = await openPhone('Solvar');
    phone.allowConsoleError(refused);
    // This tenant requests a token even before anyone signs in, so a failure here already stops
    // the first start.
    await phone.control('fail', { path: '/connect/token', status: 500 });
    await phone.start();
    await phone.press('TEKRAR DENE');
    await phone.see('login_phone_number');
  });

  it('blocks a version that is too old', async () => {
    const phone = await openPhone('Demo');
    await phone.control('refuse', { path: '/VersionInfo', code: 100001 });
    await phone.start();
    await phone.see('Güncelleme Gerekli');
    await phone.page.keyboard.press('Escape');
    // Gives a closing notice time to disappear. Without the pause, the check could still find it
    // on its way out.
    await phone.page.waitForTimeout(500);
    await phone.see('Güncelleme Gerekli');
  });
});

describe('single sign-on', () => {
  it("ignores a response that this browser hasn't requested", async () => {
    const [phone, stranger] = [await openPhone('Orvik'), await openPhone('Orvik')];
    // The stranger signs in, but keeps the URL of the response for another user to open.
    await stranger.start();
    await stranger.press('login_otp_verify');
    await stranger.type('Kullanıcı adı', ayse.userName);
    await stranger.type('Şifre', defaultPassword);
    const answer = stranger.page.waitForRequest(/code=/);
    // Answers the redirect with an empty page, so the stranger's app never starts with the code
    // and can't use it up.
    await stranger.page.route(/\?code=/, (route) => route.fulfill({ body: '' }));
    await stranger.press('Giriş yap');
    const address = (await answer).url();

    await phone.start();
    // This browser starts a sign-in of its own, so it does expect a response, just not the
    // stranger's.
    await phone.press('login_otp_verify');
    await phone.see('Kullanıcı adı');
    let grants = 0;
    // Looks for the exchange of a code in the body of each request. Requests without a body give
    // null, which is replaced by an empty string.
    phone.page.on('request', (request) => (grants += /authorization_code/.test(request.postData() ?? '') ? 1 : 0));
    await phone.page.goto(address);
    await phone.see('login_otp_verify');
    await phone.settle();
    // The code must be gone from the URL and the history, and nobody may count as signed in.
    expect(await traces(phone)).not.toMatch(/code=|KEY_IS_LOGIN/);
    expect(grants).toBe(0);
  });
});

it('reports a code or a sign-in without a response, and offers a retry', async () => {
  const phone = await openPhone('Solvar');
  phone.allowConsoleError(refused);
  await phone.start();
  const closeError = async () => {
    await phone.see('Beklenmedik bir durum oluştu, lütfen tekrar deneyin.');
    await phone.press('KAPAT');
  };
  await phone.control('fail', { path: '/phone_number/login', status: 500 });
  await phone.type('login_phone_number', ayse.phone);
  await phone.press('login_button');
  await closeError();

  // The number is still in the field, so the second press needs no typing.
  await phone.press('login_button');
  await phone.see('login_otp_input');
  await phone.control('fail', { path: '/connect/token', status: 500 });
  await phone.type('login_otp_input', await lastCode(phone));
  await phone.press('Kodu Doğrula');
  await closeError();
  // The code typed before the failure must still be there, and the server must still accept it.
  await phone.press('Kodu Doğrula');
  await waitForHome(phone);
});

it('shows the button below a long consent on a short phone', async () => {
  const phone = await openPhone('TuvWendax', { width: 320, height: 568 });
  await phone.start();
  const bottom = async () => {
    // A button without a box counts as infinitely low, so the poll goes on instead of passing.
    // With a top edge of 500 and a height of 48, the result is 548, which fits into 568.
    const { y = Infinity, height = 0 } = (await phone.find('login_otp_verify').boundingBox()) ?? {};
    return y + height;
  };
  await expect.poll(bottom).toBeLessThanOrEqual(568);
});

it('turns the introduction with each press, up to its last page', async () => {
  const phone = await openPhone('Velmora');
  await phone.start();
  // Two presses in quick succession: the second one must count as well, even if the page is still
  // turning from the first.
  await phone.find('İleri').dblclick();
  await phone.see('Hemen Başla');
  await phone.seeCarouselPage('Ödüller Kazan!');
});

describe('codes', () => {
  it('accepts the digits of any keyboard, and keeps the phone number on the way back', async () => {
    const phone = await openPhone('Solvar');
    await phone.start();
    await phone.find('login_phone_number').focus();
    // The Arabic digits for 5550000002, which the field must turn into the Latin ones checked
    // below.
    await phone.page.keyboard.type('٥٥٥٠٠٠٠٠٠٢');
    await phone.press('login_button');
    // Nothing focuses this field here. The next input is typed on the keyboard without a target,
    // so it depends on the app moving the focus.
    await phone.page.locator('[data-testid="login_otp_input"]:focus').waitFor();
    await phone.page.keyboard.type('۱۲');
    expect(await phone.page.getByTestId('otp_field').inputValue()).toBe('12');
    await phone.page.goBack();
    await phone.see('login_phone_number');
    expect(await phone.find('login_phone_number').inputValue()).toBe('(555) 000 00 02');
    // The number survives the way back, but the two digits of the code don't.
    expect(await phone.page.getByTestId('otp_field').inputValue()).toBe('');

    // The server doesn't send another code so soon.
    await phone.press('login_button');
    await phone.see('Onay kodu gönderilmiştir. Lütfen daha sonra tekrar deneyiniz.');
    await phone.press('KAPAT');
    // The refusal still leads to the step for the code, where the one sent earlier is valid.
    await phone.type('login_otp_input', await lastCode(phone));
    await phone.press('Kodu Doğrula');
    await waitForHome(phone);
  });

  it('sends a code even if the token of an open sign-in screen has expired', async () => {
    const phone = await openPhone('Solvar');
    phone.allowConsoleError(refused);
    await phone.start();
    // Refuses the first request for a code with 401. The button is pressed only once, so the app
    // has to get a new token and repeat the request by itself.
    await phone.control('fail', { path: '/phone_number/login', status: 401 });
    await phone.type('login_phone_number', '5550000003');
    await phone.press('login_button');
    await phone.see('login_otp_input');
  });

  it('signs nobody in who has gone back while the code was being checked', async () => {
    const phone = await openPhone('Solvar');
    await phone.start();
    await phone.type('login_phone_number', ayse.phone);
    await phone.press('login_button');
    await phone.type('login_otp_input', await lastCode(phone));
    await phone.control('delay', { path: '/connect/token', ms: 60_000 });
    const answer = phone.page.waitForResponse(/connect\/token/);
    await phone.press('Kodu Doğrula');
    await phone.page.goBack();
    // Another number is typed while the first one's code is still being checked, so the answer
    // belongs to an attempt that the user has left.
    await phone.type('login_phone_number', '5550000002');
    await phone.control('clear');
    // The server did grant the sign-in. That the form stays is therefore the app's doing, and not
    // the result of a refusal.
    expect((await answer).status()).toBe(200);
    await phone.settle();
    await phone.see('login_phone_number');
  });

  it('sends one code when Enter is pressed again while the next step slides in', async () => {
    const phone = await openPhone('TuvWendax');
    await phone.start();
    await phone.type('login_username', ayse.email);
    await phone.press('privacy_policy');
    let requests = 0;
    phone.page.on('request', (request) => (requests += request.url().endsWith('/email/login') ? 1 : 0));
    await phone.find('login_username').press('Enter');
    await phone.see('login_otp_input');
    // Sent to whatever has the focus at this moment, be it the old field or the new one.
    await phone.page.keyboard.press('Enter');
    await phone.settle();
    expect(requests).toBe(1);
  });

  it('opens the home screen once the server has stored the consent from the sign-in', async () => {
    const phone = await openPhone('TuvWendax');
    // The last code would still be valid, and an alert would say so.
    await phone.control('reset');
    await phone.control('removeConsents', { user: ayse.userName });
    await phone.start();
    // Slows the request down, so that a home screen that didn't wait for the stored consent would
    // open too early and ask for the policy again.
    await phone.control('delay', { path: '/FieldValue', ms: 1000 });
    await signInTo(phone, 'TuvWendax');
    // The app asks for the next consent, not for the policy.
    await phone.see(/SMS ve e-posta/);
  });

  it('keeps the caret while a phone number is corrected', async () => {
    const phone = await openPhone('Solvar');
    await phone.start();
    const number = phone.find('login_phone_number');
    await number.pressSequentially('5559990001');
    // The field holds `(555) 999 00 01`. Four steps left from the end put the caret between the
    // two zeros of `00`; Backspace removes the first one, and 2 takes its place, which gives `20`.
    // A caret that jumped to the end would put the 2 there.
    for (const key of ['ArrowLeft', 'ArrowLeft', 'ArrowLeft', 'ArrowLeft', 'Backspace', '2']) await number.press(key);
    expect(await number.inputValue()).toBe('(555) 999 20 01');
    // The first deletion takes only a space, which comes back.
    for (const key of ['Home', ...Array<string>(6).fill('ArrowRight'), 'Backspace', 'Backspace', '1']) {
      // Home and six steps to the right lead behind `(555) `. The second Backspace then takes the
      // third 5, and 1 replaces it.
      await number.press(key);
    }
    expect(await number.inputValue()).toBe('(551) 999 20 01');
  });

  it('counts down, rejects a wrong code, and sends another one after the time has run out', async () => {
    const phone = await openPhone('Solvar');
    phone.allowConsoleError(refused);
    // Must come before the start, so that the page's timers use this clock. Time then passes in
    // large steps with `runFor`, which is also called after presses to let transitions end.
    await phone.page.clock.install();
    await phone.start();
    await phone.page.clock.runFor(2000);
    await phone.type('login_phone_number', ayse.phone);
    expect(await phone.find('login_phone_number').inputValue()).toBe('(555) 000 00 01');
    await phone.press('login_button');
    await phone.see('-:-');
    await phone.page.clock.runFor(2000);
    // About two seconds of the three minutes are over, so the display is just below `03 : 00`.
    await phone.see(/^02 : 5\d$/);

    const code = await lastCode(phone);
    // Picks a code that is surely wrong: zeros, unless the real code happens to be all zeros.
    await phone.type('login_otp_input', code === '000000' ? '111111' : '000000');
    await phone.press('Kodu Doğrula');
    await phone.page.clock.runFor(2000);
    await phone.see('Doğrulama kodu hatalı veya süresi dolmuş.');
    await phone.press('KAPAT');
    // The full three minutes, which is more than what remains after the steps above.
    await phone.page.clock.runFor(180_000);
    await phone.see('İşlemin geçerlilik süresi sona ermiştir. Lütfen tekrar dene.');

    // The server has a clock of its own, which `runFor` doesn't move. Without this step it would
    // still refuse to send another code.
    await phone.control('clock', { minutes: 4 });
    await phone.press('Yenile');
    await phone.page.clock.runFor(2000);
    await phone.see(/^02 : 5\d$/);
    const next = await lastCode(phone);
    // Types the code with a space in the middle, such as `123 456` for 123456, which the field
    // must accept.
    await phone.type('login_otp_input', `${next.slice(0, 3)} ${next.slice(3)}`);
    // The time runs out while the server checks the code.
    await phone.page.clock.runFor(170_000);
    await phone.control('delay', { path: '/connect/token', ms: 60_000 });
    await phone.press('Kodu Doğrula');
    // Some 172 of the 180 seconds had passed before the press, so these 15 go beyond the end. The
    // notice about the time must not interrupt the check that is still running.
    await phone.page.clock.runFor(15_000);
    expect(await phone.find(/^İşlemin geçerlilik süresi/).count()).toBe(0);
    await phone.control('clear');
    // The answer arrives after the time has run out, and still signs the user in.
    await phone.page.clock.runFor(2000);
    await waitForHome(phone);
  });
});

describe('forgotten password', () => {
  // Passes the introduction and fills in the address, but sends nothing. The callers give the
  // consent in their own way and then press the button.
  async function askForCode(phone: Phone) {
    await phone.start();
    await phone.press('Atla');
    await phone.press('Hemen Başla');
    await phone.press('forgot_password');
    await phone.type('login_email', ayse.email);
  }

  it('replaces the password with a code, even if the stories fail after a minute', async () => {
    const phone = await openPhone('Velmora');
    phone.allowConsoleError(refused);
    await askForCode(phone);
    // Without the consent nothing is sent.
    await phone.press('GÖNDER');
    await phone.press('KVKK Sözleşmesi’ni okudum ve anladım.');
    await phone.press('login_privacy_confirm');
    await phone.press('GÖNDER');
    await phone.see('Doğrulama Kodu');
    await phone.type('login_otp_input', await lastCode(phone));
    await phone.press('Kodu Doğrula');

    await phone.see('Yeni Şifre');
    // Placeholders match by part of their text, and that of the second field begins with that of
    // the first. Without `exact`, the first locator would find both.
    const [password, confirmation] = [
      phone.page.getByPlaceholder('Yeni Şifre', { exact: true }),
      phone.page.getByPlaceholder('Yeni Şifre Onayı'),
    ];
    // Four small letters are rated as medium; `Abcde1`, with a capital letter and a digit, is
    // rated as strong.
    await password.fill('abcd');
    await phone.see('Orta');
    await password.fill('Abcde1');
    await phone.see('Güçlü');
    await confirmation.fill('Abcde1');
    // Holds the stories back and lets them fail. The message and the home screen must appear
    // regardless, as nothing here releases the response.
    await phone.control('delay', { path: '/Stories', ms: 60_000 });
    await phone.control('fail', { path: '/Stories', status: 500 });
    await phone.press('Şifreyi Değiştir');
    await phone.see('Şifreniz başarıyla sıfırlandı 🙌🏻');
    await phone.press('ONAYLA');
    await waitForHome(phone);
    await phone.page.reload();
    await waitForHome(phone);
  });

  it('says that the password may have changed when the response was lost', async () => {
    const phone = await openPhone('Velmora');
    phone.allowConsoleError(/ERR_/);
    // Moves the server's clock on, because the previous test has already requested a code for the
    // same address.
    await phone.control('clock', { minutes: 1 });
    await askForCode(phone);
    await phone.press('privacy_policy');
    await phone.press('GÖNDER');
    await phone.type('login_otp_input', await lastCode(phone));
    await phone.press('Kodu Doğrula');
    await phone.page.getByPlaceholder('Yeni Şifre', { exact: true }).fill('Abcde2');
    await phone.page.getByPlaceholder('Yeni Şifre Onayı').fill('Abcde2');
    // The new password goes out with a token request. The server handles it, but the app sees only
    // a lost connection and can't know the outcome.
    await dropNextResponse(phone, /connect\/token/);
    await phone.press('Şifreyi Değiştir');
    await phone.see(/^Şifrenin değişip değişmediği anlaşılamadı/);
  });

  it('ignores a response after the user has gone back', async () => {
    const phone = await openPhone('Velmora');
    phone.allowConsoleError(refused);
    await askForCode(phone);
    await phone.press('privacy_policy');
    await phone.control('delay', { path: '/email/login', ms: 60_000 });
    await phone.control('fail', { path: '/email/login', status: 500 });
    const answer = phone.page.waitForResponse(/email\/login/);
    await phone.press('GÖNDER');
    await phone.page.goBack();
    await phone.see('login_password');
    await phone.control('clear');
    await answer;
    // Time for a late error dialog to appear. The check below looks only once and doesn't wait, so
    // it would pass too early without the pause.
    await phone.page.waitForTimeout(700);
    expect(await phone.find('KAPAT').isVisible()).toBe(false);
  });
});

it('changes the password of a signed-in user', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('kemal');
  await phone.open('ChangePassword');
  // All three fields have the same test id, so they are told apart by position: the current
  // password, the new one and its confirmation.
  const fields = phone.page.getByTestId('login_password');
  const fill = async (...texts: string[]) => {
    for (const [index, text] of texts.entries()) await fields.nth(index).fill(text);
    await phone.press('changePassword');
  };
  await fill('Yanlis1', 'Abcde1', 'Abcde1');
  await phone.see('Mevcut şifren hatalı.');
  await phone.press('KAPAT');
  await phone.control('delay', { path: '/PasswordChange', ms: 60_000 });
  // The new password and its confirmation differ only by a space, and must count as equal for the
  // request to be sent.
  await fill(defaultPassword, 'Abc de1', 'Abcde1');
  // The result is also shown after the user has left the screen.
  await phone.page.goBack();
  await waitForHome(phone);
  // The response is released only now, with the home screen already open, so the message has to
  // appear there.
  await phone.control('clear');
  await phone.see('Şifren başarıyla değiştirildi.');
});
