import { expect, test } from 'vitest';
import { setupPhones } from './harness';
import { choosePhoto, photoWith } from './photo';

const openPhone = setupPhones();

test('A colleague is invited to a duel once, and a refusal says why, also to who has left their profile', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('UserProfile', { userUId: 'u2' });
  await phone.see('Kemal Sönmez', 'Bölge Müdürü', 'Rozetler');
  await phone.press('invite_to_duel');
  await phone.see('Düello isteği başarıyla gönderildi.');
  await phone.press('TAMAM');
  await phone.waitUntilGone('TAMAM');
  await phone.control('delay', { path: '/Duel/Requests', method: 'POST', ms: 60_000 });
  await phone.press('invite_to_duel');
  await phone.press('header_back');
  await phone.waitUntilGone('invite_to_duel');
  await phone.control('clear');
  await phone.see(/^Aktif bir düelloda olduğun/);
});

test('Nothing of one colleague shows in the profile of the next', async () => {
  const phone = await openPhone();
  // Otherwise the duel of the test above would interrupt this one.
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('UserProfile', { userUId: 'u2' });
  await phone.see('Kemal Sönmez');
  await phone.press('header_back');
  phone.allowConsoleError(/500/);
  await phone.control('fail', { path: '/Users/u3' });
  await phone.open('UserProfile', { userUId: 'u3' });
  await phone.see('TEKRAR DENE');
  expect(await phone.find('Kemal Sönmez').count()).toBe(0);
  await phone.press('try_again');
  await phone.see('Selin Eren');
});

test('Whoever changes their picture is seen with it everywhere, and can take it back', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('Profile');
  await phone.press('profile_picture');
  const changed = phone.page.waitForRequest(/Users\/Current\/Image\/p/);
  await choosePhoto(phone, 'profile_pick_photo');
  await changed;
  await phone.press('profile_picture');
  await phone.press('profile_delete_photo');
  await phone.see('Profil fotoğrafını silmek istediğine emin misin?');
  const removed = phone.page.waitForRequest(/Users\/Current\/Image\/null/);
  await phone.press('SİL');
  await removed;
  await phone.press('profile_picture');
  await phone.see('profile_pick_photo');
  await phone.waitUntilGone('profile_delete_photo');
});

test('A photo doesn’t tell colleagues where it was taken', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('Profile');
  const place = '41.0082 N 28.9784 E';
  const photo = await photoWith(phone, place);
  expect(photo.buffer.includes(place)).toBe(true);
  await phone.press('profile_picture');
  const shown = phone.page.waitForResponse(/\/uploads\//);
  await choosePhoto(phone, 'profile_pick_photo', photo);
  const seen = await (await shown).body();
  expect(seen.length).toBeGreaterThan(100);
  expect(seen.includes(place)).toBe(false);
});

test('A new picture arrives, although its owner has left the profile while it was sent', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('Profile');
  await phone.control('delay', { path: '/Upload', method: 'POST', ms: 60_000 });
  const changed = phone.page.waitForRequest(/Users\/Current\/Image\/p/);
  await phone.press('profile_picture');
  const sent = phone.page.waitForRequest(/api\/Upload/);
  await choosePhoto(phone, 'profile_pick_photo');
  await sent;
  await phone.page.goBack();
  await phone.waitForRoute('Index');
  await phone.control('clear');
  await changed;
});

test('Statistics that could not be loaded do not read as 0', async () => {
  const phone = await openPhone('Dunmar');
  await phone.startAs('ayse');
  phone.allowConsoleError(/500/);
  await phone.control('fail', { path: '/AnswerCount' });
  await phone.open('Profile');
  await phone.see('try_again', 'Toplam Başarı\nOranı');
  expect(await phone.find('%0').count()).toBe(0);
  await phone.press('try_again');
  await phone.waitUntilGone('try_again');
});

test('Applications that could not be loaded can be asked for again', async () => {
  const phone = await openPhone('Solvar');
  phone.allowConsoleError(/500/);
  await phone.control('fail', { path: '/Users/Current/Apps' });
  await phone.startAs('ayse');
  await phone.open('Profile');
  await phone.press('TEKRAR DENE');
  await phone.see('Solvar Enerji');
});

test("A link to a colleague's profile opens theirs", async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.call('brelliumOpen', 'Profile', { userUId: 'u2' });
  await phone.waitForRoute('UserProfile');
  await phone.see('Kemal Sönmez');
});

test('A manager finds the chosen member in their own profile, until they leave it', async () => {
  const phone = await openPhone();
  await phone.startAs('kemal');
  await phone.open('Profile');
  await phone.see('Kemal Sönmez', 'Uygulamalarım');
  await phone.press('header_back');
  await phone.press('MainMenuIcon');
  await phone.press('Ekip Modu');
  await phone.press('drawer_navigation_Profile');
  await phone.press('manager_select');
  await phone.press('Takım Ara');
  await phone.press('autocomplete_t1');
  await phone.press('team_user_u1');
  await phone.press('KAPAT');
  await phone.see('Ayşe Yılmaz');
  await phone.waitUntilGone('Uygulamalarım');
  await phone.press('manager_clear');
  await phone.see('Kemal Sönmez', 'Uygulamalarım');
});

test('Somebody compares themselves with a colleague, and with nobody else while that one loads', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('UserCompare');
  await phone.type('Arama', 'kemal');
  await phone.press('Kemal Sönmez');
  await phone.see('Bölge Müdürü', 'Kuzey');
  await phone.press('Rozetler');
  await phone.press('compare_change_user');
  await phone.see('Kullanıcı Ara', 'Ahmet Polat');
});

test('An administrator looks at the application as somebody else, and finds back', async () => {
  const phone = await openPhone();
  await phone.startAs('selin');
  await phone.open('AccessUser');
  await phone.type('Kullanıcı Ara', 'kemal');
  await phone.press('Kemal Sönmez');
  await phone.press('Evet');
  await phone.see('login_access_exit');
  await phone.open('Profile');
  await phone.see('Kemal Sönmez');
  // Switching to another app would end the impersonation, so the menu is hidden.
  await phone.settle();
  expect(await phone.find('Uygulamalarım').count()).toBe(0);
  await phone.press('login_access_exit');
  await phone.waitUntilGone('login_access_exit');
  await phone.open('Profile');
  await phone.see('Selin Eren');
});

test('Another application of the same person is entered after a question, and left again', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Profile');
  await phone.press('Brellium Demo');
  await phone.press('primary_menu_1002');
  await phone.press('Hayır');
  await phone.see('Brellium Demo');
  await phone.press('Brellium Demo');
  await phone.press('primary_menu_1002');
  await phone.press('Evet');
  await phone.waitForRoute('Index');
  await phone.open('Profile');
  await phone.press('Brellium Saha');
  await phone.press('primary_menu_1001');
  await phone.press('Evet');
  await phone.waitForRoute('Index');
  await phone.open('Profile');
  await phone.see('Brellium Demo');
});

test('A payment card is saved once it is complete', async () => {
  const phone = await openPhone('Zarel');
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('Profile');
  await phone.press('fundrix_card');
  await phone.type('phone_number', '+90 555 000 11 22');
  await phone.type('card_number', '1234567812345678');
  await phone.type('barcod_number', '123 456 789 0123');
  await phone.press('Kaydet');
  await phone.press('Evet');
  await phone.see('Son kullanma tarihi zorunlu alandır. Lütfen tekrar deneyiniz.');
  await phone.press('Tamam');
  await phone.type('expiration_date', '2712');
  const saved = phone.page.waitForRequest((request) => request.method() === 'POST' && /Fundrix/.test(request.url()));
  await phone.press('Kaydet');
  await phone.press('Evet');
  expect((await saved).postDataJSON()).toEqual({
    MsisdnNumber: '5550001122',
    CardNumber: '1234567812345678',
    BarcodeNumber: '1234567890123',
    ExpireNumber: '2712',
    PersonFullName: 'Ayşe Yılmaz',
    Status: 'APV',
  });
  await phone.see('Fundrix bilgilerin başarıyla güncellendi.');
  await phone.press('Tamam');

  // The user is told to try again, not to check whether the card was saved.
  phone.allowConsoleError(/500/);
  await phone.control('fail', { path: '/Fundrix', method: 'POST' });
  await phone.press('fundrix_card');
  await phone.type('phone_number', '5550009999');
  await phone.press('Kaydet');
  await phone.press('Evet');
  await phone.see(/lütfen tekrar deneyin/);
  await phone.press('Tamam');

  // A card that fails to load must not look like a missing one.
  await phone.control('fail', { path: '/Fundrix', method: 'GET' });
  await phone.start();
  await phone.page.waitForURL(/AppSelect/);
  await phone.open('Profile');
  await phone.press('fundrix_card');
  await phone.press('try_again');
  await phone.see('phone_number');
  expect(await phone.find('phone_number').inputValue()).toBe('555 000 1122');
});
