/*
 * Signs a person in from the first screen of a theme, with the same steps for browsers and phones
 * because they go only through the `Phone` interface. `signInTo` looks the theme up in
 * `signInMethods`, a flat list derived from `themesByMethod`, and runs the method of that name.
 * The methods share two helpers, `signIn` for a password and `enterCode` for a code.
 */
import { createPeople, defaultPassword } from '#/server/world/people';

/** What both browser tests and phone tests can do. */
interface Phone {
  see(words: string): Promise<void>;
  press(words: string | RegExp): Promise<void>;
  type(field: string, text: string): Promise<void>;
  control(name: string): Promise<unknown>;
}

export const ayse = createPeople().all[0]!;

/** Signs in on the screen of tenants with user names. */
export async function signIn(phone: Phone, userName = ayse.userName, password = defaultPassword): Promise<void> {
  await phone.type('login_username', userName);
  await phone.type('login_password', password);
  await phone.press('login_otp_verify');
}

/**
 * Asks `control` for the code only after the input has been seen, so call this after the step that
 * leads to the code screen.
 */
async function enterCode(phone: Phone) {
  await phone.see('login_otp_input');
  const { code } = (await phone.control('code')) as { code: string };
  await phone.type('login_otp_input', code);
  // The anchors keep the pattern from matching a longer text that merely contains the label.
  await phone.press(/^(Kodu Doğrula|Verify Code)$/);
}

const methods = {
  userName: (phone: Phone) => signIn(phone),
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
  // Presses the button before typing: the name and password go into fields with Turkish labels,
  // not into `login_username` and `login_password`.
  async directory(phone: Phone) {
    await phone.press('login_otp_verify');
    await phone.type('Kullanıcı adı', ayse.userName);
    await phone.type('Şifre', defaultPassword);
    await phone.press('Giriş yap');
  },
  async introduction(phone: Phone) {
    await phone.press('Atla');
    await phone.press('Hemen Başla');
    await signIn(phone);
  },
  async pictures(phone: Phone) {
    await phone.press('4 / 4');
    await phone.press('Devam Et');
    await signIn(phone);
  },
  async introductionAndApp(phone: Phone) {
    await methods.introduction(phone);
    await phone.press('Zarel Saha');
  },
};

/**
 * The Record type makes a method without a list of themes a compile error. The theme names are
 * plain strings and are not checked.
 */
const themesByMethod: Record<keyof typeof methods, string[]> = {
  userName: ['Demo', 'PoC', 'Hollisbrand', 'HollisbrandTest', 'DunmarIfa'],
  phoneNumber: ['Solvar', 'SolvarPre', 'Test', 'Test2', 'Grantopa'],
  email: ['TuvWendax', 'TuvWendaxTest'],
  nationalId: ['Dunmar'],
  directory: ['Orvik'],
  introduction: ['Velmora', 'VelmoraTest'],
  pictures: ['Lumbek'],
  introductionAndApp: ['Zarel', 'ZarelPVY'],
};

/** Every theme key, with the sign-in method of its tenant. */
export const signInMethods = Object.entries(themesByMethod).flatMap(([method, themes]) =>
  themes.map((theme) => [theme, method as keyof typeof methods] as const),
);

/** Signs in as the tenant's users do, from the first screen on. */
export async function signInTo(phone: Phone, theme: string): Promise<void> {
  // A theme that is missing from the table signs in with user name and password.
  const method = signInMethods.find(([name]) => name === theme)?.[1] ?? 'userName';
  await methods[method](phone);
}
