/*
 * Buys vouchers, uses goods and converts points as a user would, and checks what the screens say
 * when a response comes late, fails or gets lost. The tests take their phone from openAs, directly
 * or through openVoucher, which stops one press short of the purchase. phone.control then disturbs
 * the requests to a given path, so it has to run before the press that sends the request. A delay
 * of a minute keeps a response away for as long as a test needs, and "clear" ends it early.
 */
import { expect, test } from 'vitest';
import { setupPhones } from './harness';
import { restartWhileSending } from './restartWhileSending';

const openPhone = setupPhones();
const unseenResult = /^You haven't seen the result/;

/**
 * The order matters: the reset comes before the sign-in, so that the user doesn't start with what
 * an earlier test has bought or spent, and the route is opened only for a signed-in user.
 */
async function openAs(userName: string, theme: string, route: string, params?: object) {
  const phone = await openPhone(theme);
  await phone.control('reset');
  await phone.startAs(userName);
  await phone.open(route, params);
  return phone;
}

/** Opens a voucher and accepts its terms. Another press of "savePurchaseGoods" buys it. */
async function openVoucher() {
  const phone = await openAs('ayse', 'Hollisbrand', 'ExternalMarket');
  await phone.press('Shopping Voucher');
  await phone.press('goods_terms');
  await phone.press('savePurchaseGoods');
  return phone;
}

test('buys a voucher once its terms are accepted, and shows its code', async () => {
  const phone = await openAs('ayse', 'Velmora', 'ExternalMarket');
  await phone.press('Alışveriş Çeki');
  await phone.see('Satın Alma Bedeli');
  // This has to be checked before the terms are pressed, because that press enables the button.
  expect(await phone.find('savePurchaseGoods').isDisabled()).toBe(true);
  await phone.press('goods_terms');
  await phone.see(/^Çek tek seferde/);
  // A double press accepts the terms, but buys nothing.
  await phone.find('savePurchaseGoods').dblclick();
  // The price is still on the screen, so the second half of the double press hasn't bought the
  // voucher. Only the separate press below does.
  await phone.see('Satın Alma Bedeli');
  await phone.press('savePurchaseGoods');
  await phone.see(/^Satın alma işlemi Perakende ekibi/, '850');
  await phone.press('KAPAT');

  await phone.open('Goods', { isGood: true });
  await phone.press('goods_groceries');
  await phone.press('Kullan');
  await phone.press('QR Kod');
  await phone.see(/^BRL-\d{6}$/, 'Şifre');

  // The switch can be turned off again, which returns the voucher.
  await phone.press('Kullandım');
  await phone.press('Tamam');
  await phone.press('Evet');
  await phone.see('3');
});

test("lists a purchased voucher among the user's goods, and lets them use it", async () => {
  const phone = await openVoucher();
  await phone.press('savePurchaseGoods');
  await phone.press('CLOSE');
  await phone.open('Goods', { isGood: true });
  await phone.press('Lifestyle');
  await phone.press('Vouchers');
  await phone.press('Shopping Voucher');
  await phone.press('Use');
  await phone.see(/^Your request to use the reward/);
});

test("doesn't show the result of a purchase to the next user", async () => {
  const phone = await openVoucher();
  // The purchase stays without a response while the user goes to the settings and asks to log out.
  await phone.control('delay', { path: '/Purchase', ms: 60_000 });
  await phone.press('savePurchaseGoods');
  await phone.open('Settings');
  await phone.press('Log out');
  await phone.see('LOG OUT');
  // The wait starts before the delay is lifted, or a quick response could pass unnoticed. It ends
  // before the log-out is confirmed, so the purchase is settled while its buyer is still signed
  // in.
  const balance = phone.page.waitForResponse(/\/RemainingBalance/);
  await phone.control('clear');
  await balance;
  await phone.press('LOG OUT');
  await phone.signIn('kemal');
  await phone.waitForRoute('Index');
});

test('says on the sign-in screen that a purchase may have gone through', async () => {
  const phone = await openVoucher();
  await phone.control('delay', { path: '/Purchase', ms: 60_000 });
  await phone.press('savePurchaseGoods');
  await phone.open('Settings');
  await phone.press('Log out');
  // Unlike in the test above, the delay still holds here, so the session ends before the result of
  // the purchase is known.
  await phone.press('LOG OUT');
  await phone.see(unseenResult, 'login_username');
  await phone.press('CLOSE');
  // The alert still returns the focus when it has faded out.
  await phone.waitUntilGone(unseenResult);
  await phone.control('clear');
  await phone.signIn('ayse');
  await phone.see('Monthly Units');
  // count() doesn't wait, so the home screen has to be visible first. On a page that is still
  // loading, the check would pass without proving anything.
  expect(await phone.find(unseenResult).count()).toBe(0);
});

test('says once after a restart that a purchase may have gone through', async () => {
  const phone = await openVoucher();
  await restartWhileSending(phone, 'savePurchaseGoods', '/Purchase');
  await phone.see(unseenResult);
  await phone.press('CLOSE');
  // A second start shows that closing the alert has settled the matter for good.
  await phone.start();
  await phone.waitForRoute('Index');
  await phone.see('Monthly Units');
  expect(await phone.find(unseenResult).count()).toBe(0);
});

test('opens the voucher market without the goods of the other market', async () => {
  const phone = await openAs('ayse', 'Velmora', 'ExternalMarket');
  await phone.see('Alışveriş Çeki');
  await phone.press('Tamsel Market');
  await phone.see('Telefon');
  await phone.press('header_back');
  await phone.control('delay', { path: '/RewardGroups/Store', ms: 60_000 });
  await phone.open('ExternalMarket');
  await phone.see('Puan Harca');
  // The new list is held back at this point, so goods of the other market that were left on the
  // screen would still be found.
  expect(await phone.find('Telefon').count()).toBe(0);
  await phone.control('clear');
  await phone.see('Alışveriş Çeki');
});

test('shows the vouchers at once when the market is opened again', async () => {
  const phone = await openAs('ayse', 'Velmora', 'ExternalMarket');
  await phone.see('Alışveriş Çeki');
  await phone.press('header_back');
  await phone.control('delay', { path: '/Store', ms: 60_000, times: 9 });
  await phone.open('ExternalMarket');
  // The responses are held for a minute, so vouchers that appear now must come from what the app
  // has kept since the first visit.
  await phone.see('Alışveriş Çeki');
  await phone.control('clear');
});

test('reports a failed request to use a reward, which stays unused', async () => {
  const phone = await openAs('ayse', 'Demo', 'Goods', { isGood: true });
  // The failure meets the first request only. The second attempt below succeeds without a "clear",
  // which also shows that the reward wasn't used up.
  await phone.control('fail', { path: '/UsageRequest' });
  phone.allowConsoleError(/500/);
  await phone.press('Sinema Bileti');
  await phone.press('Kullan');
  await phone.see(/^İşlemin gerçekleşip gerçekleşmediği anlaşılamadı/);
  await phone.press('KAPAT');
  await phone.press('Sinema Bileti');
  await phone.press('Kullan');
  await phone.see(/^Ürünü kullanma talebin alındı/);
});

test("shows a member's purchases to a manager, who can't use them", async () => {
  const phone = await openAs('kemal', 'Demo', 'Index');
  await phone.press('MainMenuIcon');
  await phone.press('Ekip Modu');
  await phone.open('Goods', { isGood: true });
  await phone.press('manager_select');
  await phone.press('Takım Ara');
  await phone.press('autocomplete_t1');
  await phone.see('Kuzey Ürünleri', 'Kullanıcı Seçimi Yapın');
  await phone.press('Ayşe Yılmaz');
  await phone.press('KAPAT');
  await phone.see('Ayşe Yılmaz Ürünleri');
  await phone.press('Sinema Bileti');
  await phone.see(/Kazanım Tarihi/, 'KAPAT');
  // The details are already open at this point, so a button for using the reward would have been
  // found.
  expect(await phone.find('Kullan').count()).toBe(0);
});

test('converts points once, even if the response is lost', async () => {
  const phone = await openAs('ayse', 'Dunmar', 'ChangeScore');
  await phone.see('1.200');
  await phone.type('score', '300');
  await phone.press('Dönüştür');
  phone.allowConsoleError(/ERR_INCOMPLETE/);
  await phone.control('dropResponse', { path: '/Talqora/Instructions' });
  await phone.control('delay', { path: '/RemainingBalance', ms: 60_000, times: 9 });
  // If both presses were sent, 600 points would be left of the 1.200 instead of the 900 expected
  // below.
  await phone.find('Onayla').dblclick();
  // The result doesn't wait for the balance.
  await phone.see(/^Dönüştürme işleminin sonucu alınamadı/);
  await phone.press('KAPAT');
  await phone.control('clear');
  // The balance shows what has happened. The amount is cleared, so that it isn't sent again.
  await phone.see('900');
  expect(await phone.find('score').inputValue()).toBe('');
});
