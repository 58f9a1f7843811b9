/*
 * Checks the lists of missions on a simulated phone: filters by group and status, refetching,
 * paging, errors, sub-missions and the view of a manager. Most tests sign in, go to the missions
 * and wait for one that is known to be there, because count() looks only once and would also find
 * nothing on a screen that is still loading. Delays, failures and replaced responses are set up
 * before the step that makes the app ask for the data.
 */
import { expect, test } from 'vitest';
import type { Phone } from './Phone';
import { setupPhones } from './harness';

const openPhone = setupPhones();

/**
 * Returns once a mission of the first group is visible, so that callers work with a loaded list.
 */
async function openMissions(phone: Phone, userName = 'ayse') {
  await phone.startAs(userName);
  await phone.press('Görevlerim');
  await phone.see('Takımlar Yarışıyor');
}

/**
 * Leaves by the tab bar and returns the same way. The greeting proves that the home screen was
 * really reached in between.
 */
async function visitHome(phone: Phone) {
  await phone.page.getByTestId('navigation_main_index').click();
  await phone.see(/^Merhaba/);
  await phone.page.getByTestId('navigation_main_missions').click();
}

/** The selected tab or menu entry. */
const chosen = (phone: Phone) => phone.page.locator('[role=tab][aria-selected=true]').filter({ visible: true });

test('filters missions by group and status, and resets both after a visit to another tab', async () => {
  const phone = await openPhone();
  await openMissions(phone);
  await phone.see('Eğitim', '12 grup bu görevde yarışıyor.', '2 gün 5 saat');

  await phone.press('Eğitim');
  const entries = phone.page.getByRole('radio');
  // Polls because the entries appear some time after the press. The comparison also fixes their
  // order.
  await expect.poll(() => entries.allInnerTexts()).toEqual(['Eğitim', 'Saha', 'Satış']);
  await phone.press('primary_menu_7');
  await phone.see('Telefon Yarışı');
  await phone.press('Tamamlananlar');
  await phone.see(/ Telefon Hedefi$/);
  await phone.waitUntilGone('Telefon Yarışı');

  await visitHome(phone);
  // Both filters are back at their start: the group 'Eğitim' and the status 'Devam Edenler'.
  await phone.see('Takımlar Yarışıyor', 'Eğitim');
  await expect.poll(() => chosen(phone).first().innerText()).toBe('Devam Edenler');
});

test('shows no old missions in "Sahanın Yıldızları" before the groups have loaded', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('LeaderboardMissions');
  await phone.press('Satış');
  // Switching away and back gives the app missions of this group that it could wrongly show on the
  // next visit.
  await phone.press('Eğitim');
  await phone.see('Takımlar Yarışıyor');
  await phone.page.goBack();
  await phone.waitUntilGone('Takımlar Yarışıyor');
  // Holds the groups back, so that the screen opened next is checked in the state before they
  // arrive.
  await phone.control('delay', { path: '/MissionGroups', ms: 60_000 });
  await phone.open('LeaderboardMissions');
  await phone.see('Devam Edenler');
  expect(await phone.find('Takımlar Yarışıyor').count()).toBe(0);
  await phone.control('clear');
});

test('lets the user switch filters and tabs while missions are loading', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  // Waits for the home screen first, so that the delay is set when its missions are already there.
  await phone.see('Aylık Adet');
  await phone.control('delay', { path: '/MissionGroups', ms: 60_000 });
  await phone.press('Görevlerim');
  await phone.see('Yükleniyor');
  await phone.press('Tamamlananlar');
  await phone.page.getByTestId('navigation_main_index').click();
  await phone.waitForRoute('Index');
});

test('refetches missions when the user pulls the list down', async () => {
  const phone = await openPhone();
  await openMissions(phone);
  // The promise is created before the swipe and awaited after it; a request sent in between is not
  // missed.
  const asked = phone.page.waitForRequest(/Missions\/View/);
  await phone.swipe('down', 'Takımlar Yarışıyor');
  await asked;
});

test('shows an error for missions that fail to render, and keeps the screen usable', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.see('Aylık Adet');
  phone.allowConsoleError(/React error|not valid as a React child/);
  // The name is an object where the screen expects a text. React throws when it has to render an
  // object as a child, which is the failure this test needs.
  const odd = { MissionId: 5, MissionGroupId: 9, Status: 'CON', Name: { tr: 'Görev' } };
  await phone.page.route('**/Missions/View?*', (route) => route.fulfill({ json: { PageNumber: 1, Data: [odd] } }));
  await phone.press('Görevlerim');
  await phone.see(/^Beklenmedik bir durum oluştu/);
  // Removes the replaced response, so the next group gets its missions from the back end and must
  // render normally.
  await phone.page.unroute('**/Missions/View?*');
  await phone.press('Eğitim');
  await phone.press('primary_menu_7');
  await phone.see('Telefon Yarışı');
});

test('shows every completed mission once, even after a failed page', async () => {
  const phone = await openPhone();
  await openMissions(phone);
  await phone.press('Eğitim');
  await phone.press('primary_menu_7');
  phone.allowConsoleError(/500/);
  // Only the second page fails, so the first missions appear and the rest has to be fetched again
  // while scrolling.
  await phone.control('fail', { path: 'pageNumber=2' });
  await phone.press('Tamamlananlar');
  await phone.see(/ Telefon Hedefi$/);

  const seen = new Set<string>();
  // The wheel scrolls whatever is under the pointer, so the pointer must be over the list first.
  await phone.page.mouse.move(195, 600);
  await expect
    .poll(
      async () => {
        const labels = await phone.page
          .locator('[data-testid^="missions_COM_"]')
          .evaluateAll((cards) => cards.map((card) => card.getAttribute('data-testid') ?? ''));
        // A long list may drop rows that have left the screen, so the ids are gathered over all
        // attempts. Rows seen twice count once, and the poll ends at 30 different missions.
        labels.forEach((label) => seen.add(label));
        // Scroll by less than a screen, so that every row is rendered.
        await phone.page.mouse.wheel(0, 600);
        return seen.size;
      },
      { interval: 150 },
    )
    .toBe(30);
});

test.each(['Missions', 'LeaderboardMissions'])(
  '%s shows an error when loading fails, and no empty list',
  async (route) => {
    const phone = await openPhone();
    await phone.startAs('ayse');
    await phone.see('Aylık Adet');
    phone.allowConsoleError(/500/);
    await phone.control('fail', { path: '/MissionGroups' });
    await phone.open(route);
    await phone.see(/^Beklenmedik bir durum oluştu/);
    // The menu of groups must not ask for a choice, either.
    expect(await phone.find('Seçim').count()).toBe(0);
    // Choosing another status tries again.
    await phone.press('Onay Bekleyenler');
    // This message belongs to a list that loaded and is empty, so it shows that the second attempt
    // succeeded.
    await phone.see('Bu statüde görev bulunmamaktadır.');
  },
);

test('opens the sub-mission that a card shows', async () => {
  const phone = await openPhone();
  await openMissions(phone);
  await phone.press('Eğitim');
  await phone.press('primary_menu_7');
  await phone.press('Tablet');
  await phone.see('Tablet için ayrı hedefin var.');
  await phone.press(/^missions_more_/);
  await phone.press('Sigorta');
  // The text on the card now belongs to 'Sigorta' instead of 'Tablet', and pressing it must open
  // that sub-mission.
  await phone.press('Sigorta için ayrı hedefin var.');
  await phone.waitForRoute('MissionDetail');
  await phone.see('Sigorta');
  await phone.press('header_back');
  // Wait until the missions have been refetched.
  await phone.page.waitForLoadState('networkidle');
  // The refetched data must not set the card back to the sub-mission it showed at first.
  await phone.see('Sigorta için ayrı hedefin var.');
});

test('shows a manager the missions of the selected team or member, but never their own', async () => {
  const phone = await openPhone();
  await phone.startAs('kemal');
  await phone.press('MainMenuIcon');
  await phone.press('Ekip Modu');
  await phone.press('drawer_navigation_close');
  await phone.press('Görevlerim');
  // The home screen has the same button, so wait for the missions.
  await phone.see('Takımlar Yarışıyor');

  await phone.press('manager_select');
  await phone.press('Takım Ara');
  // Selects a team, whose missions appear under its name, and then one member of it.
  await phone.press('autocomplete_t1');
  await phone.see('Kuzey Görevleri');
  await phone.press('Can Tunç');
  await phone.press('KAPAT');
  await phone.see('Can Tunç Görevleri', 'Bu statüde görev bulunmamaktadır.');
  // The member has no missions in this status. The manager's own mission would appear here if the
  // selection were ignored.
  expect(await phone.find('Takımlar Yarışıyor').count()).toBe(0);

  // All screens for managers share the selection, and keep it.
  await visitHome(phone);
  await phone.see('Kullanıcı Görevleri', 'Bu statüde görev bulunmamaktadır.');
  // Only clearing the selection brings back the manager's own missions.
  await phone.press('manager_clear');
  await phone.see('Görevlerim', 'Takımlar Yarışıyor');
});

test('gives missions their full width while the drawer is still closing', async () => {
  const phone = await openPhone('Dunmar');
  await phone.startAs('kemal');
  await phone.open('Missions');
  await phone.see('Takımlar Yarışıyor');
  await phone.open('Index');
  await phone.press('MainMenuIcon');
  await phone.press('Ekip Modu');
  // Opens the missions without closing the drawer first, so that the list is laid out while the
  // drawer still moves.
  await phone.open('Missions');
  const card = phone.find(/^missions_COM_/);
  // With 0 digits, toBeCloseTo accepts a difference of less than 0.5, so 358.3 passes and 357
  // doesn't.
  await expect.poll(async () => (await card.boundingBox())?.width).toBeCloseTo(358, 0);
});
