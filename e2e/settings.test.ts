import { test } from 'vitest';
import { usePhones } from './harness';

const openPhone = usePhones();

test('Questions stand under their tabs, one answer open at a time, and can be searched and loaded again', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  phone.expectComplaint(/500/);
  await phone.control('fail', { path: '/Faqs' });
  await phone.open('Help', { hashtag: 'Görevler' });
  await phone.press('try_again');
  await phone.press('Görevim neden onay bekliyor?');
  await phone.see(/^Biten görevler/);
  await phone.press('Sıralama nasıl hesaplanır?');
  await phone.see(/^Toplam değere göre/);
  await phone.seeNoMore(/^Biten görevler/);

  await phone.press('Puanlar');
  await phone.type('Arama', 'MARKET');
  await phone.seeNoMore('Puanlarım ne zaman yüklenir?');
  await phone.press('Puanımı nerede harcarım?');
  await phone.see('Market sayfasında.');
});
