/*
 * Feeds the running app push messages and links through the hooks `brelliumPush` and
 * `brelliumLink`, and checks which route or dialog follows. A test opens a phone, signs in or
 * stores a session, and then sends a message as 'foreground', 'opened' or 'background', which the
 * app treats differently. Launch links and launch notifications are set by init scripts instead,
 * which must be added before the app starts. Many tests wait for `MainMenuIcon` before they send
 * anything, since a notification opened before the sign-in is dropped. Where nothing may happen,
 * `settle` comes before the check, so that a late navigation would still be noticed.
 */
import { expect, it } from 'vitest';
import type { TestHooks } from '#/platform/testHooks';
import { setupPhones } from './harness';
import { backgroundApp } from './backgroundApp';

const openPhone = setupPhones();

it('shows a duel request in a dialog, and opens it', async () => {
  const phone = await openPhone('Demo');
  await phone.storeSession('ayse');
  // Created before the start, so that the home screen meets the request while loading. The
  // returned id goes into the URL below, which therefore names an existing duel.
  const { formId } = (await phone.control('duel')) as { formId: number };
  await phone.start();
  // The home screen has found the request by itself.
  await phone.press('KAPAT');
  // The first dialog must be gone: a message that arrives while one is open is left to the system,
  // and the expected `alert: false` would become true.
  await phone.waitUntilGone('KAPAT');
  const shown = await phone.call('brelliumPush', 'foreground', {
    title: 'Düello',
    body: 'Kemal',
    url: `brellium://duels/${formId}`,
  });
  // The app draws its own dialog, so it asks the system for the sound but for no alert.
  expect(shown).toEqual({ alert: false, sound: true, badge: false });
  await phone.see('Düello', 'Kemal');
  // A second message doesn't replace the open one: the system shows it instead.
  expect(await phone.call('brelliumPush', 'foreground', { title: 'Başka' })).toMatchObject({ alert: true });
  // This button belongs to the duel's dialog. Reaching the request shows that the second message,
  // which has no URL, didn't take over the first one's link.
  await phone.press('Katıl');
  await phone.waitForRoute('ViewDuelRequest');
});

it('rejects a duel only by the button, and never by going back', async () => {
  const phone = await openPhone('Solvar');
  await phone.startAs('ayse');
  await phone.see('MainMenuIcon');
  const rejections: string[] = [];
  // Registered before the dialog exists, so that no rejection is missed. Because of `&&`, a URL is
  // stored only if it contains the path.
  phone.page.on('request', (request) => request.url().includes('/Duel/Reject') && rejections.push(request.url()));
  await phone.call('brelliumPush', 'foreground', { title: 'Düello', url: 'solvar://duels?formid=42' });
  await phone.see('Reddet');
  await phone.page.keyboard.press('Escape');
  await phone.page.goBack();
  await phone.see('Reddet');
  // Escape and the browser's "back" have both been tried by now, so an empty list clears both of
  // them before the button is pressed.
  expect(rejections).toEqual([]);
  await phone.press('Reddet');
  // Polled because the request starts only after the press. The 42 from `formid=42` in the link
  // has to arrive as `formId=42`.
  await expect.poll(() => rejections).toEqual([expect.stringMatching(/formId=42$/)]);
});

it('opens the form that a notification names in its query', async () => {
  const phone = await openPhone('Solvar');
  await phone.startAs('ayse');
  await phone.see('MainMenuIcon');
  // The second parameter makes sure that the id is read as 7 and not as everything after the
  // equals sign.
  await phone.call('brelliumPush', 'opened', { title: 'Anket', url: 'solvar://forms?formid=7&x=1' });
  await phone.waitForRoute('StartQuiz');
  // The same target, now by way of the notification list. The link has the scheme `brellium`,
  // although this tenant's own links begin with `solvar`, and must work all the same.
  await phone.control('sendMessage', { name: 'Yeni test', link: 'brellium://forms?formid=3001' });
  await phone.open('Notifications');
  await phone.press('Yeni test');
  await phone.waitForRoute('StartQuiz');
});

it('opens the links of notifications with their letter case, but no unsafe ones', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  await phone.see('MainMenuIcon');
  await phone.call('brelliumPush', 'opened', { title: 'Yardım', url: 'brellium://faq/Market' });
  await phone.waitForRoute('Help');
  await phone.call('brelliumPush', 'opened', { title: 'Kötü', url: 'javascript:document.title="x"' });
  await phone.call('brelliumPush', 'opened', { title: 'Görevler', url: 'brellium://main/missions' });
  await phone.waitForRoute('Missions');
  // This tenant has no tab for the market.
  await phone.call('brelliumPush', 'opened', { title: 'Market', url: 'brellium://main/market' });
  await phone.waitForRoute('Market');
  // Two more notifications have opened since the script link, so a title set by it would be
  // visible by now.
  expect(await phone.page.title()).not.toBe('x');
});

it('opens a notification from the background, unless the user returns late or by a link', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  await phone.see('MainMenuIcon');
  const question = { title: 'Günün Sorusu', url: 'brellium://forms/3040/DLYQ' };
  // Delivers the question while the app is in the background, and checks that this alone doesn't
  // navigate: the home screen stays until the user returns.
  const arrive = async () => {
    await phone.call('brelliumPush', 'background', question);
    await phone.settle();
    await phone.waitForRoute('Index');
  };
  // Called without the third argument, unlike the calls below. After this return the notification
  // stays unopened.
  await backgroundApp(phone, arrive);
  await phone.settle();
  await phone.waitForRoute('Index');
  // The link comes after the notification but before the return, and wins: the app shows `Help`
  // and not the `Quiz` of the question.
  await backgroundApp(phone, () => arrive().then(() => phone.call('brelliumLink', 'brellium://faq/Market')), 1);
  await phone.settle();
  await phone.waitForRoute('Help');
  // Back to the home screen, because `arrive` expects the route `Index`.
  await phone.page.goBack();
  await backgroundApp(phone, arrive, 1);
  await phone.waitForRoute('Quiz');
});

it('keeps an open screen when a notification for a tab arrives in the background', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  await phone.open('Feedback');
  const missions = { title: 'Görevler', url: 'brellium://main/missions' };
  await backgroundApp(phone, () => phone.call('brelliumPush', 'background', missions), 1);
  await phone.settle();
  await phone.waitForRoute('Feedback');
  // The same message does navigate once it's opened, so the link itself works and only its arrival
  // in the background was held back.
  await phone.call('brelliumPush', 'opened', missions);
  await phone.waitForRoute('Missions');
});

it('closes the menu when a link opens a tab', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  await phone.press('MainMenuIcon');
  await phone.see('Haber Akışı');
  await phone.call('brelliumLink', 'brellium://main/missions');
  await phone.waitForRoute('Missions');
  // The route alone proves little, since the drawer could still cover the new tab.
  await phone.waitUntilGone('Haber Akışı');
});

it('opens notifications above an open menu, which stays open', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  const news = { title: 'Yardım', body: 'Yeni bir cevap var', url: 'brellium://faq/Market' };
  // Open a dialog first, so that its layer is mounted before that of the menu.
  await phone.call('brelliumPush', 'foreground', news);
  await phone.press('KAPAT');
  await phone.open('Profile');
  await phone.press('Şifre');
  await phone.see('Şifre Değiştir');
  await phone.call('brelliumPush', 'opened', news);
  await phone.waitForRoute('Help');
  // The menu is only hidden below `Help`: going back brings it up again without another press on
  // the profile.
  await phone.waitUntilGone('Şifre Değiştir');
  await phone.page.goBack();
  await phone.see('Şifre Değiştir');
  await phone.call('brelliumPush', 'foreground', news);
  await phone.press('KAPAT');
  // Closing the dialog must leave the menu not just visible but usable, so its entry is pressed as
  // well.
  await phone.press('Şifre Değiştir');
  await phone.waitForRoute('ChangePassword');
});

it('opens the launch link once the user has signed in', async () => {
  const phone = await openPhone('Demo');
  await phone.page.addInitScript(() => {
    (globalThis as TestHooks).brelliumLaunchLink = 'brellium://feedback/5';
  });
  await phone.start();
  await phone.signIn('ayse');
  await phone.waitForRoute('Feedback');
  // Going back reaches the home screen, so the link's screen was opened above it and not in its
  // place.
  await phone.page.goBack();
  await phone.waitForRoute('Index');
});

it.each([
  ['ayse', 'Feedback'],
  ['kemal', 'Index'],
])('opens the launch link after an ended session only for the same user: %s', async (userName, route) => {
  const phone = await openPhone('Demo');
  phone.allowConsoleError(/400/);
  await phone.storeSession('ayse');
  // Ends the session on the server only. The phone still stores it, and learns of the end when it
  // starts.
  await phone.control('sign-out', { user: 'ayse' });
  await phone.page.addInitScript(() => {
    (globalThis as TestHooks).brelliumLaunchLink = 'brellium://feedback/5';
  });
  await phone.start();
  await phone.press('Tamam');
  await phone.signIn(userName);
  // For `kemal` the expected route is the home screen itself, so the check would pass too early
  // without these two waits.
  await phone.waitForHome();
  await phone.settle();
  await phone.waitForRoute(route);
});

it('ignores notifications that were opened before the sign-in', async () => {
  const phone = await openPhone('Demo');
  await phone.start();
  await phone.see('login_username');
  await phone.call('brelliumPush', 'opened', { title: 'Yardım', url: 'brellium://faq/Market' });
  await phone.signIn('ayse');
  await phone.see('MainMenuIcon');
  await phone.settle();
  await phone.waitForRoute('Index');
});

it('opens the launch notification once, and shows no news above its screen', async () => {
  const phone = await openPhone('Solvar');
  // An unread message that the home screen would otherwise show as news above the notification's
  // screen.
  await phone.control('sendMessage', { user: 'ayse', name: 'Yeni ipucu' });
  await phone.page.addInitScript(() => {
    (globalThis as TestHooks).brelliumLaunchPush = { title: 'İpucu', url: 'solvar://faq/yeni' };
  });
  await phone.startAs('ayse');
  await phone.waitForRoute('Help');
  await phone.settle();
  expect(await phone.find('Yeni ipucu').count()).toBe(0);
  // If the notification opens before the home screen, the browser's history has no home screen.
  await phone.press('Geri');
  await phone.waitForRoute('Index');
  // The launch notification is still in its global variable. If it were handled a second time, the
  // route would leave `Index` during this pause.
  await phone.page.waitForTimeout(3500);
  expect(phone.page.url()).toMatch(/Index$/);
});

it("keeps a user's news unread while an administrator impersonates them", async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('selin');
  await phone.see('MainMenuIcon');
  await phone.control('sendMessage', { user: 'ayse', name: 'Yeni hedef' });
  await phone.call('brelliumOpen', 'Splash', { acr_values: 'is_imp_sub:1 imp_sub:u1' });
  await phone.see(/Ayşe Yılmaz.*ile giriş yaptınız/);
  // Shows the message in the list on behalf of `ayse`, which must not count as her having read it.
  await phone.open('Notifications');
  await phone.see('Yeni hedef');
  await phone.press('login_access_exit');
  await phone.waitUntilGone('login_access_exit');
  await phone.see('Selin Eren');
  expect(await phone.find('unread_notifications').count()).toBe(0);

  // She signs in herself on a second phone, where the message must still be marked as unread.
  const ayse = await openPhone('Demo');
  await ayse.startAs('ayse');
  await ayse.see('Yeni hedef', 'unread_notifications');
});
