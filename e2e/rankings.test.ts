import { test } from 'vitest';
import { setupPhones } from './harness';

const openPhone = setupPhones();

test('Somebody is found in a ranking however they are written, and an emptied field finds nobody', async () => {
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

test("A new table of the month's best introduces its winners once", async () => {
  const phone = await openPhone('TuvWendax');
  await phone.startAs('ayse');
  await phone.open('Gallery', { area: 'Rankings' });
  await phone.press('load_best');
  await phone.press('Hemen Başla');
  await phone.see(/ Ayı Enleri$/, 'Satış');
  await phone.press('Tamam');
  await phone.see(/ Ayı Enler Tablosu$/);
  await phone.press('best_close');
  await phone.press('best_of_month');
  await phone.see(/ Ayı Enler Tablosu$/);
});
