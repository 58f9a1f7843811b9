import { expect, test } from 'vitest';
import { setupPhones } from './harness';
import { backgroundApp } from './backgroundApp';
import type { Phone } from './Phone';

const openPhone = setupPhones();

async function choose(phone: Phone, team: string, member?: string): Promise<void> {
  await phone.press('manager_select');
  await phone.press('Takım Ara');
  await phone.press(`autocomplete_${team}`);
  if (member) await phone.press(`team_user_${member}`);
}

async function lookAt(phone: Phone, team: string, member?: string): Promise<void> {
  await choose(phone, team, member);
  await phone.press('KAPAT');
  await phone.waitUntilGone('KAPAT');
}

async function startInTeamMode(theme: string): Promise<Phone> {
  const phone = await openPhone(theme);
  await phone.control('language', { lang: 'tr' });
  await phone.startAs('kemal');
  await phone.press('MainMenuIcon');
  await phone.press('Ekip Modu');
  await phone.press(theme.startsWith('Dunmar') ? 'Ana Sayfa' : 'drawer_navigation_close');
  return phone;
}

test('Under a team’s name stands nothing of its manager’s, and pages about persons ask for a member', async () => {
  const phone = await startInTeamMode('Dunmar');
  await lookAt(phone, 't1');
  await phone.see('Son Rozetler');
  expect(await phone.page.getByTestId('index_user_Name').innerText()).toBe('Kuzey');
  for (const page of ['Profile', 'Badges', 'Goods', 'TransactionDetail', 'MonthlyPerformance', 'GradingPerformance']) {
    await phone.open(page);
    await phone.see('Kullanıcı Seçimi Yapın', 'Kuzey');
    // The screen itself offers the selection, without a dialog above it.
    expect(await phone.find('KAPAT').count()).toBe(0);
    expect(await phone.find('Kemal Sönmez').count()).toBe(0);
    await phone.press('header_back');
    if (page !== 'MonthlyPerformance') continue;
    // Leaving this screen clears the selection.
    await phone.waitForRoute('Index');
    await lookAt(phone, 't1');
  }
});

test('A member’s profile shows what is theirs, and not the manager’s level, statistics and purchases', async () => {
  const phone = await startInTeamMode('Dunmar');
  await phone.open('Profile');
  await phone.see('Kemal Sönmez', 'Seviyem', 'İstatistikler');
  await lookAt(phone, 't1', 'u1');
  await phone.see('Ayşe Yılmaz', 'Puanlar');
  await phone.waitUntilGone('Seviyem');
  await phone.press('manager_clear');
  await phone.see('Kemal Sönmez', 'Seviyem');
});

test('A title keeps the name that a manager has chosen on the page when they come back to the application', async () => {
  const phone = await startInTeamMode('Demo');
  await phone.press('Görevlerim');
  await lookAt(phone, 't1', 'u1');
  await phone.see('Ayşe Yılmaz Görevleri');
  const again = phone.page.waitForResponse(/MissionGroups/);
  await backgroundApp(phone, async () => undefined);
  await again;
  await phone.see('Ayşe Yılmaz Görevleri');
  await phone.press('manager_clear');
  await phone.see('Görevlerim');
});

test('Managers find their own profile in a ranking and their own badges beside others, also while they look at a member', async () => {
  const phone = await startInTeamMode('Demo');
  await lookAt(phone, 't1', 'u1');
  // Make Kemal one of the best, so that his row is visible without scrolling.
  await phone.control('sell', { user: 'kemal', activity: 'a6', count: 700 });
  await phone.open('EvoTrend', { activityUId: 'a6', activityName: 'Mağaza Ziyareti' });
  await phone.press('Liderlik Tablosu');
  await phone.press('Kemal Sönmez');
  await phone.press('Profili Ziyaret Et');
  await phone.waitForRoute('UserProfile');
  await phone.see('Kemal Sönmez', 'Rozetler');
  await phone.page.waitForLoadState('networkidle');
  expect(await phone.find('invite_to_duel').count()).toBe(0);

  await phone.open('UserCompare', { PartyUId: 'u4' });
  await phone.press('Rozetler');
  const badges = phone.page.waitForResponse(/\/Users\/u2\/Badges/);
  await phone.press('Tümü, Kemal Sönmez');
  await badges;
  await phone.control('reset');
});

test('While managers look at a member, no button declares a sale that would be their own', async () => {
  const phone = await startInTeamMode('DunmarIfa');
  await phone.see('declare');
  await lookAt(phone, 't1', 'u1');
  await phone.waitUntilGone('declare');
  await phone.press('manager_clear');
  await phone.see('declare');
});

test('The menu shows a member without their manager’s level', async () => {
  const phone = await startInTeamMode('Velmora');
  await phone.press('MainMenuIcon');
  const menu = phone.page.getByRole('navigation', { name: 'Menü' });
  await menu.getByText('Kemal Sönmez').waitFor();
  await menu.getByText('Bronz').waitFor();
  await phone.press('drawer_navigation_close');
  await lookAt(phone, 't1', 'u1');
  await phone.press('MainMenuIcon');
  await menu.getByText('Ayşe Yılmaz').waitFor();
  expect(await menu.getByText('Bronz').count()).toBe(0);
});

test('No member’s goods lead to those of the manager, where a page shows only one’s own', async () => {
  const phone = await startInTeamMode('Velmora');
  await phone.open('Profile');
  await phone.see('Tümü, Ürünlerim');
  await lookAt(phone, 't1', 'u1');
  await phone.see('Ürünler', 'Tümü, Rozetler');
  expect(await phone.find('Tümü, Ürünler').count()).toBe(0);
});

test('Managers who look at a member find their own purchases from the market', async () => {
  const phone = await startInTeamMode('Hollisbrand');
  await lookAt(phone, 't1', 'u1');
  await phone.open('ExternalMarket');
  await phone.press('Satın Aldıklarım');
  await phone.page.getByText('Satın Aldıklarım', { exact: true }).click();
  await phone.see('Ürünlerim');
  await phone.waitUntilGone('Ayşe Yılmaz');
});

test('A team whose members could not be loaded asks for them again where they are chosen', async () => {
  const phone = await startInTeamMode('Demo');
  await phone.control('fail', { path: '/Members' });
  phone.allowConsoleError(/500/);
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

test('Whatever can’t be loaded about a member, their own name stands beside the button, in the greeting and in the menu', async () => {
  const phone = await startInTeamMode('Demo');
  await phone.control('fail', { path: '/Users/u1', times: 50 });
  phone.allowConsoleError(/500/);
  await lookAt(phone, 't1', 'u1');
  expect(await phone.page.getByTestId('index_user_Name').innerText()).toBe('Ayşe');
  await phone.press('MainMenuIcon');
  await phone.page.getByRole('navigation', { name: 'Menü' }).getByText('Ayşe Yılmaz').waitFor();
  await phone.press('drawer_navigation_close');
  await phone.control('fail', { path: '/Members', times: 50 });
  await phone.open('TransactionDetail');
  await phone.see('Ayşe Yılmaz');
  await phone.control('clear');
});

test('A member’s months that could not be loaded leave nothing of the manager’s under their name', async () => {
  const phone = await startInTeamMode('Dunmar');
  await phone.open('MonthlyPerformance');
  await phone.see(/^Mevcut Seviye/);
  await phone.control('fail', { path: '/Users/u1/Missions/MultipleParams' });
  phone.allowConsoleError(/500/);
  await choose(phone, 't1', 'u1');
  await phone.see('Ayşe Yılmaz', 'TEKRAR DENE');
  expect(await phone.find(/^Mevcut Seviye/).count()).toBe(0);
  await phone.press('TEKRAR DENE');
  await phone.see(/^Mevcut Seviye/);
});

test('A team’s performance is its own, and an evaluation, which knows persons only, gives way', async () => {
  const phone = await startInTeamMode('Demo');
  await phone.open('EvoTrend', { evaluationUId: 'e2', evaluationName: 'Satış Adedi' });
  await phone.see('Satış Adedi', 'Performansım');
  const ranked = phone.page.waitForRequest(/Activities\/.*\/Leaderboard.*managedPartyUId=t2/);
  await lookAt(phone, 't2');
  await phone.waitUntilGone('Satış Adedi');
  await ranked;
  await phone.press('manager_clear');
  await phone.see('Satış Adedi', 'Performansım');
});

test('A member’s place in a month’s ranking lies beside the choice, not below it', async () => {
  const phone = await startInTeamMode('Dunmar');
  await phone.open('GradingPerformance');
  await phone.press('Liderlik Tablosu');
  await choose(phone, 't1', 'u1');
  // The selection has closed itself, and the screen still shows the ranking.
  await phone.page.getByTestId('mission_rank_u1').last().click({ trial: true });
});

test('What a member sells does not read as what their manager earns', async () => {
  const phone = await openPhone('Zarel');
  await phone.startAs('kemal');
  await phone.press('Zarel İletişim');
  await phone.press('MainMenuIcon');
  await phone.press('Ekip Modu');
  await phone.press('drawer_navigation_close');
  await phone.open('TransactionDetail');
  await phone.see('Takımımdan Kazandığım', 'Adet');
  await lookAt(phone, 't1', 'u1');
  await phone.see('Satış', 'Kişi');
  await phone.waitUntilGone('Takımımdan Kazandığım');
});
