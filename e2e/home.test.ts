/*
 * Checks the home screen in several themes: what it announces, which figures and ranks it shows,
 * and how it recovers when a part fails to load. Tests often hold a response back with `delay`,
 * look at the screen in between, and release it with `clear`. Since `count` and `isEnabled` don't
 * wait, checks that something is absent come after another element has appeared or the phone has
 * settled. Several tests change data behind the app's back and then return to the screen, which
 * must fetch again only where that is needed.
 */
import { expect, test } from 'vitest';
import { setupPhones } from './harness';
import { choosePhoto } from './photo';
import { backgroundApp } from './backgroundApp';
import type { Phone } from './Phone';

const openPhone = setupPhones();

test('shows a new notification once, and a dot on the bell until it is read', async () => {
  const phone = await openPhone();
  await phone.control('sendMessage', { name: 'Yeni yarışma', link: 'brellium://duels' });
  await phone.startAs('ayse');
  await phone.see('Yeni yarışma');
  // The user closes the dialog before the data of the linked screen arrives.
  await phone.control('delay', { path: '/Duel/Requests', ms: 60_000, times: 9 });
  await phone.press('Detay');
  await phone.press('KAPAT');
  await phone.waitUntilGone('Yeni yarışma');
  // The late response has to be awaited from before its release. It arrives after the dialog was
  // closed and must not bring it back or open the linked screen.
  const isLate = phone.page.waitForResponse(/\/Duel\/Requests/);
  await phone.control('clear');
  await isLate;

  await phone.see('unread_notifications');
  await phone.open('Missions');
  await phone.press('Ana Sayfa');
  // The label of the bell includes the mark for new notifications. Opening the list counts as
  // reading, so the dot is gone afterwards.
  await phone.press('Bildirimler, Yeni');
  await phone.see('Yeni yarışma');
  await phone.page.goBack();
  await phone.see('Aylık Adet');
  await phone.waitUntilGone('unread_notifications');
});

test('opens the announcements from a new one, in place of the mottos', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.see('mottoPm.Slider');
  await phone.control('sendMessage', { kind: 'announcement', name: 'Yaz partisi', text: 'Cuma akşamı bahçede.' });
  await phone.open('Missions');
  await phone.press('Ana Sayfa');
  await phone.see('Yaz partisi');
  // Being visible isn't enough for the arrow, as something could lie over it. The topmost element
  // at its centre must be the arrow or a part of it: with left 300 and width 24, the point is at
  // 312.
  const isArrowInFront = await phone
    .find('go_to_announcements')
    .locator('svg')
    .evaluate((arrow) => {
      const { left, top, width, height } = arrow.getBoundingClientRect();
      return arrow.contains(document.elementFromPoint(left + width / 2, top + height / 2));
    });
  expect(isArrowInFront).toBe(true);
  await phone.press('go_to_announcements');
  await phone.see('announcement_story_0');
  await phone.waitUntilGone('mottoPm.Slider');
  await phone.press('announcement_story_0');
  await phone.see('Cuma akşamı bahçede.');
  await phone.press('Kapat');
  await phone.press('MainToolBar_0');
  await phone.see('mottoPm.Slider');
});

test('shows current figures and new notifications when the user returns to the app', async () => {
  const phone = await openPhone('Solvar');
  await phone.startAs('ayse');
  await phone.see('77');
  await backgroundApp(phone, async () => {
    // The sale happens while the app is in the background. Seven more units turn the 77 into 84
    // once the user is back.
    await phone.control('sell', { user: 'ayse', count: 7 });
    await phone.control('sendMessage', { name: 'Yeni yarışma' });
  });
  await phone.see('Yeni yarışma', '84');
});

test('keeps the home screen as it was while it refetches', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.see('Şu an 5. sıradasın', 'Bronz Rozet');
  await phone.press('Görevlerim');
  await phone.waitForRoute('Missions');
  // The first loads must be finished before the delay begins, or they would be held back as well
  // and there would be nothing to keep.
  await phone.settle();
  // Responses are now held for longer than the test needs. What the home screen shows from here on
  // must be what it already had.
  await phone.control('delay', { path: '/api/', ms: 120_000, times: 99 });
  await phone.press('Ana Sayfa');
  await phone.see('Şu an 5. sıradasın', 'Bronz Rozet');
  await phone.press('MainToolBar_1');
  await phone.see('announcement_story_0');
  await phone.control('clear');
});

test('announces the best of the new month on a home screen that stays open', async () => {
  const phone = await openPhone('TuvWendax');
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.press('tour_close');
  await phone.page.reload();
  await phone.press('Hemen Başla');
  // The title names the month. It is kept to compare it with the title after the clock has moved.
  const former = await phone.find(/ Ayı Enleri$/).textContent();
  await phone.press('Tamam');
  await phone.press('best_close');
  // No month has more than 31 days, so this always leads into another one: 1 January becomes 1
  // February. The page isn't reloaded, so the app has to notice the change when it returns.
  await backgroundApp(phone, () => phone.control('clock', { days: 31 }));
  await phone.see('Ayın Enleri Belli Oldu!');
  await phone.press('dialog_close');
  await phone.press('best_of_month');
  await phone.see(/ Ayı Enleri$/);
  expect(await phone.find(/ Ayı Enleri$/).textContent()).not.toBe(former);
});

test('announces the best of the month on no other screen than home', async () => {
  const phone = await openPhone('TuvWendax');
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.press('tour_close');
  // The app starts anew on this screen, where the announcement would be due. It has to wait until
  // the user is back on the home screen.
  await phone.open('Badges');
  await phone.page.reload();
  await phone.waitForRoute('Badges');
  await phone.settle();
  await phone.page.goBack();
  await phone.waitForRoute('Index');
  await phone.press('Hemen Başla');
  await phone.see(/ Ayı Enleri$/);
});

test('shows an error where data is missing, and reloads everything with one press', async () => {
  const phone = await openPhone('Solvar');
  await phone.control('reset');
  phone.allowConsoleError(/500/);
  // The missions and the last badge fail, while the rest of the screen must still appear. A single
  // press then has to load the failed parts together.
  await phone.control('fail', { path: '/Missions/Param/HomeMission' });
  await phone.control('fail', { path: '/Missions/MultipleParams/HomeMissions' });
  await phone.control('fail', { path: '/Badges/Last' });
  await phone.startAs('ayse');
  await phone.see('mottoPm.Slider', 'Son Rozetlerim');
  await phone.press('TEKRAR DENE');
  await phone.see('Aylık Adet Hedefi', '5. sıradasın', '80 adet', 'Bronz Rozet');

  await phone.control('delay', { path: '/Badges/Last', ms: 60_000 });
  await phone.page.reload();
  // The rank shows that the screen has loaded apart from the badges. While those are pending, the
  // app must not claim that the user has none.
  await phone.see('5. sıradasın');
  expect(await phone.find(/^Henüz bir rozete/).count()).toBe(0);
  await phone.control('clear');
  await phone.see('Bronz Rozet');
});

test('shows no error to a user without missions', async () => {
  const phone = await openPhone('Solvar');
  // For this user, the server answers 404 where there are no missions. That is a normal state and
  // must not lead to an offer to try again.
  phone.allowConsoleError(/status of 404/);
  await phone.startAs('can');
  await phone.see('Hazır Ol!', /^Henüz bir rozete/);
  expect(await phone.find('TEKRAR DENE').count()).toBe(0);
});

test('offers a retry when a rank fails to load', async () => {
  const phone = await openPhone();
  phone.allowConsoleError(/500/);
  await phone.control('fail', { path: '/NodeLeaderboard' });
  await phone.startAs('ayse');
  await phone.see('Aylık Adet', 'Ayşe Yılmaz', 'try_again');
  // Without a ranking, the card must show no rank at all, while the mission and the user's name
  // remain.
  expect(await phone.find(/sıradasın/).count()).toBe(0);
  await phone.press('try_again');
  await phone.see('Şu an 5. sıradasın');
});

test('offers a retry beside the missions when the evaluations fail to load', async () => {
  const phone = await openPhone();
  phone.allowConsoleError(/500/);
  await phone.control('fail', { path: '/Evaluations/Performance' });
  await phone.startAs('ayse');
  await phone.see('Aylık Adet');
  await phone.press('TEKRAR DENE');
  await phone.see('Müşteri Memnuniyeti');
});

test('offers a retry when the periods of figures fail to load', async () => {
  const phone = await openPhone('DunmarIfa');
  phone.allowConsoleError(/500/);
  // Several failures are prepared, so that the error stays until `clear`. The retry can only
  // succeed after that.
  await phone.control('fail', { path: '/PeriodDefinitions/Param/ActivityPeriod', times: 9 });
  await phone.startAs('ayse');
  await phone.see('TRY AGAIN');
  await phone.control('clear');
  await phone.press('TRY AGAIN');
  await phone.waitUntilGone('TRY AGAIN');
  // The dates of its month are below the figure.
  await phone.see(/^1 \w+ \d{4} - /);
});

test('asks for one consent after another, and only requires the policy', async () => {
  const phone = await openPhone('TuvWendax');
  phone.allowConsoleError(/status of 500|ERR_INCOMPLETE/);
  await phone.control('removeConsents', { user: 'ayse' });
  await phone.control('fail', { path: '-policy-1.html' });
  await phone.startAs('ayse');
  // Users can't accept a policy that they haven't seen.
  await phone.see('try_again');
  expect(await phone.find('dialog_positive_button').isEnabled()).toBe(false);
  await phone.press('try_again');
  await phone.see(/kişisel/i);
  // Saving the consent fails once. The policy has to stay on the screen so that the user can
  // accept it again.
  await phone.control('fail', { path: '/FieldValue' });
  await phone.press('Onaylıyorum');
  await phone.see(/^Beklenmedik bir durum oluştu/, /kişisel/i);
  await phone.press('Onaylıyorum');
  await phone.see(/SMS ve e-posta/);
  // Refusing this consent leads on to the next one, because it isn't required.
  await phone.press('İptal');
  await phone.see(/Drovel Post/);
  await phone.press('Onaylıyorum');
  // The refusal only takes effect at the next start, so the app asks once more.
  await phone.see(/SMS ve e-posta/);
  // The server may have saved a consent whose response was lost. Refusing it afterwards must withdraw it.
  await phone.control('dropResponse', { path: '/FieldValue' });
  await phone.press('Onaylıyorum');
  await phone.see(/^Beklenmedik bir durum oluştu/);
  // The wait looks into the body of the request, since consents are saved through the same path.
  // It is set up before the press that sends the refusal.
  const takenBack = phone.page.waitForRequest((request) => !!request.postData()?.includes('"IYSConfirm","Value":"0"'));
  await phone.press('İptal');
  await takenBack;
  await phone.waitUntilGone('Onaylıyorum');
  await phone.see('Vevu-d Uved');
});

test("doesn't ask for an accepted policy again when the home screen reloads", async () => {
  const phone = await openPhone('TuvWendax');
  await phone.control('reset');
  // The first response with the user's consents may be late.
  await phone.control('delay', { path: 'expand=FieldValues', ms: 60_000 });
  await phone.startAs('ayse');
  await phone.open('Profile');
  await phone.press('profile_picture');
  const changed = phone.page.waitForResponse(/Users\/Current\/Image\/p/);
  await choosePhoto(phone, 'profile_pick_photo');
  await changed;
  // The wait and the press start together, so that the response to the reload can't slip through.
  // The check of its status makes sure that the home screen really got new data.
  const [answer] = await Promise.all([
    phone.page.waitForResponse(/Users\/Current\?expand=GRP/),
    phone.press('Ana Sayfa'),
  ]);
  expect(answer.status()).toBe(200);
  await phone.control('clear');
  await phone.settle();
  expect(await phone.find('Onaylıyorum').count()).toBe(0);
});

test('loads more news at the end of the trade fair home screen', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  await phone.see('Monthly Units Target', 'Sales Points');
  // The mouse has to be over the content, or the wheel would scroll nothing.
  await phone.find('Monthly Units Target').hover();
  await expect
    .poll(async () => {
      await phone.page.mouse.wheel(0, 2000);
      return phone.find(/^2 months ago$/).count();
    })
    .toBeGreaterThan(0);
});

test('shows no figures before the missions above them have loaded', async () => {
  const phone = await openPhone();
  await phone.control('delay', { path: '/Missions/Param/HomeMission', ms: 60_000 });
  await phone.startAs('ayse');
  // The badge proves that other parts have loaded, so the figures are missing because of the
  // missions and not because the screen is still empty.
  await phone.see('Bronz Rozet');
  expect(await phone.find('Performans Göstergeleri').count()).toBe(0);
  await phone.control('clear');
  await phone.see('Aylık Adet');
});

test('keeps the ranking of the selected target after a visit to another tab', async () => {
  const phone = await openPhone('Orvik');
  await phone.startAs('ayse');
  const rank = async () => (await phone.find(/^Şu an \d+\. sıradasın/).textContent()) ?? '';
  await phone.see(/^Şu an \d+\. sıradasın/);
  const first = await rank();
  await phone.swipe('left', /^Şu an \d+\. sıradasın/);
  await phone.see('Yenileme Hedefi');
  // The rank follows the swipe with a delay, so the test polls until the text differs from that of
  // the first target.
  await expect.poll(rank).not.toBe(first);
  const turned = await rank();
  await phone.press('Görevlerim');
  await phone.waitForRoute('Missions');
  await phone.press('Ana Sayfa');
  await phone.settle();
  // The same text as before the visit means that the second target is still selected.
  expect(await rank()).toBe(turned);
});

/** Returns a list that grows with each request for a ranking. */
function recordRankings(phone: Phone): string[] {
  const rankings: string[] = [];
  phone.page.on('request', (request) => {
    const [path = ''] = request.url().split('?');
    if (path.endsWith('Leaderboard')) rankings.push(request.url());
  });
  return rankings;
}

test.each(['Demo', 'Dunmar', 'DunmarIfa'])(
  'loads the rankings of the home screen again only when they are stale: %s',
  async (theme) => {
    const phone = await openPhone(theme);
    const rankings = recordRankings(phone);
    await phone.startAs('ayse');
    await phone.settle();
    // `splice(0)` returns the recorded requests and empties the list for the next phase. They are
    // sorted because requests that run at the same time have no fixed order.
    const shown = rankings.splice(0).sort();
    expect(shown).not.toEqual([]);
    await phone.open('Settings');
    await phone.settle();
    await phone.page.goBack();
    await phone.settle();
    // A short visit to another screen doesn't make the rankings stale, so nothing may be
    // requested.
    expect(rankings).toEqual([]);
    await backgroundApp(phone, () => phone.control('sell', { user: 'ayse' }));
    await phone.settle();
    // After a sale and a stay in the background, the same rankings must be requested again, each
    // as often as at the start.
    expect(rankings.sort()).toEqual(shown);
  },
);

test('shows the new rank after a sale that was recorded elsewhere, even if it fails to load at first', async () => {
  const phone = await openPhone('Velmora');
  phone.allowConsoleError(/500/);
  await phone.startAs('ayse');
  await phone.see('9. sıradasın');
  await phone.open('Settings');
  // Thirty units take Ayşe from the ninth to the first place, and her app isn't told about the
  // sale.
  await phone.control('sell', { user: 'ayse', activity: 'a1', count: 30 });
  await phone.control('fail', { path: '/NodeLeaderboard' });
  const failed = phone.page.waitForResponse(/NodeLeaderboard/);
  await phone.page.goBack();
  await failed;
  // The first return met the failure. Leaving and returning once more has to trigger another
  // attempt, so the old rank must not count as current.
  await phone.open('Settings');
  await phone.page.goBack();
  await phone.see('1. sıradasın');
});

test('keeps the ranks of missions while another mission fails', async () => {
  const phone = await openPhone('Dunmar');
  phone.allowConsoleError(/500/);
  // This mission keeps failing for the whole test. Its retries must not cause the rankings of the
  // other missions to be loaded again.
  await phone.control('fail', { path: '/Missions/Param/HomeMission', times: 99 });
  const rankings = recordRankings(phone);
  await phone.startAs('ayse');
  await phone.see(/^\d+\. sıradasın/);
  await phone.settle();
  expect(rankings.splice(0)).not.toEqual([]);
  await phone.open('Settings');
  await phone.settle();
  await phone.page.goBack();
  await phone.settle();
  expect(rankings).toEqual([]);
});
