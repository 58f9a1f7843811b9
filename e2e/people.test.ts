/*
 * Drives the app through its profile screens: duels, photos, statistics, comparison,
 * impersonation, switching apps and the payment card. Each test opens a phone, signs in as a user
 * and then acts by test id or visible text. `phone.control` makes the server delay or fail chosen
 * requests, which is how the tests reach states that otherwise pass too quickly. What a test
 * changes on the server can outlive it, so those that need a known state send `reset` before
 * signing in.
 */
import { expect, test } from 'vitest';
import { setupPhones } from './harness';
import { choosePhoto, photoTakenAt } from './photo';

const openPhone = setupPhones();

test('invites a colleague to a duel, and explains a refusal even after the user has left', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('UserProfile', { userUId: 'u2' });
  await phone.see('Kemal Sönmez', 'Bölge Müdürü', 'Rozetler');
  await phone.press('invite_to_duel');
  await phone.see('Düello isteği başarıyla gönderildi.');
  await phone.press('TAMAM');
  await phone.waitUntilGone('TAMAM');
  // The second request is held until `clear`, so that its refusal can't arrive before the user has
  // left the profile.
  await phone.control('delay', { path: '/Duel/Requests', method: 'POST', ms: 60_000 });
  await phone.press('invite_to_duel');
  await phone.press('header_back');
  await phone.waitUntilGone('invite_to_duel');
  await phone.control('clear');
  // The first invitation succeeded, so the server answers the second one with the message about an
  // active duel.
  await phone.see(/^Aktif bir düelloda olduğun/);
});

test('shows nothing of the last colleague when the next profile fails to load', async () => {
  const phone = await openPhone();
  // Otherwise the duel of the test above would interrupt this one.
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('UserProfile', { userUId: 'u2' });
  await phone.see('Kemal Sönmez');
  await phone.press('header_back');
  // The expected error must be allowed before the request that causes it.
  phone.allowConsoleError(/500/);
  await phone.control('fail', { path: '/Users/u3' });
  await phone.open('UserProfile', { userUId: 'u3' });
  await phone.see('TEKRAR DENE');
  // `count` doesn't wait. It is read once the retry button is there, when the failed profile has
  // taken its final form.
  expect(await phone.find('Kemal Sönmez').count()).toBe(0);
  await phone.press('try_again');
  await phone.see('Selin Eren');
});

test('changes and deletes the profile photo', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('Profile');
  await phone.press('profile_picture');
  // The wait starts before the photo is chosen, because a request that was sent earlier would be
  // missed.
  const changed = phone.page.waitForRequest(/Users\/Current\/Image\/p/);
  await choosePhoto(phone, 'profile_pick_photo');
  await changed;
  await phone.press('profile_picture');
  await phone.press('profile_delete_photo');
  await phone.see('Profil fotoğrafını silmek istediğine emin misin?');
  // A deletion is sent as a change of the image to `null`, which the pattern for a new photo
  // doesn't match.
  const removed = phone.page.waitForRequest(/Users\/Current\/Image\/null/);
  await phone.press('SİL');
  await removed;
  await phone.press('profile_picture');
  await phone.see('profile_pick_photo');
  // Without a photo, the menu still offers to pick one but no longer to delete one.
  await phone.waitUntilGone('profile_delete_photo');
});

test('removes the location from uploaded photos', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('Profile');
  const place = '41.0082 N 28.9784 E';
  const photo = await photoTakenAt(phone, place);
  // Proves that the photo contains the place to begin with. Otherwise the last check would pass
  // for any photo.
  expect(photo.buffer.includes(place)).toBe(true);
  await phone.press('profile_picture');
  const shown = phone.page.waitForResponse(/\/uploads\//);
  await choosePhoto(phone, 'profile_pick_photo', photo);
  const seen = await (await shown).body();
  // An empty body wouldn't contain the place either, so the size is checked first.
  expect(seen.length).toBeGreaterThan(100);
  expect(seen.includes(place)).toBe(false);
});

test('saves a new photo even if the user leaves during the upload', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('Profile');
  await phone.control('delay', { path: '/Upload', method: 'POST', ms: 60_000 });
  const changed = phone.page.waitForRequest(/Users\/Current\/Image\/p/);
  await phone.press('profile_picture');
  const sent = phone.page.waitForRequest(/api\/Upload/);
  await choosePhoto(phone, 'profile_pick_photo');
  // The user may leave only once the upload is under way. Going back earlier would test a photo
  // that was never sent.
  await sent;
  await phone.page.goBack();
  await phone.waitForRoute('Index');
  await phone.control('clear');
  // The profile is changed by a second request, which follows the upload and here has to be sent
  // after the screen was closed.
  await changed;
});

test("doesn't show statistics as 0 when they fail to load", async () => {
  const phone = await openPhone('Dunmar');
  await phone.startAs('ayse');
  phone.allowConsoleError(/500/);
  await phone.control('fail', { path: '/AnswerCount' });
  await phone.open('Profile');
  await phone.see('try_again', 'Toplam Başarı\nOranı');
  // The percent sign comes first in Turkish, so a wrong zero would appear as '%0'.
  expect(await phone.find('%0').count()).toBe(0);
  await phone.press('try_again');
  await phone.waitUntilGone('try_again');
});

test("offers a retry when the user's apps fail to load", async () => {
  const phone = await openPhone('Solvar');
  phone.allowConsoleError(/500/);
  // Set before the sign-in, so that it also catches a request for the apps that is sent before the
  // profile opens.
  await phone.control('fail', { path: '/Users/Current/Apps' });
  await phone.startAs('ayse');
  await phone.open('Profile');
  await phone.press('TEKRAR DENE');
  await phone.see('Solvar Enerji');
});

test("opens a colleague's profile from a link", async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.call('brelliumOpen', 'Profile', { userUId: 'u2' });
  // The link asks for Profile, but with the id of another user it has to lead to UserProfile.
  await phone.waitForRoute('UserProfile');
  await phone.see('Kemal Sönmez');
});

test('shows the selected member on the profile screen until the selection is cleared', async () => {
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
  // The user's own apps don't belong to the selected member, so their menu disappears until the
  // selection is cleared.
  await phone.waitUntilGone('Uygulamalarım');
  await phone.press('manager_clear');
  await phone.see('Kemal Sönmez', 'Uygulamalarım');
});

test('compares the user with a colleague, who can be changed', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('UserCompare');
  await phone.type('Arama', 'kemal');
  await phone.press('Kemal Sönmez');
  await phone.see('Bölge Müdürü', 'Kuzey');
  await phone.press('Rozetler');
  await phone.press('compare_change_user');
  // Changing the colleague leads back to the search, which must offer others than the one found by
  // 'kemal'.
  await phone.see('Kullanıcı Ara', 'Ahmet Polat');
});

test('lets an administrator impersonate a user, and return', async () => {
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

test("switches between the user's apps after a confirmation", async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Profile');
  await phone.press('Brellium Demo');
  await phone.press('primary_menu_1002');
  // A refusal must leave the current app selected, which the next line checks.
  await phone.press('Hayır');
  await phone.see('Brellium Demo');
  await phone.press('Brellium Demo');
  await phone.press('primary_menu_1002');
  await phone.press('Evet');
  // Switching apps ends on the start screen, so the profile has to be opened again to see the
  // result.
  await phone.waitForRoute('Index');
  await phone.open('Profile');
  await phone.press('Brellium Saha');
  await phone.press('primary_menu_1001');
  await phone.press('Evet');
  await phone.waitForRoute('Index');
  await phone.open('Profile');
  await phone.see('Brellium Demo');
});

test('saves a payment card once it is complete', async () => {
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
  // The card isn't sent while the expiry date is missing. The other fields keep their values, so
  // only the date is added below.
  await phone.see('Son kullanma tarihi zorunlu alandır. Lütfen tekrar deneyiniz.');
  await phone.press('Tamam');
  await phone.type('expiration_date', '2712');
  // The card is also loaded from this path, so the method has to be compared as well.
  const saved = phone.page.waitForRequest((request) => request.method() === 'POST' && /Fundrix/.test(request.url()));
  await phone.press('Kaydet');
  await phone.press('Evet');
  // The input is normalised before it is sent: '+90 555 000 11 22' loses its country code and
  // spaces, and the barcode loses its spaces.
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
  // Starting again makes the app load the card anew, this time with a failure.
  await phone.start();
  await phone.page.waitForURL(/AppSelect/);
  await phone.open('Profile');
  await phone.press('fundrix_card');
  await phone.press('try_again');
  await phone.see('phone_number');
  // This is the number of the first save, grouped for display. The 5550009999 of the failed save
  // must not have been kept.
  expect(await phone.find('phone_number').inputValue()).toBe('555 000 1122');
});
