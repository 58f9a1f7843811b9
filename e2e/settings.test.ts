/*
 * Checks the screens for help, notifications, consents, documents and licenses, and signing out
 * from the settings. Changes are made by pressing, and then read back from the role and state of a
 * switch or checkbox. Tests that change stored values reset the server or expect a known first
 * state, because a press only turns a switch to the opposite. Failures are set up right before the
 * request that should meet them, after earlier requests have settled.
 */
import { expect, test } from 'vitest';
import { setupPhones } from './harness';

const openPhone = setupPhones();

test('shows one open answer at a time, and finds questions by search', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  phone.allowConsoleError(/500/);
  // Fails the first request for the questions, and the retry gets them.
  await phone.control('fail', { path: '/Faqs' });
  await phone.open('Help', { hashtag: 'Görevler' });
  await phone.press('try_again');
  await phone.press('Görevim neden onay bekliyor?');
  await phone.see(/^Biten görevler/);
  await phone.press('Sıralama nasıl hesaplanır?');
  await phone.see(/^Toplam değere göre/);
  // The first answer has to close when the second one opens.
  await phone.waitUntilGone(/^Biten görevler/);

  await phone.press('Puanlar');
  await phone.type('Arama', 'MARKET');
  await phone.waitUntilGone('Puanlarım ne zaman yüklenir?');
  // The question itself doesn't contain 'Market', but its answer does, so the search covers
  // answers too, whatever the letter case.
  await phone.press('Puanımı nerede harcarım?');
  await phone.see(/^Market sayfasında/);
});

test('turns a switch back when its change fails, and keeps the others', async () => {
  const phone = await openPhone();
  // The checks below count on both switches being on at first, and the server keeps changes.
  await phone.control('reset');
  await phone.startAs('ayse');
  phone.allowConsoleError(/500/);
  // The home screen sends the same request, and simultaneous ones share a response.
  await phone.settle();
  // The failure outlasts repeated requests, until 'clear' removes what is left of it.
  await phone.control('fail', { path: 'expand=FieldValues', times: 9 });
  await phone.open('NotificationSettings');
  await phone.see('TEKRAR DENE');
  await phone.control('clear');
  await phone.press('TEKRAR DENE');
  // Waits until a switch with this name has this state, so it also covers a change that is still
  // on its way.
  const seeSwitch = (name: string, checked: boolean) => phone.page.getByRole('switch', { name, checked }).waitFor();
  // Meets only the first change. The reward switch goes back on, and the change of the mission
  // switch then succeeds.
  await phone.control('fail', { path: '/FieldValue' });
  await phone.press('updateFieldReward');
  await seeSwitch('Ödül Bildirimleri', true);
  await phone.press('updateFieldMission');
  await seeSwitch('Görev Bildirimleri', false);

  // Opens the screen anew, so that it shows the stored values and not just the state left by the
  // presses.
  await phone.page.goBack();
  await phone.open('NotificationSettings');
  await seeSwitch('Görev Bildirimleri', false);
  await seeSwitch('Ödül Bildirimleri', true);

  // Without a response to either request, the switch can't show what the server has stored.
  await phone.settle();
  // Without the slash, the path matches both '/FieldValue', which stores a change, and
  // 'expand=FieldValues', which reads the values back.
  await phone.control('fail', { path: 'FieldValue', times: 9 });
  await phone.press('updateFieldReward');
  await phone.see(/^İşlemin gerçekleşip gerçekleşmediği anlaşılamadı/);
});

test('ignores the second press of a double click on the screen that the first one opens', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('Settings');
  await phone.press('Bildirim Tercihleri');
  // Puts the pointer where the second press of a double click would land on the new screen.
  await phone.find('updateFieldMission').hover();
  // A clickCount of 2 marks this press as the second of a double click, although the first one
  // went to the previous screen.
  await phone.page.mouse.down({ clickCount: 2 });
  await phone.page.mouse.up({ clickCount: 2 });
  expect(await phone.page.getByRole('switch', { name: 'Görev Bildirimleri' }).isChecked()).toBe(true);
  // A separate press has to work, so the switch was only protected from the double click.
  await phone.press('updateFieldMission');
  await phone.page.getByRole('switch', { name: 'Görev Bildirimleri', checked: false }).waitFor();
});

test('turns off no switch with a second touch on the button that opens the screen', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  // The home screen sends the same request, and simultaneous ones share a response.
  await phone.settle();
  await phone.open('Settings');
  // The screen opens without its values, so the switches become usable only when the test allows
  // it.
  await phone.control('delay', { path: 'expand=FieldValues', ms: 60_000 });
  await phone.press('Bildirim Tercihleri');
  await phone.see('updateFieldMission');
  // Stopped before the values arrive, so for the app the touch follows at once. With a running
  // clock, it could count as intended.
  await phone.pauseClock();
  await phone.control('clear');
  const mission = (checked: boolean) => phone.page.getByRole('switch', { name: 'Görev Bildirimleri', checked });
  await mission(true).waitFor();
  await phone.touchTooSoon('updateFieldMission');
  // count() reads the state right after the touch. The press below shows that the switch does
  // react later.
  expect(await mission(true).count()).toBe(1);
  await phone.press('updateFieldMission');
  await mission(false).waitFor();
});

test('registers no browser for push messages, and allows no way back after signing out', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.start();
  await phone.signIn('ayse');
  await phone.waitForHome();
  await phone.open('Settings');
  await phone.press('exit');
  await phone.press('ÇIKIŞ YAP');
  await phone.see('login_username');
  // After the reset, signing in from a browser must have stored no field for push messages.
  expect(await phone.control('fields')).toEqual({});
  await phone.page.goBack();
  // The history still holds the settings screen, but going back must not show it to someone who
  // has signed out.
  await phone.waitUntilGone('exit');
});

test('withdraws a consent', async () => {
  const phone = await openPhone('TuvWendax');
  await phone.startAs('ayse');
  phone.allowConsoleError(/500/);
  await phone.settle();
  await phone.open('Policies');
  const seeBox = (name: RegExp, checked: boolean) => phone.page.getByRole('checkbox', { name, checked }).waitFor();
  await seeBox(/ticari elektronik ileti/, true);
  // The screen shows no consents until it has loaded the new ones.
  await phone.control('fail', { path: 'expand=FieldValues' });
  await phone.press(/ticari elektronik ileti/);
  // The failure has hit the loading after the change, not the change itself, so a retry is enough
  // to show the box unchecked.
  await phone.press('try_again');
  await seeBox(/ticari elektronik ileti/, false);
  // Withdrawing one consent must leave the other one given.
  await seeBox(/Drovel Post/, true);
});

test('opens a document after a page has failed to render, but never without a token', async () => {
  const phone = await openPhone('Velmora');
  await phone.startAs('ayse');
  await phone.open('Documents');
  await phone.press('Satış');
  // Makes the first drawing fail. The replacement puts the original method back before it throws,
  // so the retry can draw.
  await phone.page.evaluate(() => {
    const canvas = HTMLCanvasElement.prototype;
    const { getContext } = canvas;
    canvas.getContext = () => {
      canvas.getContext = getContext;
      throw new Error('No memory is left.');
    };
  });
  // Listens before the press, as the download may be over before a later line runs.
  const isFetched = phone.page.waitForResponse(/\/Download\//);
  await phone.press('Dokümanı aç: Fiyat Listesi');
  const document = await isFetched;
  await phone.press('try_again');
  await phone.page.locator('canvas[data-drawn]').waitFor();
  expect(document.status()).toBe(200);
  // This request comes from the test and not from the app, so it carries no token, and the same
  // address must refuse it.
  expect((await fetch(document.url())).status).toBe(401);
});

test("lists the licenses of the app's packages", async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Licenses');
  await phone.see('expo/vector-icons');
});
