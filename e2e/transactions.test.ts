import { test } from 'vitest';
import { usePhones } from './harness';

const openPhone = usePhones();

test('Totals open down to a single activity, and back leads up again before it leaves the page', async () => {
  const phone = await openPhone();
  await phone.control('sell', { user: 'ayse', activity: 'a1', count: 7 });
  await phone.startAs('ayse');
  // The sales have brought prizes as well.
  await phone.see('Ödül kazandın');
  await phone.press('KAPAT');
  await phone.open('TransactionDetail');
  await phone.press('activity_detail_0');
  await phone.see('Cihaz Satışı');
  await phone.press('activity_detail_0');
  await phone.seeNoMore('Cihaz Satışı');
  await phone.press('header_back');
  await phone.see('Cihaz Satışı');
  await phone.press('header_back');
  await phone.see('Performans');
  // Only some kinds of transactions can be narrowed down.
  await phone.press('4 / 5');
  await phone.see('transaction_filter');
  await phone.press('2 / 5');
  await phone.seeNoMore('transaction_filter');
});

test('A total that could not be loaded doesn’t read as nothing, and the others stand', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  phone.expectComplaint(/500/);
  await phone.control('fail', { path: '/OrderTransactions/Aggregated' });
  await phone.open('TransactionDetail');
  await phone.press('5 / 5');
  await phone.see('try_again');
  await phone.press('try_again');
  await phone.seeNoMore('try_again');
});
