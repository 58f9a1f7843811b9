/*
 * Checks what a manager in team mode sees after selecting a team or one of its members, and that
 * the manager's own data don't appear under another name. Tests begin with startInTeamMode, which
 * signs in as Kemal, or do the same steps themselves, and then choose with select or
 * selectAndClose. Many first wait for something of the manager's, select, and then wait until it
 * is gone, because a check for absence alone would also pass before the screen has loaded. Waits
 * for requests are set up before the action that causes them.
 */
import { expect, test } from 'vitest';
import { setupPhones } from './harness';
import { backgroundApp } from './backgroundApp';
import { missionIdOf } from './missionIdOf';
import type { Phone } from './Phone';

const openPhone = setupPhones();

/**
 * Leaves the selection open, because some screens close it by themselves once a member is chosen.
 * Without a member, the whole team stays selected.
 */
async function select(phone: Phone, team: string, member?: string): Promise<void> {
  await phone.press('manager_select');
  await phone.press('Takım Ara');
  await phone.press(`autocomplete_${team}`);
  if (member) await phone.press(`team_user_${member}`);
}

async function selectAndClose(phone: Phone, team: string, member?: string): Promise<void> {
  await select(phone, team, member);
  await phone.press('KAPAT');
  // Waits until the dialog has gone, so that it can't cover what the test presses next.
  await phone.waitUntilGone('KAPAT');
}

async function startInTeamMode(theme: string): Promise<Phone> {
  const phone = await openPhone(theme);
  await phone.control('language', { lang: 'tr' });
  await phone.startAs('kemal');
  await phone.press('MainMenuIcon');
  await phone.press('Ekip Modu');
  // Themes whose names start with Dunmar, which includes DunmarIfa, leave the menu through its
  // home entry, the others through its close button.
  await phone.press(theme.startsWith('Dunmar') ? 'Ana Sayfa' : 'drawer_navigation_close');
  return phone;
}

test("asks for a member on screens that can't show a team", async () => {
  const phone = await startInTeamMode('Dunmar');
  await selectAndClose(phone, 't1');
  await phone.see('Son Rozetler');
  // Kuzey is the name of the team t1, shown where a user's own name stands otherwise.
  expect(await phone.page.getByTestId('index_user_Name').innerText()).toBe('Kuzey');
  for (const page of ['Profile', 'Badges', 'Goods', 'TransactionDetail', 'MonthlyPerformance', 'GradingPerformance']) {
    await phone.open(page);
    await phone.see('Kullanıcı Seçimi Yapın', 'Kuzey');
    // The screen itself offers the selection, without a dialog above it.
    expect(await phone.find('KAPAT').count()).toBe(0);
    expect(await phone.find('Kemal Sönmez').count()).toBe(0);
    await phone.press('header_back');
    // The other screens keep the team, so the next round can go on with it. After this one, it has
    // to be selected again for GradingPerformance.
    if (page !== 'MonthlyPerformance') continue;
    // Leaving this screen clears the selection.
    await phone.waitForRoute('Index');
    await selectAndClose(phone, 't1');
  }
});

test("shows a member's profile without the manager's data", async () => {
  const phone = await startInTeamMode('Dunmar');
  await phone.open('Profile');
  await phone.see('Kemal Sönmez', 'Seviyem', 'İstatistikler');
  await selectAndClose(phone, 't1', 'u1');
  await phone.see('Ayşe Yılmaz', 'Puanlar');
  // The member's name and points can appear while parts of the manager's profile are still there,
  // so the test waits for the level to go.
  await phone.waitUntilGone('Seviyem');
  await phone.press('manager_clear');
  await phone.see('Kemal Sönmez', 'Seviyem');
});

test('keeps the selected member in the title when the user returns to the app', async () => {
  const phone = await startInTeamMode('Demo');
  await phone.press('Görevlerim');
  await selectAndClose(phone, 't1', 'u1');
  await phone.see('Ayşe Yılmaz Görevleri');
  const again = phone.page.waitForResponse(/MissionGroups/);
  await backgroundApp(phone, async () => undefined);
  // The title was right before the refetch too. Only after the response does the check show that
  // new data haven't replaced it by the manager's title.
  await again;
  await phone.see('Ayşe Yılmaz Görevleri');
  await phone.press('manager_clear');
  await phone.see('Görevlerim');
});

test("opens the manager's own profile and badges while a member is selected", async () => {
  const phone = await startInTeamMode('Demo');
  await selectAndClose(phone, 't1', 'u1');
  // Make Kemal one of the best, so that his row is visible without scrolling.
  await phone.control('sell', { user: 'kemal', activity: 'a6', count: 700 });
  await phone.open('EvoTrend', { activityUId: 'a6', activityName: 'Mağaza Ziyareti' });
  await phone.press('Liderlik Tablosu');
  await phone.press('Kemal Sönmez');
  await phone.press('Profili Ziyaret Et');
  await phone.waitForRoute('UserProfile');
  await phone.see('Kemal Sönmez', 'Rozetler');
  // The count below doesn't wait. Without this pause, a button that appears with a late response
  // would be missed.
  await phone.page.waitForLoadState('networkidle');
  // This is Kemal's own profile, and nobody can invite himself to a duel.
  expect(await phone.find('invite_to_duel').count()).toBe(0);

  await phone.open('UserCompare', { PartyUId: 'u4' });
  await phone.press('Rozetler');
  // Kemal is u2, while the selected member is u1. The request must name u2 for the badges to be
  // his own.
  const badges = phone.page.waitForResponse(/\/Users\/u2\/Badges/);
  await phone.press('Tümü, Kemal Sönmez');
  await badges;
  // Takes back the 700 sales, which would change the rankings that later tests see.
  await phone.control('reset');
});

test('hides the button for declaring sales while a member is selected', async () => {
  const phone = await startInTeamMode('DunmarIfa');
  await phone.see('declare');
  await selectAndClose(phone, 't1', 'u1');
  await phone.waitUntilGone('declare');
  await phone.press('manager_clear');
  await phone.see('declare');
});

test("shows the selected member in the drawer without the manager's level", async () => {
  const phone = await startInTeamMode('Velmora');
  await phone.press('MainMenuIcon');
  // Limits the search to the menu, since the same names may stand on the screen behind it.
  const menu = phone.page.getByRole('navigation', { name: 'Menü' });
  await menu.getByText('Kemal Sönmez').waitFor();
  await menu.getByText('Bronz').waitFor();
  await phone.press('drawer_navigation_close');
  await selectAndClose(phone, 't1', 'u1');
  await phone.press('MainMenuIcon');
  await menu.getByText('Ayşe Yılmaz').waitFor();
  // Checked after the member's name has appeared, when the menu has changed from the manager to
  // the member.
  expect(await menu.getByText('Bronz').count()).toBe(0);
});

test("hides the manager's daily figures while a member is selected", async () => {
  const phone = await startInTeamMode('Velmora');
  await phone.see('Rekor Gün Sayısı');
  await selectAndClose(phone, 't1', 'u1');
  await phone.waitUntilGone('Rekor Gün Sayısı');
});

test("doesn't link from a member's goods to those of the manager", async () => {
  const phone = await startInTeamMode('Velmora');
  await phone.open('Profile');
  await phone.see('Tümü, Ürünlerim');
  await selectAndClose(phone, 't1', 'u1');
  // The link to the badges shows that the member's sections have been drawn, so the missing link
  // to the goods below isn't just late.
  await phone.see('Ürünler', 'Tümü, Rozetler');
  expect(await phone.find('Tümü, Ürünler').count()).toBe(0);
});

test("opens the manager's own purchases from the market while a member is selected", async () => {
  const phone = await startInTeamMode('Hollisbrand');
  await selectAndClose(phone, 't1', 'u1');
  await phone.open('ExternalMarket');
  await phone.press('Satın Aldıklarım');
  await phone.page.getByText('Satın Aldıklarım', { exact: true }).click();
  await phone.see('Ürünlerim');
  await phone.waitUntilGone('Ayşe Yılmaz');
});

test("shows a manager's own data when they open a notification while a member is selected", async () => {
  const phone = await startInTeamMode('Demo');
  const link = `brellium://missiondetail/${missionIdOf('Takımlar Yarışıyor')}/Yarış`;
  // Performs a press and expects a request for a mission under Users/Current, which means the
  // manager and not the selected u1. It returns to the home screen, so that the next part can
  // select the member again.
  const openOwnMission = async (press: () => Promise<unknown>) => {
    const ownMission = phone.page.waitForRequest(/\/Users\/Current\/Missions\/\d+\?/);
    await press();
    await ownMission;
    await phone.open('Index');
  };
  // The member is selected anew before each of the three ways in: a push message, an entry in the
  // list of notifications and an announcement.
  await selectAndClose(phone, 't1', 'u1');
  await openOwnMission(() => phone.call('brelliumPush', 'opened', { title: 'Yeni görev', url: link }));

  await selectAndClose(phone, 't1', 'u1');
  await phone.control('sendMessage', { user: 'kemal', name: 'Yeni görev', link });
  await phone.open('Notifications');
  await openOwnMission(() => phone.press('Yeni görev'));

  await selectAndClose(phone, 't1', 'u1');
  await phone.control('sendMessage', { kind: 'announcement', user: 'kemal', name: 'Yaz partisi' });
  await phone.open('Help');
  await phone.page.goBack();
  await phone.press('go_to_announcements');
  await phone.see('Yaz partisi');
  // Opening the announcements must also end the selection, so the button that clears it
  // disappears.
  await phone.waitUntilGone('manager_clear');
});

test('offers a retry when the members of a team fail to load', async () => {
  const phone = await startInTeamMode('Demo');
  // Only one request fails, so the retry below gets the members.
  await phone.control('fail', { path: '/Members' });
  phone.allowConsoleError(/500/);
  // Repeats the steps of select by hand, because the retry has to come between choosing the team
  // and choosing the member.
  await phone.press('manager_select');
  await phone.press('Takım Ara');
  await phone.press('autocomplete_t1');
  await phone.press('TEKRAR DENE');
  await phone.press('team_user_u1');
  // The field stays empty when the user clears it to look for another team.
  await phone.type('Takım Ara', '');
  expect(await phone.page.getByPlaceholder('Takım Ara').inputValue()).toBe('');
  await phone.press('KAPAT');
  await phone.see('Ayşe Yılmaz');
});

test("shows a member's name even if their data fails to load", async () => {
  const phone = await startInTeamMode('Demo');
  // Repeated failures, so that attempts by the app itself can't bring in the member's data. The
  // name must then come from what was known when the member was selected.
  await phone.control('fail', { path: '/Users/u1', times: 50 });
  phone.allowConsoleError(/500/);
  await selectAndClose(phone, 't1', 'u1');
  expect(await phone.page.getByTestId('index_user_Name').innerText()).toBe('Ayşe');
  await phone.press('MainMenuIcon');
  await phone.page.getByRole('navigation', { name: 'Menü' }).getByText('Ayşe Yılmaz').waitFor();
  await phone.press('drawer_navigation_close');
  // Now the list of members fails as well, and the name must still be shown on a screen that is
  // opened afterwards.
  await phone.control('fail', { path: '/Members', times: 50 });
  await phone.open('TransactionDetail');
  await phone.see('Ayşe Yılmaz');
  await phone.control('clear');
});

test("removes the manager's month when that of a member fails to load", async () => {
  const phone = await startInTeamMode('Dunmar');
  await phone.open('MonthlyPerformance');
  await phone.see(/^Mevcut Seviye/);
  // The path names u1, so the manager's month, which is already on the screen, has loaded
  // normally.
  await phone.control('fail', { path: '/Users/u1/Missions/MultipleParams' });
  phone.allowConsoleError(/500/);
  await select(phone, 't1', 'u1');
  await phone.see('Ayşe Yılmaz', 'TEKRAR DENE');
  // The retry button is there by now, so the failure has been handled. A level that is still shown
  // would be the manager's under the name of the member.
  expect(await phone.find(/^Mevcut Seviye/).count()).toBe(0);
  await phone.press('TEKRAR DENE');
  await phone.see(/^Mevcut Seviye/);
});

test("replaces an evaluation by the team's performance when a team is selected", async () => {
  const phone = await startInTeamMode('Demo');
  await phone.open('EvoTrend', { evaluationUId: 'e2', evaluationName: 'Satış Adedi' });
  await phone.see('Satış Adedi', 'Performansım');
  // The address must contain t2, which proves that the ranking is asked for the team and not for
  // the manager.
  const ranked = phone.page.waitForRequest(/Activities\/.*\/Leaderboard.*managedPartyUId=t2/);
  await selectAndClose(phone, 't2');
  await phone.waitUntilGone('Satış Adedi');
  await ranked;
  // The evaluation must come back once the selection is cleared, although the team's performance
  // has replaced it in between.
  await phone.press('manager_clear');
  await phone.see('Satış Adedi', 'Performansım');
});

test('says that a team has no performance data', async () => {
  const phone = await startInTeamMode('Demo');
  await phone.open('EvoTrend');
  await phone.see(/sıradasın$/);
  await phone.control('confirm', { path: 'ActivityTeamPerformance', times: 9 });
  await selectAndClose(phone, 't2');
  await phone.see('Şu anda görüntülenebilecek herhangi bir veri yok.');
  await phone.press('Liderlik Tablosu');
  // The message is already known from the first tab. The manager's row has to go before the
  // message can speak for the ranking.
  await phone.waitUntilGone('Kemal Sönmez');
  await phone.see('Şu anda görüntülenebilecek herhangi bir veri yok.');
  await phone.press('manager_clear');
  await phone.see('Kemal Sönmez');
  await phone.control('clear');
});

test('shows no chart until it is known which figure it belongs to', async () => {
  const phone = await startInTeamMode('Demo');
  await phone.open('EvoTrend');
  await phone.see('Toplam Başarım');
  await phone.control('confirm', { path: 'ActivityTeamPerformance' });
  await selectAndClose(phone, 't2');
  await phone.see('Şu anda görüntülenebilecek herhangi bir veri yok.');
  // Holds back the response that says which figure is meant, while the one with the trend arrives.
  // The chart then has data but no known figure.
  await phone.control('delay', { path: 'ActivityPerformance', ms: 60_000 });
  const trend = phone.page.waitForResponse(/Trend/);
  await phone.press('manager_clear');
  // Waits for the whole body and not only for the headers, so that the data of the chart have
  // reached the page.
  await (await trend).finished();
  await phone.waitUntilGone('Güney');
  // Drawing the chart already would put it under a figure that isn't known yet. It may appear only
  // after the delay is cleared.
  expect(await phone.find('Toplam Başarım').count()).toBe(0);
  await phone.control('clear');
  await phone.see('Toplam Başarım');
});

test("doesn't cover a member's place in the ranking with the selection", async () => {
  const phone = await startInTeamMode('Dunmar');
  await phone.open('GradingPerformance');
  await phone.press('Liderlik Tablosu');
  await select(phone, 't1', 'u1');
  // The selection has closed itself, and the screen still shows the ranking.
  await phone.page.getByTestId('mission_rank_u1').last().click({ trial: true });
});

test('loads the ranking of the visible level when a member follows a team', async () => {
  const phone = await startInTeamMode('Demo');
  // Gives the level of the next ranking that is requested. It has to be called before the action
  // and awaited after it, since it sees only requests sent after the call.
  const nextLevel = async () => {
    const request = await phone.page.waitForRequest(/NodeLeaderboard/);
    return new URL(request.url()).searchParams.get('missionNodeId');
  };
  const second = nextLevel();
  // Moves the carousel to its second page, so that the level remembered there differs from that of
  // the first page.
  await phone.swipe('left', /^Şu an \d+\. sıradasın/);
  expect(await second).toBeTruthy();
  // Teams have no home mission. After this one, the carousel opens at its first page again.
  await selectAndClose(phone, 't1');
  const visible = nextLevel();
  await selectAndClose(phone, 't1', 'u1');
  // The carousel is back at its first page, so asking for the second level again would load a
  // ranking that isn't on the screen.
  expect(await visible).not.toBe(await second);
});

test("labels a member's sales differently from the manager's earnings", async () => {
  const phone = await openPhone('Zarel');
  await phone.startAs('kemal');
  // startInTeamMode can't be used here, since this theme asks for another choice between signing
  // in and opening the menu.
  await phone.press('Zarel İletişim');
  await phone.press('MainMenuIcon');
  await phone.press('Ekip Modu');
  await phone.press('drawer_navigation_close');
  await phone.open('TransactionDetail');
  await phone.see('Takımımdan Kazandığım', 'Adet');
  await selectAndClose(phone, 't1', 'u1');
  await phone.see('Satış', 'Kişi');
  // The new labels may appear first, so the test waits until the manager's label is gone as well.
  await phone.waitUntilGone('Takımımdan Kazandığım');
});

test("doesn't speak of a member's rank and rewards as the manager's own", async () => {
  const phone = await startInTeamMode('Demo');
  await selectAndClose(phone, 't1', 'u1');
  await phone.open('TransactionDetail');
  // Once the figures have loaded, other cards replace the first ones.
  await phone.settle();
  await phone.press('activity_detail_2');
  await phone.see('Rozetler');
  await phone.open('LeaderboardMissions');
  await phone.press('Telefon Yarışı');
  // The end of the pattern matters: "3. sırada" states a rank and matches, while "3. sıradasın"
  // speaks to the user and doesn't.
  await phone.see(/^\d+\. sırada$/);
});
