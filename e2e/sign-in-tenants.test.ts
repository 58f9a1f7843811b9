import { expect, it } from 'vitest';
import { createPeople, usualPassword } from '#/server/world/people';
import { usePhones } from './harness';
import type { Phone } from './Phone';

const openPhone = usePhones();
const ayse = createPeople().all[0]!;

async function enterCode(phone: Phone) {
  await phone.see('login_otp_input');
  const { code } = (await phone.control('code')) as { code: string };
  await phone.type('login_otp_input', code);
  await phone.press(/^(Kodu Doğrula|Verify Code)$/);
}

const ways = {
  userName: (phone: Phone) => phone.signIn(ayse.userName),
  async phoneNumber(phone: Phone) {
    await phone.type('login_phone_number', ayse.phone);
    await phone.press('login_button');
    await enterCode(phone);
  },
  async email(phone: Phone) {
    await phone.type('login_username', ayse.email);
    await phone.press('privacy_policy');
    await phone.press('login_otp_verify');
    await enterCode(phone);
  },
  async nationalId(phone: Phone) {
    await phone.type('login_username', ayse.nationalId);
    await phone.type('login_phone_number', ayse.phone);
    await phone.press('privacy_policy');
    await phone.press('login_otp_verify');
    await enterCode(phone);
  },
  async directory(phone: Phone) {
    await phone.press('login_otp_verify');
    await phone.type('Kullanıcı adı', ayse.userName);
    await phone.type('Şifre', usualPassword);
    await phone.press('Giriş yap');
  },
  async introduction(phone: Phone) {
    await phone.press('Atla');
    await phone.press('Hemen Başla');
    await ways.userName(phone);
  },
  async pictures(phone: Phone) {
    await phone.press('4 / 4');
    await phone.press('Devam Et');
    await ways.userName(phone);
  },
  async introductionAndApp(phone: Phone) {
    await ways.introduction(phone);
    await phone.press('Zarel Saha');
  },
};

const themesByWay: Record<keyof typeof ways, string[]> = {
  userName: ['Demo', 'PoC', 'Hollisbrand', 'HollisbrandTest', 'DunmarIfa'],
  phoneNumber: ['Solvar', 'SolvarPre', 'Test', 'Test2', 'Grantopa'],
  email: ['TuvWendax', 'TuvWendaxTest'],
  nationalId: ['Dunmar'],
  directory: ['Orvik'],
  introduction: ['Velmora', 'VelmoraTest'],
  pictures: ['Lumbek'],
  introductionAndApp: ['Zarel', 'ZarelPVY'],
};
const rows = Object.entries(themesByWay).flatMap(([way, themes]) =>
  themes.map((theme) => [theme, way as keyof typeof ways] as const),
);

it.each(rows)('people of %s get in by %s, and are still in after a reload', async (theme, way) => {
  const phone = await openPhone(theme);
  await phone.start();
  await ways[way](phone);
  await phone.page.getByRole('tablist').waitFor();
  await phone.page.reload();
  // Of two applications people choose anew at every start.
  if (way === 'introductionAndApp') await phone.see('Zarel Saha');
  else await phone.page.getByRole('tablist').waitFor();
});

it('a firm without a server says so', async () => {
  const phone = await openPhone('Dev2');
  await phone.start();
  await phone.see(/sunucu/);
  expect(await phone.page.getByRole('textbox').count()).toBe(0);
});
