/*
 * Checks the search in a ranking, and the introduction to the best of the month, which gives way
 * to the table itself once it has been seen.
 */
import { test } from 'vitest';
import { setupPhones } from './harness';

const openPhone = setupPhones();

test('finds users in a ranking regardless of letter case', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.open('AllLeaderboard');
  await phone.press('ranking_search');
  await phone.see(/^Kullanıcı Aramaya Başla/);
  await phone.type('Arama', 'YILMAZ');
  await phone.see('Ayşe Yılmaz');
  await phone.type('Arama', 'qq');
  await phone.see('"qq" için sonuç bulunamadı.');
  await phone.press('search_clear');
  await phone.see(/^Kullanıcı Aramaya Başla/);
});

test('introduces the best of the month only once', async () => {
  const phone = await openPhone('TuvWendax');
  await phone.startAs('ayse');
  await phone.open('Gallery', { area: 'Rankings' });
  await phone.press('load_best');
  await phone.press('Hemen Başla');
  await phone.see(/ Ayı Enleri$/, 'Satış');
  await phone.press('Tamam');
  await phone.see(/ Ayı Enler Tablosu$/);
  await phone.press('best_close');
  // The second opening goes straight to the table, without 'Hemen Başla'.
  await phone.press('best_of_month');
  await phone.see(/ Ayı Enler Tablosu$/);
});
