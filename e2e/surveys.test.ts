/*
 * Checks the survey lists and a campaign that announces surveys, both as the user ayse but for
 * different tenants. Texts that should disappear are awaited with `waitUntilGone`, since the old
 * list may stay visible for a moment after a press.
 */
import { expect, test } from 'vitest';
import { setupPhones } from './harness';

const openPhone = setupPhones();

test('lists open and past surveys separately', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('NewSurvey');
  await phone.see('Çalışan Memnuniyeti', 'Yemekhane Anketi');
  await phone.press('Geçmiş');
  await phone.see('Taşınma Anketi');
  await phone.waitUntilGone('Yemekhane Anketi');
  await phone.press('Taşınma Anketi');
  await phone.waitForRoute('StartQuiz');
  await phone.see('Soru Sayısı', 'Taşınma Anketi');
  // `count` doesn't wait, so the texts of the survey must be seen first. An empty screen would
  // pass too.
  expect(await phone.find('LİDERLİK TABLOSU').count()).toBe(0);
});

test('shows a campaign until the user opens its surveys', async () => {
  const phone = await openPhone('TuvWendax');
  await phone.startAs('ayse');
  // Close the tour of the first visit.
  await phone.press('tour_close');
  await phone.find('Devidi').dblclick();
  await phone.see('Yeni Devidi Yayında!', 'Birlikte Daha İyi');
  // The second press must not skip the announcement.
  await phone.waitForRoute('Index');
  await phone.page.goBack();
  // A notification may open another screen.
  await phone.open('Notifications');
  // The campaign must hide below another screen, yet return afterwards, because its button is
  // pressed next.
  await phone.waitUntilGone('Yeni Devidi Yayında!');
  await phone.page.goBack();
  await phone.press('Hemen Başla');
  await phone.waitForRoute('Survey');
  await phone.see('Çalışan Memnuniyeti');
  await phone.press('Çalışan Görüşü');
  await phone.press('Ürün Geliştirme');
  await phone.see('Yeni Uygulama Fikirleri');
  await phone.waitUntilGone('Çalışan Memnuniyeti');
});
