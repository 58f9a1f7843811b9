/*
 * Opens missions on a simulated phone and checks their rankings, tasks, prizes and descriptions,
 * and how these behave when responses are late, fail or are unusually large. Most tests sign in,
 * open a mission by its Turkish name and press one of its tabs. Waiting for '4.' means that the
 * ranking has loaded, since the first three places are on the podium. Faults and rewritten
 * responses must be in place before the mission or level that requests them is opened.
 */
import { expect, it } from 'vitest';
import type { Mission } from '#/data/records';
import { setupPhones } from './harness';
import { missionIdOf } from './missionIdOf';
import type { Phone } from './Phone';

const openPhone = setupPhones();

/**
 * The name must match the Turkish text of a mission in the 'Demo' world. For any other name,
 * missionIdOf returns undefined and the screen is opened without an id.
 */
async function openMission(phone: Phone, name: string) {
  const MissionId = missionIdOf(name);
  await phone.open('MissionDetail', { missionInfo: { MissionId, Name: name } });
}

/**
 * Opens the menu by pressing the level that is shown now, whichever of the two it is, and then
 * picks inside the radio group, because the same name can also stand on the button. It fits only
 * missions whose levels have these two names.
 */
async function chooseLevel(phone: Phone, name: string) {
  await phone.press(/^(Genel Sıralama|Final)$/);
  await phone.page.getByRole('radiogroup').getByText(name, { exact: true }).click();
}

/** Delays the next response from this path. The returned function lets it arrive, and waits until it is rendered. */
async function delayResponse(phone: Phone, path: string) {
  // Await delayResponse before the step that sends the request, so that both the delay and the
  // listener are ready. The request itself is awaited only in the returned function, otherwise the
  // caller would wait for something it has yet to trigger.
  await phone.control('delay', { path, ms: 60_000 });
  const asked = phone.page.waitForRequest((request) => request.url().includes(path));
  return async () => {
    const request = await asked;
    await phone.control('clear');
    await request.response();
    await phone.page.waitForTimeout(300);
  };
}

it("shows the podium of a ranking, the user's own row, and who the others are", async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await openMission(phone, 'Telefon Yarışı');
  await phone.press('mission_detail_leaderboard');

  await phone.see('4.');
  const podium = phone.page.getByTestId(/^mission_top_/);
  // The first character of a card is its place. The cards stand in the order 2, 1, 3, with the
  // winner in the middle.
  expect(await podium.evaluateAll((cards) => cards.map((card) => card.textContent?.[0]))).toEqual(['2', '1', '3']);

  // The user's own row is in the list, and always visible below it.
  const own = phone.page.getByTestId('mission_rank_u1');
  // Both rows have the same test id, so their order in the page tells them apart: the list comes
  // first, the fixed row last.
  const [inList, below] = [own.first(), own.last()];
  await below.click();
  // Pressing the fixed row scrolls the list, so the position is polled until the row in the list
  // is above 700.
  await expect.poll(async () => (await inList.boundingBox())?.y).toBeLessThan(700);

  // The user's own profile can be visited, but offers no comparison with themselves. The first row
  // of the list, pressed further down, belongs to somebody else and does.
  await inList.click();
  await phone.see('Profili Ziyaret Et');
  await phone.waitUntilGone('Kendinizle Karşılaştırın');
  await phone.press('party_close');
  await phone.waitUntilGone('party_close');

  await phone.page
    .getByTestId(/^mission_rank_/)
    .first()
    .click();
  await phone.press('Kendinizle Karşılaştırın');
  await phone.waitForRoute('UserCompare');
});

it("scrolls straight to the user's own row among ten thousand", async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await openMission(phone, 'Büyük Yarış');
  await phone.press('mission_detail_leaderboard');
  await phone.see('4.');
  // The handle refers to the array inside the page. The listener goes on filling it after this
  // call returns, and jsonValue() copies it at the end.
  const offsets = await phone.page.evaluateHandle(() => {
    const seen: number[] = [];
    // Only the list of ten thousand is higher than 100,000 pixels, so other scrolling elements are
    // left out. A document has no scrollHeight, and the comparison with undefined is false.
    const record = ({ scrollTop, scrollHeight }: Element) => scrollHeight > 100_000 && seen.push(scrollTop);
    // Scroll events of elements don't bubble, so the listener needs the capture phase to receive
    // them on the document.
    document.addEventListener('scroll', ({ target }) => record(target as Element), true);
    return seen;
  });
  const own = phone.page.getByTestId('mission_rank_u1');
  await own.click();
  await expect.poll(async () => (await own.first().boundingBox())?.y).toBeLessThan(700);
  // After a scroll event from the top, the list may render all rows on the way, which freezes the page.
  expect(Math.min(...(await offsets.jsonValue()))).toBeGreaterThan(100_000);
});

it.each([844, 568])('loads the ranking of a task once it can be seen on a screen of %i points', async (height) => {
  const phone = await openPhone('Demo', { width: 320, height });
  await phone.startAs('ayse');
  // The pattern ends after the id or at its query, so requests for the rankings below a mission's
  // path are not rewritten here.
  await phone.page.route(/\/Users\/Current\/Missions\/\d+(\?|$)/, async (route) => {
    const response = await route.fetch();
    const mission = (await response.json()) as Mission;
    const [level] = mission.Nodes ?? [];
    const [task] = level?.Tasks ?? [];
    if (!level || !task) throw new Error('The mission has no task to repeat.');
    // Turns the first task into 40 copies with the ids 1 to 40, named 'Hedef 1' to 'Hedef 40'.
    level.Tasks = Array.from({ length: 40 }, (_, i) => ({ ...task, MissionTaskId: i + 1, Name: `Hedef ${i + 1}` }));
    // Several levels have headers, which move the first task down.
    mission.Nodes?.push({ ...level, MissionNodeId: 1, Tasks: [] });
    // The back end doesn't know the copies, so the id at the end of the URL is replaced by that of
    // the real task: missionTaskId=40 is forwarded with the original number. This route is added
    // before the mission is delivered, as the screen asks for rankings soon after.
    await phone.page.route(/TaskLeaderboard/, (ranking) =>
      ranking.continue({ url: ranking.request().url().replace(/\d+$/, String(task.MissionTaskId)) }),
    );
    await route.fulfill({ response, json: mission });
  });
  const rankings: string[] = [];
  phone.page.on('request', (request) => request.url().includes('TaskLeaderboard') && rankings.push(request.url()));
  await openMission(phone, 'Haftanın Yıldızı');
  await phone.see('Hedef 40', /^Sıra: \d+$/);
  await phone.settle();
  // Of 40 tasks, only those near the visible part may have asked for their ranking. Loading them
  // all would give 40 requests.
  expect(rankings.length).toBeLessThan(8);
  // Empties the array in place, because the listener keeps pushing to this same array.
  rankings.length = 0;
  await phone.find('Hedef 40').scrollIntoViewIfNeeded();
  await expect.poll(() => rankings.some((url) => url.endsWith('missionTaskId=40'))).toBe(true);
  // Not those of the tasks that were skipped.
  await phone.settle();
  expect(rankings.length).toBeLessThan(8);
});

it('hides the description of a mission while its ranking is open on the smallest phone', async () => {
  const phone = await openPhone('Demo', { width: 320, height: 568 });
  await phone.startAs('ayse');
  await openMission(phone, 'Telefon Yarışı');
  await phone.see(/^Telefon Yarışı görevinde/);
  await phone.press('mission_detail_leaderboard');
  await phone.waitUntilGone(/^Telefon Yarışı görevinde/);
  // The open ranking covers the description on this height; pressing the handle brings the text
  // back.
  await phone.press('sheet_handle');
  await phone.see(/^Telefon Yarışı görevinde/);
});

it('shows all users when they share the first place', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await openMission(phone, 'İlk Gün');
  await phone.press('mission_detail_leaderboard');
  await phone.see('1.');
  const parties = phone.page.getByTestId(/^mission_(top|rank)_/);
  const labels = await parties.evaluateAll((rows) =>
    rows.map((row) => row.getAttribute('data-testid')?.split('_').pop()),
  );
  // The last part of the test id identifies the user, 'u1' in mission_rank_u1. The set merges the
  // user's own two rows, so five means five different users.
  expect(new Set(labels).size).toBe(5);
});

it('shows the tasks and prizes of each partition', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await openMission(phone, 'Telefon Yarışı');
  await phone.press('mission_detail_prize');
  await phone.see('Genel Ödüller', 'Orion', 'Lyra');
  await phone.press('Telefon');
  await phone.see('Son model Orion 12, iki yıl garantili.');
  await phone.press('KAPAT');
  await phone.press('Orion');
  await phone.see('Orion satışı', '120 Puan');

  await chooseLevel(phone, 'Final');
  await phone.see('Final satışı', 'Tatil');
  await phone.waitUntilGone('Genel Ödüller');
});

it('ignores late responses for another level or mission', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await openMission(phone, 'Telefon Yarışı');
  await phone.press('mission_detail_leaderboard');
  await phone.see('4.');
  // Index 1 is the winner, because the podium is laid out as 2, 1, 3.
  const winner = phone.page.getByTestId(/^mission_top_/).nth(1);
  const before = await winner.innerText();

  const releaseFinal = await delayResponse(phone, 'NodeLeaderboard');
  // Final is requested and held back, then the user returns to the first level. When Final's
  // ranking arrives at last, the winner's card must keep its text.
  await chooseLevel(phone, 'Final');
  await chooseLevel(phone, 'Genel Sıralama');
  await releaseFinal();
  expect(await winner.innerText()).toBe(before);

  await phone.press('header_back');
  const releaseStar = await delayResponse(phone, 'Current/Missions/');
  await openMission(phone, 'Haftanın Yıldızı');
  await phone.press('header_back');
  // The second mission is open when the response for the first one is released. 'Kazanılan puan'
  // would be a sign that the late response had replaced its contents.
  await openMission(phone, 'Ürün Uzmanı');
  await phone.see('Çırak');
  await releaseStar();
  await phone.see('Çırak');
  expect(await phone.page.getByText('Kazanılan puan').count()).toBe(0);
});

it('shows the texts from the list until the mission has loaded', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Missions');
  await phone.see('Takımlar Yarışıyor');
  // Set only after the list has loaded, so that the texts seen next can't come from the mission's
  // own response.
  await phone.control('delay', { path: 'Current/Missions/', ms: 60_000 });
  await phone.press('Takımlar Yarışıyor');
  await phone.see(/tarihleri arasında/, 'Katılım İçin Şartlar ve Koşullar');
  await phone.control('clear');
  await phone.see('Yapman Gerekenler');
});

it('replaces the error of a failed ranking once another one has loaded', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  phone.allowConsoleError(/500/);
  // Name the mission, because the home screen may still load another ranking.
  await phone.control('fail', { path: `Missions/${missionIdOf('Telefon Yarışı')}/NodeLeaderboard` });
  await openMission(phone, 'Telefon Yarışı');
  await phone.press('mission_detail_leaderboard');
  await phone.see('Beklenmedik bir durum oluştu, lütfen tekrar deneyin.');
  // Both levels load from the same kind of path, so this relies on the failure being used up by
  // the first request.
  await chooseLevel(phone, 'Final');
  await phone.see('4.');
});

it('scrolls a long description to its end, and keeps the tabs visible', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.page.route(/\/Current\/Missions\/\d+\?/, async (route) => {
    const response = await route.fetch();
    const lines = Array.from({ length: 40 }, (_, line) => `<p>Satır ${line + 1}</p>`).join('');
    await route.fulfill({ response, json: { ...(await response.json()), Description: lines } });
  });
  await openMission(phone, 'Telefon Yarışı');
  await phone.press('mission_detail_description');
  // An element without a box gets y = 0 and counts as out of sight, so the polls go on instead of
  // failing on null.
  const isInSight = async (words: string) => {
    const { y = 0 } = (await phone.find(words).boundingBox()) ?? {};
    return y > 0 && y < 700;
  };
  await expect.poll(() => isInSight('mission_detail_tasks')).toBe(true);
  const sheet = await phone.find('sheet_handle').boundingBox();
  const line = phone.find('Satır 8');
  // The position is read before the swipe moves the line. The mouse goes there later, so that the
  // wheel acts on the description.
  const { x = 0, y = 0 } = (await line.boundingBox()) ?? {};
  await phone.swipe('up', 'Satır 8');
  await expect.poll(async () => (await line.boundingBox())?.y).toBeLessThan(y);
  await phone.page.mouse.move(x, y);
  await expect
    .poll(async () => {
      // Each attempt scrolls 500 further, until the last line is in sight. The sheet must still
      // have its old position and size afterwards.
      await phone.page.mouse.wheel(0, 500);
      return isInSight('Satır 40');
    })
    .toBe(true);
  expect(await phone.find('sheet_handle').boundingBox()).toEqual(sheet);
});

it('stays on the prizes when the next level has none', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  await openMission(phone, 'Aylık Adet');
  await phone.press('mission_detail_prize');
  await phone.see(/200/);
  await phone.press('Monthly Units Target');
  // Picks the level directly, because chooseLevel knows only the names of the other missions'
  // levels.
  await phone.page.getByRole('radiogroup').getByText('Monthly Units Ranking', { exact: true }).click();
  await phone.waitUntilGone(/200/);
  expect(await phone.find('mission_detail_prize').getAttribute('aria-selected')).toBe('true');
});

it("doesn't move the sheet when a user on the podium presses their own row", async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await openMission(phone, 'Düello Ligi');
  await phone.press('mission_detail_leaderboard');
  await phone.see('4.');
  const sheet = await phone.find('sheet_handle').boundingBox();
  await phone.page
    .getByTestId(/^mission_rank_/)
    .last()
    .click();
  // Nothing should happen here, so there is no event to wait for. The pause gives a wrong movement
  // time to show.
  await phone.page.waitForTimeout(500);
  expect(await phone.find('sheet_handle').boundingBox()).toEqual(sheet);
});

it('keeps a mission as it was while another one is open above it', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await openMission(phone, 'Telefon Yarışı');
  await phone.press('mission_detail_leaderboard');
  await phone.see('4.');
  await chooseLevel(phone, 'Final');
  const ranking = () =>
    phone.page
      .getByTestId(/^mission_(top|rank)_/)
      .filter({ visible: true })
      .allInnerTexts();
  await phone.see('4.');
  const before = await ranking();
  await phone.page
    .getByTestId(/^mission_rank_/)
    .first()
    .click();
  await phone.press('Kendinizle Karşılaştırın');
  await phone.waitForRoute('UserCompare');

  await openMission(phone, 'Ürün Uzmanı');
  await phone.see('Çırak');
  // The screens are stacked as mission, comparison, second mission, so it takes two steps back to
  // reach the first one, with Final still selected and the same ranking.
  await phone.page.goBack();
  await phone.waitForRoute('UserCompare');
  await phone.page.goBack();
  await phone.see('Telefon Yarışı', 'Final');
  expect(await ranking()).toEqual(before);
});
