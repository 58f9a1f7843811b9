/*
 * Plays quiz duels in the browser between the users ayse, kemal and can, whose phones share one
 * back end. A test usually resets the data, signs the players in, and then mixes what they press
 * with `control` calls that make the back end delay, fail, disconnect or act for a user. A duel
 * moves on when both players have answered, so the question number on both phones is the usual
 * proof that nothing got lost. The harness fails a test that leaves errors in the browser's
 * console, which is why expected ones are allowed before they are provoked.
 */
import { expect, test } from 'vitest';
import { agreeOnDuel, challengeKemal } from './agreeOnDuel';
import { setupPhones } from './harness';
import { backgroundApp } from './backgroundApp';
import type { Phone } from './Phone';

const openPhone = setupPhones();

/**
 * The phones share their data, so one reset serves both. It has to come before the sign-ins, or an
 * app could start with requests and duels that an earlier test left behind.
 */
async function openTwo(): Promise<[Phone, Phone]> {
  const [ayse, kemal] = [await openPhone(), await openPhone()];
  await ayse.control('reset');
  await Promise.all([ayse.startAs('ayse'), kemal.startAs('kemal')]);
  return [ayse, kemal];
}

/** Starts a duel on both phones. */
async function startDuel(ayse: Phone, kemal: Phone): Promise<void> {
  await agreeOnDuel(ayse, kemal);
  await ayse.press('Düello isteğin kabul edildi!');
}

/**
 * A locator looks its elements up again at each use, so the same call finds the options of
 * whichever question is on the screen.
 */
const options = (phone: Phone) => phone.page.getByRole('radio');
/**
 * The anchors demand the whole text: for number 2, "2/5" matches, but "12/5" doesn't.
 */
const seeQuestion = (phone: Phone, number: number) => phone.see(new RegExp(`^${number}/5$`));

test('plays a duel from the invitation to the result', async () => {
  const [ayse, kemal] = await openTwo();
  await startDuel(ayse, kemal);
  for (let number = 1; number <= 5; number++) {
    // Nobody answers before both phones show the same number. Otherwise, a click could still hit
    // the options of the previous question.
    await Promise.all([seeQuestion(ayse, number), seeQuestion(kemal, number)]);
    await options(ayse).first().click();
    // Kemal hasn't answered yet at this point, so Ayşe has to wait. The texts around an answer are
    // checked in the first round only.
    if (number === 1) await ayse.see('Rakibinin Cevabı Bekleniyor..');
    // After the last answer, a player can't lose by leaving the app.
    if (number === 5) await backgroundApp(ayse, async () => undefined, 1);
    // This second answer completes the round. The next pass of the loop then waits for the
    // following number, and after the fifth round both players go on to the result.
    await options(kemal).nth(1).click();
    if (number === 1) await ayse.see('USB-A, Yanlış Cevap', 'USB-C, Doğru Cevap');
  }
  await Promise.all([ayse.press('Devam Et'), kemal.press('Devam Et')]);
  await Promise.all([ayse.see('KAZANAN'), kemal.see('KAZANAN')]);
  const winnerOn = (phone: Phone) => phone.page.getByTestId('duel_winner').innerText();
  // The phones are compared with each other, not with a name, so the test holds whoever wins.
  expect(await winnerOn(ayse)).toBe(await winnerOn(kemal));
  await ayse.press('GERİ DÖN');
  await ayse.see('DEVAM ET');
});

test('continues a duel after short connection losses, and ends it when a player leaves', async () => {
  const [ayse, kemal] = await openTwo();
  kemal.allowConsoleError(/WebSocket|503/);
  await startDuel(ayse, kemal);
  // The connection may only be cut once both players see the first question, because this test is
  // about losses in a running duel.
  await Promise.all([options(ayse).first().waitFor(), options(kemal).first().waitFor()]);
  await kemal.control('disconnect', { user: 'kemal', ms: 2000 });
  // Both notices are awaited at once, because the connection is only gone for 2000 ms. Looking for
  // one after the other could miss the second.
  await Promise.all([ayse.see(/^Rakip bekleniyor/), kemal.see('Bağlantı bekleniyor...')]);
  // Kemal answers first, straight after his loss was shown. Question 2 can only appear on both
  // phones if that answer reaches the back end.
  await options(kemal).first().click();
  await options(ayse).first().click();
  await Promise.all([seeQuestion(ayse, 2), seeQuestion(kemal, 2)]);
  await ayse.waitUntilGone(/^Rakip bekleniyor/);

  // Kemal's phone changes its network and doesn't notice that the old connection is gone. His answer still counts.
  await kemal.control('silence', { user: 'kemal' });
  await options(kemal).first().click();
  await kemal.see('Bağlantı bekleniyor...');
  await kemal.waitUntilGone('Bağlantı bekleniyor...');
  // Ayşe holds her answer back until Kemal is connected again. Question 3 then proves that the
  // answer he gave on the dead connection was counted.
  await options(ayse).first().click();
  await Promise.all([seeQuestion(ayse, 3), seeQuestion(kemal, 3)]);

  // Going back from a running duel asks for a confirmation first. Leaving makes the other player
  // win, whatever the score was.
  await kemal.press('header_back');
  await kemal.press('EVET');
  await ayse.see('Zafer');
  await ayse.press('SONUÇ');
  await ayse.see('KAZANAN', 'Rakibin düelloyu terk etti.');
  expect(await ayse.page.getByTestId('duel_winner').innerText()).toMatch(/^Ayşe/);
});

// Both buttons share a test id, and the second invitation takes the place of the first one when
// that disappears. A touch right after this move was meant for the first, so it must not send a
// request.
test('refuses no second invitation that has just moved under the finger', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.settle();
  for (const from of ['kemal', 'can']) await phone.control('duel', { from, to: 'ayse' });
  const refused: string[] = [];
  // Just DELETE requests are recorded, since a refusal is sent as one. The length of the list is
  // the number of refusals.
  phone.page.on('request', (request) => request.method() === 'DELETE' && refused.push(request.url()));
  await phone.open('StartDuelDetail');
  const cancelButtons = phone.page.getByTestId('rejectDuel');
  await expect.poll(() => cancelButtons.count()).toBe(2);
  // The delay holds back responses from this path until `clear`. That leaves time to stop the
  // page's clock before the list shrinks from two invitations to one.
  await phone.control('delay', { path: '/Duel/Requests', ms: 60_000 });
  await phone.press('rejectDuel');
  // With the clock stopped, no time passes for the app between the move of the button and the
  // touch, however slow the test runs.
  await phone.pauseClock();
  await phone.control('clear');
  await expect.poll(() => cancelButtons.count()).toBe(1);
  await phone.touchTooSoon('rejectDuel');
  // One refusal is the deliberate one from before. The early touch has added none, while the later
  // press has to bring the count to two.
  expect(refused).toHaveLength(1);
  await phone.press('rejectDuel');
  await expect.poll(() => refused.length).toBe(2);
});

test('keeps a duel running when somebody else accepts an older request of a player', async () => {
  const [ayse, kemal] = await openTwo();
  const can = await openPhone();
  await can.startAs('can');
  // The home screen would announce the requests in a dialog.
  await Promise.all([ayse.settle(), can.settle()]);
  // This request to Can is the older one. Its id is kept to open the same duel on Can's phone
  // later, when Ayşe is already playing against Kemal.
  const { formId } = (await ayse.control('duel', { from: 'ayse', to: 'can' })) as { formId: number };
  await ayse.control('duel', { from: 'kemal', to: 'ayse' });
  await Promise.all([ayse.open('StartDuelDetail'), can.open('StartDuelDetail')]);
  await ayse.press('Kabul Et');
  await kemal.open('StartDuel');
  await kemal.press('Düello isteğin kabul edildi!');
  await Promise.all([options(ayse).first().waitFor(), options(kemal).first().waitFor()]);

  // Can still has the old request on his screen and accepts it. He gets an explanation, and Ayşe's
  // duel must go on undisturbed.
  await can.press('Kabul Et');
  await can.see(/^Rakibin şu anda başka bir düelloda/);
  await can.press('KAPAT');

  // After a reload, the banner leads back to the duel, not to the pending request.
  await ayse.page.reload();
  await ayse.press('Rakibin bekliyor!');
  await options(ayse).first().waitFor();

  // Not every server refuses the acceptance.
  await can.control('accept', { from: 'ayse', to: 'can' });
  await can.open('Quiz', { formDetail: { FormId: formId, FormUType: 'DUEL' } });
  await can.see('Ayşe Yılmaz');
  await can.press('Vazgeç');
  await can.waitForRoute('StartDuelDetail');
  // By now, the time for the first question may have run out.
  const number = parseInt(await ayse.find(/^\d\/5$/).innerText());
  await Promise.all([options(ayse).first().click(), options(kemal).first().click()]);
  await Promise.all([seeQuestion(ayse, number + 1), seeQuestion(kemal, number + 1)]);
});

test('shows the final result to a player who left without a connection', async () => {
  const [ayse, kemal] = await openTwo();
  ayse.allowConsoleError(/WebSocket|503/);
  await startDuel(ayse, kemal);
  // Ayşe gives the right answer and Kemal a wrong one, which puts her ahead after the first
  // question.
  await Promise.all([ayse.press('USB-C'), kemal.press('Micro USB')]);
  await seeQuestion(ayse, 2);
  // The loss lasts longer than the visit to the background, so her app can't hear at once how the
  // duel ended. The final result has to replace the score it knew, and names Kemal.
  await ayse.control('disconnect', { user: 'ayse', ms: 30_000 });
  await backgroundApp(ayse, async () => undefined, 1);
  await ayse.press('TAMAM');
  // When Ayşe left, she was ahead.
  await ayse.see('KAZANAN');
  expect(await ayse.page.getByTestId('duel_winner').innerText()).toMatch(/^Kemal/);
});

// Two responses are held back: the details of a duel opened from a notification, and the
// acceptance of its request. Both arrive while Ayşe is in a quiz, and neither may take her out of
// it.
test("doesn't interrupt a quiz when a duel is accepted or found late", async () => {
  const ayse = await openPhone();
  await ayse.control('reset');
  await ayse.startAs('ayse');
  await ayse.waitForHome();
  await ayse.control('join', { user: 'ayse', form: 3001 });
  const { formId } = (await ayse.control('duel', { from: 'kemal', to: 'ayse' })) as { formId: number };
  await ayse.control('delay', { path: `/Forms/${formId}`, ms: 60_000 });
  // The wait is set up before the notification is opened, because a response that came earlier
  // would be missed.
  const isFound = ayse.page.waitForResponse((response) => response.url().includes(`/Forms/${formId}`));
  await ayse.call('brelliumPush', 'opened', { title: 'Düello', url: `brellium://duels/${formId}` });
  await ayse.open('StartDuelDetail');
  await ayse.control('delay', { path: '/Duel/Requests', method: 'PATCH', ms: 60_000 });
  await ayse.press('Kabul Et');
  await ayse.page.goBack();
  await ayse.open('Quiz', { formDetail: { FormId: 3001, FormUType: 'QUIZ' } });
  await ayse.see('48');
  const isAccepted = ayse.page.waitForResponse(/Duel\/Requests\?partyUId/);
  await ayse.control('clear');
  await Promise.all([isAccepted, isFound]);
  // Both late responses have arrived by now. If one of them had opened the duel, this option would
  // be gone and the quiz couldn't award its points.
  await ayse.press('48');
  await ayse.see('Puan: 10');
});

test('connects again when an attempt to connect is never answered', async () => {
  const [ayse, kemal] = await openTwo();
  ayse.allowConsoleError(/WebSocket/);
  // The silence begins before the duel starts, so the first attempt to connect already runs into
  // it.
  await ayse.control('silence', { user: 'ayse', ms: 120_000 });
  await startDuel(ayse, kemal);
  await ayse.see('Mücadele başlıyor...');
  // The first attempt still waits, but the next one gets through.
  await ayse.control('silence', { user: 'ayse' });
  await options(ayse).first().waitFor();
});

test('connects again when a new connection stays silent', async () => {
  const [ayse, kemal] = await openTwo();
  let isSilent = true;
  // A routed socket that isn't passed on to the server looks open to the page but never receives
  // anything. The first one stays like that; the flag then turns false, and later ones are
  // connected. The route must exist before the duel opens its socket.
  await ayse.page.routeWebSocket(/quizhub/, (socket) => {
    if (!isSilent) socket.connectToServer();
    isSilent = false;
  });
  await startDuel(ayse, kemal);
  await options(ayse).first().waitFor();
});

test('shows a lost connection before the first question, and lets the player leave', async () => {
  const [ayse, kemal] = await openTwo();
  ayse.allowConsoleError(/WebSocket|503/);
  // `startDuel` would let Ayşe in at once. Kemal's clock has to stop before she enters, or the
  // first question could appear.
  await agreeOnDuel(ayse, kemal);
  // The first question waits until Kemal is ready.
  await kemal.pauseClock();
  await ayse.press('Düello isteğin kabul edildi!');
  await ayse.see('Kemal Sönmez');
  await ayse.control('disconnect', { user: 'ayse', ms: 2000 });
  await ayse.see('Bağlantı bekleniyor...');
  await ayse.press('Vazgeç');
  await ayse.waitForRoute('StartDuel');
});

test('shows a challenge on every screen until it is withdrawn', async () => {
  const [ayse, kemal] = await openTwo();
  await kemal.open('Settings');
  // While the number of remaining duels is unknown, the app must not say that there are none.
  ayse.allowConsoleError(/500/);
  // Up to nine requests fail, so that repeated attempts don't succeed too early. `clear` ends this
  // once the challenge is sent.
  await ayse.control('fail', { path: '/Duel/Remaining', times: 9 });
  await challengeKemal(ayse);
  await ayse.control('clear');
  await kemal.see('Bekleyen düello isteğin var.');
  // Looking at the request and going back doesn't answer it, so the banner has to return.
  await kemal.open('Notifications');
  await kemal.press('Ayşe Yılmaz seni düelloya davet ediyor.');
  await kemal.see('Kabul Et');
  await kemal.press('header_back');
  await kemal.see('Bekleyen düello isteğin var.');
  await ayse.press('DEVAM ET');
  await ayse.press('Davetler');
  await ayse.press('İptal Et');
  await ayse.see('Şu an herhangi bir düello davetin bulunmuyor');
  // Nothing was pressed on Kemal's phone since the banner came back. The withdrawal alone has to
  // remove it.
  await kemal.waitUntilGone('Bekleyen düello isteğin var.');

  // Kemal rejects another request, and opens another screen before the server responds. No banner may offer the request
  // again.
  const { formId } = (await ayse.control('duel', { from: 'ayse', to: 'kemal' })) as { formId: number };
  await kemal.open('ViewDuelRequest', { Form: { FormId: formId, FormUType: 'DUEL' } });
  await kemal.control('delay', { path: '/Duel/Reject', ms: 60_000 });
  await kemal.press('REDDET');
  await kemal.open('Help');
  await kemal.control('clear');
  await kemal.press('TAMAM');
  // Help was opened on top of the rejected request, yet one step back must reach the notifications
  // and not the request.
  await kemal.press('header_back');
  await kemal.waitForRoute('Notifications');
});

test('takes players who give up out of the search', async () => {
  const [ayse, kemal] = await openTwo();
  await Promise.all([ayse.open('StartDuelDetail'), kemal.open('StartDuelDetail')]);
  await ayse.press('RAKİP ARA');
  await ayse.press('Vazgeç');
  // Kemal may only start once Ayşe's search has ended, or the two could be matched rightly.
  await ayse.waitUntilGone('Rakip Aranıyor');
  await kemal.press('RAKİP ARA');
  // Without another user in the search, the back end plays the rival.
  await kemal.see('Kemal Sönmez');
  // `count` doesn't wait, so the check has to follow the appearance of the duel's screen.
  expect(await kemal.page.getByText('Ayşe Yılmaz').count()).toBe(0);
});

test('finds a rival despite short connection losses', async () => {
  const [ayse] = await openTwo();
  ayse.allowConsoleError(/WebSocket|503/);
  await ayse.open('StartDuelDetail');
  // The first connection is refused with a 503, and a later one is cut during the search. The
  // search has to survive both.
  await ayse.control('fail', { path: '/quizhub', status: 503 });
  await ayse.press('RAKİP ARA');
  await ayse.see('Rakip Aranıyor');
  await ayse.control('disconnect', { user: 'ayse', ms: 1000 });
  // The duel's details fail to load at first, and the app isn't ready without them.
  ayse.allowConsoleError(/500/);
  await ayse.control('fail', { path: '/Users/Current/Forms/' });
  await seeQuestion(ayse, 1);
  await options(ayse).first().waitFor();
});

test('cancels the search for a rival when the user looks for a friend', async () => {
  const [ayse] = await openTwo();
  const poolRequests: string[] = [];
  ayse.page.on('request', (request) => /Duel\/Pool/.test(request.url()) && poolRequests.push(request.method()));
  await ayse.open('StartDuelDetail');
  await ayse.see('RAKİP ARA');
  // With the clock stopped, both clicks happen at the same moment for the app, before any timer of
  // the first one can fire.
  await ayse.pauseClock();
  await ayse.find('RAKİP ARA').click();
  await ayse.find('Arkadaşına Davet Gönder').click();
  // This runs the timers of the next two seconds. A request to join the search that was merely
  // postponed would be sent now and show up in the list.
  await ayse.page.clock.runFor(2000);
  await ayse.page.clock.resume();
  await ayse.see('Ahmet Polat');
  expect(poolRequests).toEqual([]);
  await ayse.type('Arama', 'yok böyle biri');
  await ayse.see('Kayıt bulunamadı');
  await ayse.press('header_back');
  await ayse.press('RAKİP ARA');
  await ayse.press('Vazgeç');
});

test('lets a player leave and return while the rival is away', async () => {
  const [ayse, kemal] = await openTwo();
  const { formId } = (await ayse.control('duel', { from: 'ayse', to: 'kemal' })) as { formId: number };
  await kemal.open('StartDuelDetail');
  // The first attempt to load the request fails, so that Kemal has to use the retry before he can
  // start.
  kemal.allowConsoleError(/500/);
  await kemal.control('fail', { path: `/Forms/${formId}` });
  await kemal.open('ViewDuelRequest', { Form: { FormId: formId, FormUType: 'DUEL' } });
  await kemal.press('try_again');
  await kemal.see('Genel Kültür');
  await kemal.press('HEMEN BAŞLA');
  // Giving up while Ayşe is still absent doesn't end the duel. The banner takes him back into it.
  await kemal.press('Vazgeç');
  await kemal.press('Rakibin bekliyor!');
  // The players' names fail to load. They arrive once both players are connected.
  ayse.allowConsoleError(/500/);
  await ayse.control('fail', { path: `/Forms/${formId}/Stats` });
  await ayse.call('brelliumPush', 'opened', { title: 'Düello', url: `brellium://duels/${formId}` });
  await ayse.see('Kemal Sönmez');
  await Promise.all([seeQuestion(ayse, 1), seeQuestion(kemal, 1)]);

  await kemal.press('header_back');
  await kemal.press('EVET');
  await ayse.see('Zafer');
  // An alert about an expired duel would appear after a second.
  await ayse.page.waitForTimeout(2000);
  await ayse.press('SONUÇ');
  await ayse.see('KAZANAN');
});
