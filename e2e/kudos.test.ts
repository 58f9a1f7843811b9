/*
 * Checks how kudos are sent, counted and listed, from the form to the notification that the
 * receiver sees. The tests steer the server through phone.control, which resets its data, delays
 * or drops responses and shifts its clock, and they watch requests where the screen alone can't
 * show what happened. Most of them fill in the form with fillInKudos and then press sendKudos
 * themselves, so that they can arrange a failure or a delay in between. Tests that expect the
 * count to start at 0/3 reset the server before signing in.
 */
import { expect, test } from 'vitest';
import { backgroundApp } from './backgroundApp';
import type { Phone } from './Phone';
import { setupPhones } from './harness';

const openPhone = setupPhones();

/**
 * Fills in the whole form but doesn't send it. It picks the title k2 and the colleague Kemal each
 * time, so only the note tells the kudos of a test apart.
 */
async function fillInKudos(phone: Phone, note: string) {
  await phone.open('SendKudos');
  await phone.press('Takdir Başlığı Seçiniz');
  await phone.press('primary_menu_k2');
  // The closing menu moves the focus, which would interrupt typing.
  await phone.waitUntilGone('primary_menu_k2');
  await phone.type('Kullanıcı Ara', 'kemal');
  await phone.press('Kemal Sönmez');
  await phone.type('Bir not bırak..', note);
}

test('sends kudos to a colleague until the daily limit is reached', async () => {
  const phone = await openPhone();
  // The limit counts what was sent before, so kudos left by another test would make the count
  // start above 0/3.
  await phone.control('reset');
  phone.allowConsoleError(/ERR_INCOMPLETE/);
  await phone.startAs('ayse');
  await phone.open('Kudos');
  await phone.see('0/3');
  for (const time of [1, 2, 3]) {
    await fillInKudos(phone, `Teşekkürler ${time}`);
    // After a lost response, the app checks whether the kudos have arrived, instead of sending them again.
    if (time === 2) await phone.control('dropResponse', { path: '/Kudos', method: 'POST' });
    await phone.press('sendKudos');
    await phone.press('Tamam');
    await phone.see(`${time}/3`);
  }
  // The fourth attempt of the day can be filled in, and is refused only when it is sent.
  await fillInKudos(phone, 'Bir daha');
  await phone.press('sendKudos');
  await phone.see('Günlük gönderme limitiniz dolmuştur.');

  // A second phone, signed in as the receiver, shows that the kudos have reached the other user.
  const other = await openPhone();
  await other.startAs('kemal');
  await other.see('Takdir edildin');
  await other.press('KAPAT');
  await other.open('Notifications');
  await other.see('Ayşe Yılmaz: Teşekkürler 3');
  await other.open('Kudos');
  await other.press('kudos_k2');
  await other.see('"Teşekkürler 3"', /^Ayşe Yılmaz tarafından Güler Yüz olarak/);
});

test('opens the menu of kudos titles while they are loading', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  // A minute outlasts the test's own steps, so the titles are still loading when the menu opens.
  // Clearing the delay below lets them arrive.
  await phone.control('delay', { path: '/Users/Current/Kudos?', ms: 60_000 });
  await phone.open('SendKudos');
  await phone.press('Takdir Başlığı Seçiniz');
  await phone.see('Yükleniyor');
  await phone.control('clear');
  await phone.press('primary_menu_k2');
  await phone.see('Takdir Başlığı: Güler Yüz');
});

test('offers the kudos titles of all pages', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  // Asks for two titles a page, so the menu has to gather several pages. The pattern requires a
  // question mark in the address, which is why the parameter can be added with an ampersand.
  await phone.page.route(/\/Users\/Current\/Kudos\?/, (route) =>
    route.continue({ url: `${route.request().url()}&pageSize=2` }),
  );
  await phone.open('SendKudos');
  await phone.press('Takdir Başlığı Seçiniz');
  await phone.see('primary_menu_k1', 'primary_menu_k4');
});

test('refetches kudos after a push message, and when a new month begins', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Kudos');
  await phone.press('kudos_k1');
  await phone.see('Genel');
  // The wait is set up before the press, because a request that is sent before anyone listens
  // would be missed.
  const isListed = phone.page.waitForRequest(/\/Users\/Kudos\/Last/);
  await phone.press('Genel');
  await isListed;
  // A push message may announce new kudos.
  const isRenewed = phone.page.waitForRequest(/\/Users\/Current\/Kudos\/Last/);
  await phone.call('brelliumPush', 'foreground', { title: 'Takdir edildin' });
  await isRenewed;
  await phone.press('KAPAT');
  const asked = phone.page.waitForRequest(/\/Kudos\/Performance/);
  // Both clocks move on by 31 days, which is 44,640 minutes for the app. No month is longer, so
  // the new date falls in another month on any day: from 1 January to 1 February, from 31 January
  // to early March.
  await backgroundApp(phone, () => phone.control('clock', { days: 31 }), 31 * 24 * 60);
  // Keeps the year and month of the time asked for, such as 2030-02 from 2030-02-01.
  const month = new URL((await asked).url()).searchParams.get('beginTime')?.slice(0, 7);
  expect(month).not.toBe(new Date().toISOString().slice(0, 7));
  // Without days, the shift ends, so that later tests don't run in the next month.
  await phone.control('clock');
});

test('counts kudos that were sent while the user went back', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('Kudos');
  await phone.see('0/3');
  await fillInKudos(phone, 'Teşekkürler');
  let release = () => {};
  // A promise runs its function at once, so release already holds the real resolve when the route
  // below is set up.
  const released = new Promise<void>((resolve) => (release = resolve));
  await phone.page.route('**/Kudos', async (route) => {
    // Only the POST waits. Other requests to the same address continue at once, and so the screen
    // can still load.
    if (route.request().method() === 'POST') await released;
    await route.continue();
  });
  const sent = phone.page.waitForRequest((request) => request.method() === 'POST' && request.url().endsWith('/Kudos'));
  await phone.press('sendKudos');
  // Makes sure that the request is under way before the user goes back.
  await sent;
  await phone.page.goBack();
  await phone.waitForRoute('Kudos');
  // The count must not rise before the server has answered. It becomes 1/3 only after the release.
  await phone.see('0/3');
  release();
  await phone.press('Tamam');
  await phone.see('1/3');
});

test('clears the form of kudos that were sent in the background, but no newer one', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  const hold = () => phone.control('delay', { path: '/Kudos', method: 'POST', ms: 60_000 });
  await fillInKudos(phone, 'Teşekkürler');
  await hold();
  await phone.find('sendKudos').click();
  await phone.open('Notifications');
  await phone.control('clear');
  await phone.press('Tamam');
  await phone.page.goBack();
  await phone.see('1/3');
  // The answer arrived while another screen was in front, and the form must be empty all the same.
  expect(await phone.find('Bir not bırak..').inputValue()).toBe('');

  await fillInKudos(phone, 'Bir daha');
  await hold();
  await phone.find('sendKudos').click();
  // This time the form is left and filled in anew before the answer to the older kudos arrives.
  // That answer must raise the count but leave the new note alone.
  await phone.page.goBack();
  await phone.waitUntilGone('sendKudos');
  await fillInKudos(phone, 'Harikasın');
  await phone.control('clear');
  await phone.press('Tamam');
  await phone.see('2/3');
  expect(await phone.find('Bir not bırak..').inputValue()).toBe('Harikasın');
});

test('sends kudos only to a selected colleague, and reports an unknown result', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  const sent: string[] = [];
  phone.page.on('request', (request) => request.method() === 'POST' && sent.push(new URL(request.url()).pathname));
  await fillInKudos(phone, 'Teşekkürler');
  // Typing another name must drop the earlier choice of Kemal. The press on sendKudos that follows
  // therefore has no colleague and must send nothing.
  await phone.type('Kullanıcı Ara', 'Selin');
  await phone.see('Selin Eren');
  await phone.press('sendKudos');
  await phone.page.getByRole('combobox', { name: 'Kullanıcı Ara' }).click();
  await phone.press('Selin Eren');
  phone.allowConsoleError(/500/);
  await phone.control('fail', { path: '/Kudos', method: 'POST' });
  await phone.press('sendKudos');
  await phone.see(/^İşlemin gerçekleşip gerçekleşmediği anlaşılamadı/, '0/3');
  // One entry proves two things: the press without a colleague sent nothing, and the failed
  // request wasn't repeated. Its path names u3, so it went to Selin and not to Kemal.
  expect(sent.filter((path) => path.endsWith('/Kudos'))).toEqual(['/Demo/api/Users/u3/Kudos']);
});
