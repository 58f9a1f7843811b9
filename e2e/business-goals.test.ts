import { expect, it } from 'vitest';
import { setupPhones } from './harness';
import type { Phone } from './Phone';

const openPhone = setupPhones();
const noGoals = 'Henüz devam eden bir başarı bulunmuyor.';

async function openGoals(phone: Phone) {
  await phone.page.getByTestId('navigation_main_business_goals').click();
}

const inDialog = (phone: Phone, text: string) => phone.page.getByRole('dialog').getByText(text, { exact: true });
const titled = (phone: Phone, title: string) => phone.page.getByRole('heading', { name: title, exact: true }).waitFor();

it('opens a goal at its current level, and swipes between its levels', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await openGoals(phone);
  await phone.press('Lyra Elçisi II');
  await phone.see('72/75');
  await phone.swipe('left', '72/75');
  await phone.seeCarouselPage('72/200');
  await phone.swipe('right', '72/200');
  await phone.seeCarouselPage('72/75');
  await phone.swipe('right', '72/75');
  await phone.seeCarouselPage('TAMAMLADIN');
  await phone.page.keyboard.press('Escape');
  await phone.waitUntilGone('business_goal_close');
});

it('loads more goals while the user scrolls', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await openGoals(phone);
  await phone.see('İlk Alo I');
  await phone.page.mouse.move(200, 400);
  // The tenant has 32 goals, and the server sends ten at a time.
  await expect
    .poll(async () => {
      await phone.page.mouse.wheel(0, 1500);
      return phone.find(/^Yağmur Planı I+$/).isVisible();
    })
    .toBe(true);
});

it('shows cached goals before the server responds', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await openGoals(phone);
  await phone.see('Lyra Elçisi II');

  const never = { path: '/api/Users/Current/Missions?', ms: 120_000, times: 9 };
  await phone.control('delay', never);
  await phone.start();
  await openGoals(phone);
  await phone.see('Lyra Elçisi II');
  await phone.control('clear');
});

it('shows a manager the goals of the selected team or member, but never their own', async () => {
  const phone = await openPhone();
  await phone.startAs('kemal');
  await phone.press('MainMenuIcon');
  await phone.press('Ekip Modu');
  await phone.press('drawer_navigation_close');
  await openGoals(phone);
  await phone.see(/^İlk Alo/);

  await phone.press('manager_select');
  await phone.press('Takım Ara');
  await inDialog(phone, 'Kuzey').click();
  await titled(phone, 'Kuzey Başarıları');

  // A new user, who has no goals yet.
  await inDialog(phone, 'Can Tunç').click();
  await titled(phone, 'Can Tunç Başarıları');
  await inDialog(phone, 'KAPAT').click();
  await phone.see(noGoals);
  await phone.waitUntilGone(/^İlk Alo/);

  // Other tabs keep the selected member.
  await phone.page.getByTestId('navigation_main_index').click();
  await openGoals(phone);
  await titled(phone, 'Kullanıcı Başarıları');
  await phone.see(noGoals);

  // The manager's own goals come from the cache.
  await phone.control('delay', { path: '/api/Users/Current/Missions?', ms: 120_000 });
  await phone.press('manager_clear');
  await titled(phone, 'Başarılarım');
  await phone.see(/^İlk Alo/);
  await phone.control('clear');
});
