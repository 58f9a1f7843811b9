/*
 * Plays, publishes, refuses and deletes stories in the app, with a phone that each test opens for
 * itself. The viewing tests open the feed and then the first story, either with a running clock or
 * with a paused one. While the clock is paused, page time moves only by `clock.runFor`, so a test
 * can count it until `clock.resume`. Back end switches and blocked requests have to be in place
 * before the step that sends the request.
 */
import { expect, test } from 'vitest';
import type { Phone } from './Phone';
import { setupPhones } from './harness';
import { backgroundApp } from './backgroundApp';
import { choosePhoto } from './photo';

const openPhone = setupPhones();

async function openFeed(theme?: string): Promise<Phone> {
  const phone = await openPhone(theme);
  // The picture of one story is missing.
  phone.allowConsoleError(/404/);
  await phone.startAs('ayse');
  await phone.open('Gallery', { area: 'Feed' });
  return phone;
}

async function openStories(theme?: string): Promise<Phone> {
  const phone = await openFeed(theme);
  await phone.press('announcement_story_0');
  await phone.see('Açık: Yeni mağaza');
  return phone;
}

/** Opens a story while the clock is paused. On a slow machine, the story could otherwise end before it is paused. */
async function openPausedStory(phone: Phone) {
  // The feed loads while the clock still runs, since page timers stop as soon as it is paused.
  await phone.see('announcement_story_0');
  await phone.pauseClock();
  await phone.find('announcement_story_0').click();
  // Without this, timers that the opening story needs would never fire. The 500 ms also count for
  // the story, so callers add their own `runFor` to them.
  await phone.page.clock.runFor(500);
  await phone.see('Açık: Yeni mağaza');
}

test('plays stories and videos one after the other', async () => {
  const phone = await openStories();
  await phone.see('Açık: Kısa film');
  // The video plays in a child frame, the only kind that has a parent. It is looked up anew for
  // each poll, because it may not exist yet.
  const film = () => phone.page.frames().find((frame) => frame.parentFrame());
  // A time above 0 proves that the video plays. As long as the frame or the video is missing, the
  // value is undefined and the poll tries again.
  await expect.poll(() => film()?.evaluate(() => document.querySelector('video')?.currentTime)).toBeGreaterThan(0);
  await phone.see('Açık: Ayın ekibi');
  await phone.see('Kapalı');
});

test("shows the text of stories whose picture or video can't be loaded", async () => {
  const phone = await openFeed();
  await openPausedStory(phone);
  // An aborted request logs ERR_FAILED, which would otherwise count as an unexpected error.
  phone.allowConsoleError(/ERR_FAILED/);
  await phone.page.route(/3\.mp4$/, (route) => route.abort());
  // The mottos behind the stories have buttons with the same names.
  const press = (name: string) => phone.page.getByRole('dialog').getByLabel(name).click();
  // The clock stays paused from here on, so only these presses can change the story.
  await press('Sonraki');
  await phone.see('Kayıp resim hakkında birkaç söz.');
  await press('Sonraki');
  await phone.see('Kısa film hakkında birkaç söz.');
  await press('Önceki');
  await phone.see('Kayıp resim hakkında birkaç söz.');
  await press('Önceki');
  await phone.see('Açık: Yeni mağaza');
});

test('shows the small picture of a story for its full time when the large one fails to load', async () => {
  const phone = await openPhone();
  phone.allowConsoleError(/nowhere|ERR_FAILED/);
  await phone.startAs('ayse');
  // Matches only the large picture, so requests for the small one still get through. It must be
  // set before the feed opens, and `openFeed` would leave no room for that.
  await phone.page.route(/stories\/1\.svg\?mode=story/, (route) => route.abort());
  await phone.open('Gallery', { area: 'Feed' });
  // The wait begins before the story opens, because a failure that comes earlier than its listener
  // would be missed.
  const isRefused = phone.page.waitForEvent('requestfailed');
  await openPausedStory(phone);
  await isRefused;
  // Together with the 500 ms of `openPausedStory`, the story has now had 1,500 ms and must still
  // be open.
  await phone.page.clock.runFor(1000);
  expect(await phone.find('Açık: Yeni mağaza').count()).toBe(1);
  await phone.page.clock.resume();
  await phone.see('Açık: Kısa film');
});

test('waits up to 15 seconds for the picture of a story', async () => {
  const phone = await openFeed();
  // A handler that neither answers nor aborts leaves the requests pending, so the pictures are
  // late rather than failed.
  await phone.page.route(/stories\/1\.svg\?mode=(story|thumbnail)/, () => undefined);
  await openPausedStory(phone);
  // 500 + 14,000 ms is just below the limit of 15,000 ms. The rest passes after `resume`, and the
  // next story must follow although the picture never came.
  await phone.page.clock.runFor(14_000);
  expect(await phone.find('Açık: Yeni mağaza').count()).toBe(1);
  await phone.page.clock.resume();
  await phone.see('Açık: Kısa film');
});

test('pauses a story while it is held or in the background, and closes it by a long swipe up', async () => {
  const phone = await openFeed();
  const { mouse, clock } = phone.page;
  await openPausedStory(phone);
  await backgroundApp(phone, () => clock.runFor(30_000), 0);
  await mouse.move(195, 600);
  await mouse.down();
  await clock.runFor(30_000);
  // One check covers both pauses: 30 seconds in the background and 30 seconds under the held mouse
  // button.
  expect(await phone.find('Açık: Yeni mağaza').count()).toBe(1);
  // The button is still down, so the hold turns into a swipe of 300 pixels, from 600 up to 300.
  // The steps give the page moves in between.
  await mouse.move(195, 300, { steps: 5 });
  await mouse.up();
  await clock.resume();
  await phone.see('Kapalı');
});

test('pauses a story below a dialog', async () => {
  const phone = await openFeed();
  await openPausedStory(phone);
  await phone.call('brelliumPush', 'foreground', { title: 'Merhaba' });
  // The dialog's code may load slowly.
  const isShown = async () => {
    // Each poll moves the paused clock a little, as timers behind the dialog would otherwise stand
    // still.
    await phone.page.clock.runFor(10);
    return phone.find('Merhaba').isVisible();
  };
  await expect.poll(isShown).toBe(true);
  await phone.page.clock.runFor(30_000);
  expect(await phone.find('Açık: Yeni mağaza').count()).toBe(1);
});

test.each([
  ['Demo', 0],
  ['Dunmar', 1],
])("offers to edit one's own story only where a screen for it exists (%s)", async (theme, count) => {
  const phone = await openStories(theme);
  // `count` doesn't wait, but `openStories` has already seen the open story, so a 0 isn't just
  // read too early.
  expect(await phone.find('Düzenle').count()).toBe(count);
});

test('publishes a story with its uploaded photo, even if the response is lost', async () => {
  const phone = await openPhone('Dunmar');
  await phone.startAs('ayse');
  await phone.open('CreateStory');
  phone.allowConsoleError(/500/);
  // The first choice of a photo meets this failure. The second one, after `TAMAM`, provides the
  // photo for the story.
  await phone.control('fail', { path: '/Upload' });
  await choosePhoto(phone, 'Galeri');
  await phone.press('TAMAM');

  await choosePhoto(phone, 'Galeri');
  await phone.type('Hikaye Başlığını Gir', 'İlk hikayem');
  // Going back from a screen above doesn't ask about the story.
  await phone.open('Notifications');
  await phone.page.goBack();
  await phone.waitForRoute('CreateStory');
  await phone.press('Kapat');
  await phone.see('Oluşturulan hikaye silinecektir. Devam etmek istiyor musunuz?');
  // Declining keeps the draft, which is published below.
  await phone.press('Vazgeç');
  phone.allowConsoleError(/ERR_INCOMPLETE/);
  // The app never gets the answer to its POST, and must report success all the same.
  await phone.control('dropResponse', { path: '/Announcement', method: 'POST' });
  await phone.press('story_post');
  await phone.see('Hikayen başarıyla yayınlandı');
  await phone.press('TAMAM');
  await phone.waitUntilGone('story_post');
});

test('reports a refused and a deleted story', async () => {
  const phone = await openPhone('Dunmar');
  await phone.startAs('ayse');
  // The parameters fill in the story, so it can be sent without choosing a photo or typing a
  // title.
  await phone.open('CreateStory', { announcement: { Name: 'Eski hikayem', MediaUrl: '/pictures/none.svg' } });
  phone.allowConsoleError(/404/);
  await phone.control('refuse', { path: '/Announcement', method: 'POST', message: 'Hikaye uygun değil.' });
  await phone.press('story_post');
  await phone.see('Bilgilendirme!', 'Hikaye uygun değil.');
  await phone.press('TAMAM');
  // Set only after the refused POST, which has the same path. The request still reaches the back
  // end, and only the body of its answer is replaced.
  await phone.page.route('**/Commessages/Announcement', async (route) => {
    const answer = await route.fetch();
    await route.fulfill({ response: answer, json: { IsError: false, Data: null } });
  });
  await phone.press('Sil');
  // The button and its confirmation have the same text, so the search is limited to the dialog.
  await phone.page.getByRole('dialog').getByText('Sil', { exact: true }).click();
  await phone.see('Hikayen başarıyla kaldırıldı');
});

test("doesn't ask whether to delete a story that is being published", async () => {
  const phone = await openPhone('Dunmar');
  await phone.startAs('ayse');
  await phone.open('CreateStory');
  await choosePhoto(phone, 'Galeri');
  await phone.type('Hikaye Başlığını Gir', 'İlk hikayem');
  await phone.control('delay', { path: '/Announcement', method: 'POST', ms: 60_000 });
  await phone.press('story_post');
  await phone.page.goBack();
  await phone.waitUntilGone('story_post');
  // Until now the POST was held back, so the success message has to appear after its screen has
  // closed.
  await phone.control('clear');
  await phone.see('Hikayen başarıyla yayınlandı');
});
