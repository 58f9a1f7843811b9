/*
 * Writes tickets and replies to support, and checks that no text is lost or sent twice when a
 * request fails. A ticket takes two requests, one to `/api/Topics` and one to `/api/Posts`, so a
 * failure can fall between them. `fail` stands for a request that was refused, `dropResponse` for
 * one that was applied although the app never hears of it. The number of visible tickets or
 * messages at the end shows whether a repetition created a duplicate.
 */
import { expect, test } from 'vitest';
import type { Phone } from './Phone';
import { setupPhones } from './harness';
import { choosePhoto, photo } from './photo';

const openPhone = setupPhones();

/** The app looks for unread answers at start and when the drawer opens. Screens that are opened later show the mark. */
const waitForUnreadAnswer = (phone: Phone) =>
  phone.page.waitForFunction(() => localStorage.getItem('Demo/sync/unreadFeedbackList') === 'btrue');

const addPhoto = (phone: Phone) => choosePhoto(phone, 'Fotoğraf Yükle');

test('keeps the text and photos of a failed ticket, and creates only one', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  phone.allowConsoleError(/500/);
  await phone.open('Feedback', { categoryId: 64 });
  await phone.see('Sorun', 'Uygulama çalışmıyor');
  // Spaces alone count as an empty message.
  await phone.type('Mesajınız...', '  ');
  await phone.press('sendFeedback');
  await phone.see('* Açıklama eklemek zorunludur.');
  await phone.type('Mesajınız...', 'Açılışta kapanıyor.');
  // The file keeps the other properties of the sample photo, but its bytes are no picture. The app
  // has to report that in a dialog, and the form must stay usable.
  await choosePhoto(phone, 'Fotoğraf Yükle', { ...photo, buffer: Buffer.from('Half a picture') });
  await phone.press('KAPAT');
  await phone.control('delay', { path: '/api/Upload', ms: 60_000 });
  await addPhoto(phone);
  // The button is busy, because the ticket would be sent without the photo.
  await phone.page.locator('[data-testid="sendFeedback"][aria-busy="true"]').waitFor();
  await phone.control('clear');
  await phone.see('photo_1');

  // Here the first of the two requests fails, so nothing exists on the server yet. Text and photo
  // have to stay in the form.
  await phone.control('fail', { path: '/api/Topics', method: 'POST' });
  await phone.press('sendFeedback');
  await phone.press('Tamam');
  await phone.see('photo_1');

  // This time the ticket is created, but its message fails. The next attempt must add the message
  // to that ticket, which the count of 1 further down confirms.
  await phone.control('fail', { path: '/api/Posts', method: 'POST' });
  await phone.press('sendFeedback');
  await phone.press('Tamam');
  await phone.page.goBack();
  await phone.waitUntilGone('Mesajınız...');
  // The form is opened without a category now. The category, text and photo must all come from the
  // draft that was kept when the user left.
  await phone.open('Feedback');
  await phone.see('photo_1', 'Uygulama çalışmıyor');
  expect(await phone.find('Mesajınız...').inputValue()).toBe('Açılışta kapanıyor.');

  await phone.press('sendFeedback');
  await phone.press('Geri Bildirimlerimi Gör');
  let photoLoads = 0;
  // `Number` turns a match into 1 and anything else into 0, so the sum is the number of responses
  // for uploaded pictures. Opening the ticket must cause exactly one.
  phone.page.on('response', (response) => void (photoLoads += Number(response.url().includes('/uploads/'))));
  await phone.press('Detay: Uygulama çalışmıyor');
  await phone.see('Açılışta kapanıyor.', 'photo_1');
  await phone.find('photo_1').locator('img').waitFor();
  await phone.page.goBack();
  await phone.see('Yeni görev önerisi');
  // The filter leaves out matches on screens that are hidden.
  expect(await phone.page.getByText('Uygulama çalışmıyor').filter({ visible: true }).count()).toBe(1);
  await phone.page.goBack();
  await phone.see('Öneri');
  expect(await phone.find('Mesajınız...').inputValue()).toBe('');
  expect(photoLoads).toBe(1);
});

test("doesn't send a ticket again when its response was lost", async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  phone.allowConsoleError(/ERR_INCOMPLETE|Failed to fetch/);
  await phone.open('Feedback', { categoryId: 64 });
  await phone.type('Mesajınız...', 'Açılışta kapanıyor.');
  // Both requests reach the server, but neither response arrives. The app has to find out by
  // itself that the ticket and its message exist, instead of creating them again.
  await phone.control('dropResponse', { path: '/api/Topics', method: 'POST' });
  await phone.control('dropResponse', { path: '/api/Posts', method: 'POST' });
  await phone.press('sendFeedback');
  await phone.press('Geri Bildirimlerimi Gör');
  await phone.press('Detay: Uygulama çalışmıyor');
  await phone.waitForRoute('FeedbackDetail');
  await phone.see('Açılışta kapanıyor.');
  await phone.page.goBack();
  await phone.see('Yeni görev önerisi');
  expect(await phone.page.getByText('Uygulama çalışmıyor').filter({ visible: true }).count()).toBe(1);
  await phone.page.goBack();
  await phone.see('Öneri');
  expect(await phone.find('Mesajınız...').inputValue()).toBe('');
});

test('shows a text for a ticket without messages', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  // The response has page information but no list of messages at all, which the screen must treat
  // like an empty one.
  await phone.page.route(/\/Topics\/\d+\/Posts/, (route) => route.fulfill({ json: { PageNumber: 1, HasNext: false } }));
  await phone.open('MyFeedback');
  await phone.press('Detay: Yeni görev önerisi');
  await phone.see('Yeni mesajınız yok');
});

test('marks an answer until it is read, and the next one after a reply', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await waitForUnreadAnswer(phone);
  await phone.open('Feedback');
  await phone.see('Okunmamış cevap');
  await phone.press('Geri Bildirimlerim, Okunmamış cevap');
  phone.allowConsoleError(/500/);
  // The conversation fails to load, so the user hasn't read the answer. Its mark must still be
  // there after going back.
  await phone.control('fail', { path: '/Posts' });
  await phone.press('Detay: Puanlarım eksik');
  await phone.see('TEKRAR DENE');
  await phone.page.goBack();
  await phone.see('Okunmamış cevap');
  await phone.press('Detay: Puanlarım eksik');
  await phone.press('Aksiyonlar');
  await phone.see('Cevap Yaz');
  // Going back closes the menu of actions and leaves the conversation open, so the menu can be
  // opened again.
  await phone.page.goBack();
  await phone.waitUntilGone('Cevap Yaz');
  await phone.press('Aksiyonlar');
  await phone.press('Cevap Yaz');
  await phone.press('sendFeedback');
  await phone.see('* Açıklama eklemek zorunludur.');
  await phone.type('Mesajınız...', 'Hâlâ görünmüyor.');
  await phone.press('sendFeedback');
  await phone.press('Ana Sayfaya Dön');
  await phone.see('Hâlâ görünmüyor.');
  await phone.page.goBack();
  await phone.see('Beklemede');
  await phone.waitUntilGone('Okunmamış cevap');

  await phone.control('support', { text: 'Şimdi yüklendi.' });
  await phone.open('Index');
  // Opening the drawer makes the app look for unread answers, so the new answer is noticed without
  // a restart.
  await phone.press('MainMenuIcon');
  await waitForUnreadAnswer(phone);
  await phone.open('MyFeedback');
  await phone.see('Okunmamış cevap');
  await phone.press('Detay: Puanlarım eksik');
  await phone.see('Hâlâ görünmüyor.', 'Şimdi yüklendi.');
  await phone.press('Aksiyonlar');
  // The server has applied the change, so the app doesn't ask the user to try again.
  phone.allowConsoleError(/ERR_INCOMPLETE|Failed to fetch/);
  await phone.control('dropResponse', { path: '/api/Topics', method: 'POST' });
  await phone.press('Çözüldü olarak işaretle');
  await phone.press('Listeyi Gör');
  await phone.waitUntilGone('Cevaplandı');
  await phone.waitUntilGone('Okunmamış cevap');
});

test('sends the same words again once support has answered, even after a lost response', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  phone.allowConsoleError(/ERR_INCOMPLETE|500/);
  await phone.open('FeedbackReply', { topic: { TopicId: 1, Name: 'Puanlarım eksik' } });
  await phone.type('Mesajınız...', 'Teşekkürler');
  await phone.control('dropResponse', { path: '/api/Posts', method: 'POST' });
  // The app can't look the conversation up either, so it can't tell whether the first message was
  // saved and has to say so.
  await phone.control('fail', { path: '/Topics/1/Posts' });
  await phone.press('sendFeedback');
  await phone.see(/^İşlemin gerçekleşip gerçekleşmediği anlaşılamadı/);
  // After this answer, the same words are a new message and no repetition. Two copies must be
  // visible in the end: the one whose response was lost, and the one sent now.
  await phone.control('support', { text: 'Başka bir şey var mı?' });
  await phone.press('Tamam');
  await phone.press('sendFeedback');
  await phone.press('Geri Bildirimlerimi Gör');
  await phone.press('Detay: Puanlarım eksik');
  await phone.see('Başka bir şey var mı?');
  expect(await phone.page.getByText('Teşekkürler', { exact: true }).filter({ visible: true }).count()).toBe(2);
});

test('adds a reply to the conversation, even if the user has gone back before the response', async () => {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.open('MyFeedback');
  await phone.press('Detay: Puanlarım eksik');
  await phone.press('Aksiyonlar');
  await phone.press('Cevap Yaz');
  await phone.type('Mesajınız...', 'Hâlâ görünmüyor.');
  // The response is held back until the user is in the conversation again. The reply must then
  // appear there without a reload.
  await phone.control('delay', { path: '/api/Posts', method: 'POST', ms: 60_000 });
  await phone.press('sendFeedback');
  await phone.page.goBack();
  await phone.see('Merhaba Ayşe, puanların bugün yüklenecek.');
  await phone.control('clear');
  await phone.see('Geri Bildirimin Gönderildi', 'Hâlâ görünmüyor.');
  // The first step back closes just the confirmation. The conversation behind it must remain.
  await phone.page.goBack();
  await phone.waitUntilGone('Geri Bildirimin Gönderildi');
  await phone.waitForRoute('FeedbackDetail');
});

test('confirms a sent ticket once another dialog is closed', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('Feedback', { categoryId: 64 });
  await phone.type('Mesajınız...', 'Açılışta kapanıyor.');
  await phone.control('delay', { path: '/api/Topics', method: 'POST', ms: 60_000 });
  await phone.press('sendFeedback');
  await phone.page.goBack();
  await phone.open('Settings');
  await phone.press('exit');
  await phone.see('Çıkmak istediğinden emin misin?');
  // The message is sent after the ticket, so its response marks the end of sending. At that moment
  // the question about signing out is still open, and the confirmation has to wait for its turn.
  const isAnswered = phone.page.waitForResponse(/\/api\/Posts/);
  await phone.control('clear');
  await isAnswered;
  await phone.press('KAPAT');
  await phone.see('Geri Bildirimin Gönderildi');
});
