import { expect, test } from 'vitest';
import { supportLinks } from './supportLinks';

const reward = { UserRewardId: 1, RewardUId: 'r', Name: 'Kahve & Çay & "Su"', PurchaseSummaries: [{ Value: 'A#1' }] };
const ofUser = { user: { PartyUId: 'u', Code: 'ayse', Name: 'Ayşe Yılmaz' }, appName: 'Tamsel' };
const gsm = { Code: 'GSM', Value: '90555' };
const mail = { Code: 'Mail', Value: 'help@firm.test' };

test('encodes special characters in names and codes', () => {
  const links = supportLinks(reward, { ...ofUser, channels: [gsm, mail] });
  const chat = new URL(links.chat?.url ?? '');
  expect(chat.searchParams.get('phone')).toBe('90555');
  expect(chat.searchParams.get('text')).toBe(
    'Merhaba ben ayse Ayşe Yılmaz, Tamsel uygulamasındaki *Kahve   Çay & "Su"* isimli ürünün *A#1* ' +
      'kodunun kullanımı için destek istiyorum.',
  );
  const letter = new URL(links.mail?.url ?? '');
  expect(letter.pathname).toBe('help@firm.test');
  expect(letter.searchParams.get('subject')).toBe('Tamsel');
  expect(letter.searchParams.get('body')).toMatch(
    /^Merhaba ben ayse Ayşe Yılmaz Tamsel uygulamasındaki Kahve {3}Çay & "Su"/,
  );
});

test('offers only the channels of the tenant, but adds the default phone number to a mail address', () => {
  expect(supportLinks(reward, { ...ofUser, channels: [] })).toEqual({ chat: null, mail: null });
  expect(supportLinks(reward, { ...ofUser, channels: [gsm] }).mail).toBeNull();
  expect(supportLinks(reward, { ...ofUser, user: null, channels: [mail] }).chat?.url).toMatch(
    /text=Merhaba%2C%20Tamsel.*phone=90/,
  );
});
