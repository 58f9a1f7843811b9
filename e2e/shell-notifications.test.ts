import { expect, it } from 'vitest';
import { usePhones } from './harness';
import type { Phone } from './Phone';

const openPhone = usePhones();

interface Payload {
  title?: string;
  body?: string;
  url?: string;
}
interface DevelopmentPage {
  brelliumPush(state: string, payload: Payload): unknown;
  brelliumLink(url: string): void;
  brelliumLaunchLink: string;
  brelliumLaunchPush: Payload;
}

const push = (phone: Phone, state: 'foreground' | 'background' | 'opened', payload: Payload) =>
  phone.page.evaluate(
    ([when, what]) => (globalThis as unknown as DevelopmentPage).brelliumPush(when, what),
    [state, payload] as const,
  );
const isAt = (phone: Phone, route: string) => phone.page.waitForURL(`**/${phone.theme}/${route}`);

/** Kemal asks for a duel; answers the form that it is played with. */
async function challenge(phone: Phone): Promise<string> {
  await phone.control('duel');
  const answer = phone.page.waitForResponse((response) => /api\/Duel\/Invitations/.test(response.url()));
  await phone.page.getByTestId('navigation_main_duels').click();
  const [invitation] = (await (await answer).json()) as { FormId: string | number }[];
  await phone.page.getByTestId('navigation_main_index').click();
  await isAt(phone, 'Index');
  return String(invitation?.FormId);
}

it('asks about a duel in a pop-up and leads to its request', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  await phone.see('MainMenuIcon');
  const formId = await challenge(phone);
  const shown = await push(phone, 'foreground', { title: 'Düello', body: 'Kemal', url: `brellium://duels/${formId}` });
  expect(shown).toEqual({ alert: false, sound: true, badge: false });
  await phone.see('Düello', 'Kemal');
  // A second one leaves the first where it is; the device shows it instead.
  expect(await push(phone, 'foreground', { title: 'Başka' })).toMatchObject({ alert: true });
  await phone.press('Katıl');
  await isAt(phone, 'ViewDuelRequest');
});

it('turns a duel down only when somebody presses that, and never by going back', async () => {
  const phone = await openPhone('Solvar');
  await phone.startAs('ayse');
  await phone.see('MainMenuIcon');
  const rejections: string[] = [];
  phone.page.on('request', (request) => request.url().includes('/Duel/Reject') && rejections.push(request.url()));
  await push(phone, 'foreground', { title: 'Düello', url: 'solvar://duels?formid=42' });
  await phone.see('Reddet');
  await phone.page.keyboard.press('Escape');
  await phone.page.goBack();
  await phone.see('Reddet');
  expect(rejections).toEqual([]);
  await phone.press('Reddet');
  await expect.poll(() => rejections).toEqual([expect.stringMatching(/formId=42$/)]);
});

it('leads to the form that a notification names in its query', async () => {
  const phone = await openPhone('Solvar');
  await phone.startAs('ayse');
  await phone.see('MainMenuIcon');
  await push(phone, 'opened', { title: 'Anket', url: 'solvar://forms?formid=7&x=1' });
  await isAt(phone, 'StartQuiz');
});

it('follows an opened notification, keeping the letter case of ids, and nothing unsafe', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  await phone.see('MainMenuIcon');
  await push(phone, 'opened', { title: 'Yardım', url: 'brellium://faq/Market' });
  await isAt(phone, 'Help');
  await push(phone, 'opened', { title: 'Kötü', url: 'javascript:document.title="x"' });
  await push(phone, 'opened', { title: 'Görevler', url: 'brellium://main/missions' });
  await isAt(phone, 'MissionsStack');
  expect(await phone.page.title()).not.toBe('x');
});

it('keeps the link that started the application until somebody has signed in', async () => {
  const phone = await openPhone('Demo');
  await phone.page.addInitScript(() => {
    (globalThis as unknown as DevelopmentPage).brelliumLaunchLink = 'brellium://feedback/5';
  });
  await phone.start();
  await phone.type('login_username', 'ayse');
  await phone.type('login_password', 'Parola1');
  await phone.press('login_otp_verify');
  await isAt(phone, 'Feedback');
  await phone.page.goBack();
  await isAt(phone, 'Index');
});

it('follows the notification that started the application once', async () => {
  const phone = await openPhone('Solvar');
  await phone.page.addInitScript(() => {
    (globalThis as unknown as DevelopmentPage).brelliumLaunchPush = { title: 'İpucu', url: 'solvar://faq/yeni' };
  });
  await phone.startAs('ayse');
  await isAt(phone, 'Help');
  await phone.page.goBack();
  await isAt(phone, 'Index');
  await phone.page.waitForTimeout(3500);
  expect(phone.page.url()).toMatch(/Index$/);
});
