import { expect, test } from 'vitest';
import { setupPhones } from './harness';
import type { Phone } from './Phone';
import { choosePhoto } from './photo';

const openPhone = setupPhones();

async function openContests(userName = 'ayse'): Promise<Phone> {
  const phone = await openPhone('Velmora');
  await phone.startAs(userName);
  await phone.open('UserVote');
  await phone.see('contest_enter_3');
  return phone;
}

/** Presses the star of the next outfit, and waits until it shows the vote. */
async function vote(phone: Phone): Promise<void> {
  const star = await phone.find('savePostFavorite').elementHandle();
  await star?.click();
  await phone.page.waitForFunction((element) => element?.getAttribute('data-testid') === 'deletePostFavorite', star);
}

test('joins a contest, and edits the description of the outfit', async () => {
  const phone = await openContests();
  await phone.control('reset');
  await phone.press('Yarışmaya Katıl');
  await phone.press('Kabul Ediyorum');
  await choosePhoto(phone, 'Galeriden Seç');
  await phone.press('sharePost');
  await phone.see('*Açıklama alanı zorunludur!');
  await phone.type('Açıklama...', 'Kırmızı atkım');
  // The server saves the outfit, although the response is lost.
  phone.allowConsoleError(/ERR_INCOMPLETE/);
  await phone.control('dropResponse', { path: '/Posts', method: 'POST' });
  await phone.press('sharePost');
  await phone.press('Tamam');
  await phone.see('Kabul Ediyorum');
  await phone.page.goBack();
  await phone.see('Katıldın');

  await phone.press('Kombinlerim');
  await phone.press('Kırmızı atkım');
  await phone.press(/^outfit_edit_/);
  await phone.type('Açıklama...', 'Mavi atkım');
  await phone.control('dropResponse', { path: '/Posts', method: 'POST' });
  await phone.press('sharePost');
  await phone.press('Tamam');
  await phone.see(/Mavi atkım/);
  await phone.press(/^outfit_edit_/);
  expect(await phone.find('Açıklama...').inputValue()).toBe('Mavi atkım');
});

test('uploads another photo after a failure, and submits the outfit even if the user leaves', async () => {
  const phone = await openContests('kemal');
  phone.allowConsoleError(/500/);
  await phone.press('Yarışmaya Katıl');
  await phone.press('Kabul Ediyorum');
  await phone.control('fail', { path: '/Upload' });
  await choosePhoto(phone, 'Galeriden Seç');
  await phone.press('KAPAT');
  await choosePhoto(phone, 'Galeriden Seç');
  await phone.type('Açıklama...', 'Kırmızı atkım');
  await phone.control('delay', { path: '/Posts', method: 'POST', ms: 60_000 });
  await phone.press('sharePost');
  await phone.page.goBack();
  await phone.press('header_back');
  await phone.see('Yarışmaya Katıl');
  await phone.control('clear');
  await phone.see('Fotoğrafınız başarı ile yüklendi.');
  await phone.press('KAPAT');
  await phone.see('Katıldın');
});

test('returns to the same contest after an outfit was submitted', async () => {
  const phone = await openContests('selin');
  await phone.swipe('left', 'contest_enter_3');
  await phone.seeCarouselPage('Ofis Şıklığı');
  await phone.open('ShareCombination', { topic: { TopicId: 3 } });
  await choosePhoto(phone, 'Galeriden Seç');
  await phone.type('Açıklama...', 'Kırmızı atkım');
  await phone.press('sharePost');
  await phone.press('Tamam');
  await phone.see('Katıldın');
  await phone.seeCarouselPage('Ofis Şıklığı');
});

test('shows no data of another tab or contest when a request fails', async () => {
  const phone = await openContests();
  phone.allowConsoleError(/500/);
  await phone.control('fail', { path: '/Topics/Challenge' });
  await phone.press('Geçmiş');
  await phone.see('try_again');
  expect(await phone.find('Kış Kombini').count()).toBe(0);
  await phone.press('try_again');
  await phone.press('Sonbahar Renkleri');
  await phone.see('Kaan Aydın');
  await phone.press('header_back');
  await phone.control('fail', { path: '/ChallengeLeaderboard' });
  await phone.press('Devam Eden');
  await phone.press('contest_detail_5');
  await phone.press('mission_detail_leaderboard');
  await phone.see('try_again');
  expect(await phone.find('Kaan Aydın').count()).toBe(0);
});

test('limits users to four votes, and lets them take one back', async () => {
  const phone = await openContests();
  await phone.control('reset');
  await phone.press('contest_detail_3');
  await phone.press('Kombinler');
  await phone.see('savePostFavorite');
  await phone.control('refuse', { path: '/Favourite', method: 'PATCH', message: 'Oylama kapalı.' });
  await phone.press('savePostFavorite');
  await phone.see('Oylama kapalı.');
  await phone.press('KAPAT');
  for (let count = 0; count < 4; count++) await vote(phone);
  // The other stars can't be pressed any more, so they have lost their `eventName`.
  await phone.waitUntilGone('savePostFavorite');

  await phone.press('outfit_votes');
  await phone.press('voted_post1');
  await phone.press('deletePostFavorite');
  await phone.see('free_vote');
  await phone.press('Keşfetmeye Devam Et');
  await phone.see('savePostFavorite');
});

test('corrects the count of an outfit if the user returns before the server has taken the vote back', async () => {
  const phone = await openContests();
  await phone.control('reset');
  await phone.press('contest_detail_3');
  await phone.press('Kombinler');
  await phone.see('3 Kişi');
  const counts = phone.page.getByText(/^\d+ Kişi$/);
  const before = await counts.allInnerTexts();
  await vote(phone);
  await phone.press('outfit_votes');
  await phone.press('voted_post1');
  await phone.control('delay', { path: '/Favourite', method: 'DELETE', ms: 60_000 });
  await phone.press('deletePostFavorite');
  const outfits = phone.page.waitForResponse(/\/Posts\?/);
  await phone.page.goBack();
  await outfits;
  await phone.see('deletePostFavorite');
  await phone.control('clear');
  await phone.waitUntilGone('deletePostFavorite');
  await expect.poll(() => counts.allInnerTexts()).toEqual(before);
});

test('counts a vote whose response was lost', async () => {
  const phone = await openContests();
  await phone.control('reset');
  await phone.press('contest_detail_3');
  await phone.press('Kombinler');
  await phone.see('savePostFavorite');
  // The first outfit has no votes yet and shows no count. This is the count of the second one.
  const firstCount = phone.page.getByText(/^\d+ Kişi$/).first();
  expect(await firstCount.innerText()).toBe('3 Kişi');
  phone.allowConsoleError(/ERR_INCOMPLETE/);
  await phone.control('dropResponse', { path: '/Favourite', method: 'PATCH' });
  await phone.press('savePostFavorite');
  await phone.press('KAPAT');
  await phone.see('deletePostFavorite');
  await expect.poll(() => firstCount.innerText()).toBe('1 Kişi');
});

test('starts a sorted list of outfits at the top, and keeps its order', async () => {
  const phone = await openContests();
  await phone.control('reset');
  await phone.press('contest_detail_3');
  await phone.press('Kombinler');
  await phone.see('savePostFavorite');
  await phone.page.mouse.move(200, 500);
  await phone.page.mouse.wheel(0, 2500);
  await phone.page.getByRole('button', { name: 'Ara' }).click();
  await phone.press('En çok oyu alan');
  await phone.page.getByRole('button', { name: 'Ara' }).last().click();
  await phone.waitUntilGone('En çok oyu alan');
  const first = phone.page.getByText('20 Kişi');
  await expect.poll(() => first.isVisible()).toBe(true);
  await expect.poll(async () => ((await first.boundingBox())?.y ?? 9999) < 844).toBe(true);

  await phone.press('outfit_votes');
  await phone.waitForRoute('MyVotes');
  const answer = phone.page.waitForResponse(/\/Posts\?/);
  await phone.press('header_back');
  expect((await answer).url()).toMatch(/pageSize=25&orderBy=like/);
});

test('asks for confirmation before a final vote', async () => {
  const phone = await openContests();
  await phone.control('reset');
  await phone.press('contest_detail_5');
  await phone.press('Kombinler');
  await phone.press('savePostFavorite');
  await phone.press('Vazgeç');
  await phone.press('savePostFavorite');
  await phone.press('Evet, beğen!');
  await phone.press('deletePostFavorite');
  await phone.see('Bu yarışmada beğeni işlemi geri alınamaz. İlginiz için teşekkür ederiz!');
  await phone.press('Kapat');
  await phone.press('header_back');
  await phone.press('mission_detail_tasks');
  await phone.see(/^voted_/);
});

test('solves the puzzle, and spins the wheel', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Puzzle');
  for (const piece of [4, 2, 4, 7, 6, 8, 7]) await phone.press(`puzzle_piece_${piece}`);
  await phone.see('Görevi başarıyla tamamladın 🎉');
  await phone.press('TAMAM');
  await phone.press('TEKRARLA');
  await phone.waitUntilGone('TEKRARLA');

  await phone.open('Wheel');
  const button = phone.page.getByRole('button', { name: 'ÇEVİR' });
  await button.click();
  await expect.poll(() => button.isDisabled()).toBe(true);
  await expect.poll(() => button.isEnabled()).toBe(true);
});
