import { expect, it } from 'vitest';
import { setupPhones } from './harness';

const openPhone = setupPhones();

it("shows the levels of the tenant's mission on the home screen, and opens it", async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  // Wait for all pages of the carousel, so that none arrives during a swipe.
  await phone.see('Aylık Adet', 'Şu an 5. sıradasın', '%96', 'Satış Puanı');

  // The next level has a ranking instead of a target. After that come figures that belong to no mission.
  await phone.swipe('left', '%96');
  await phone.seeCarouselPage('Sıralamada önündekileri geç.');
  await phone.see('6.', '4.');
  await phone.swipe('left', '6.');
  await phone.seeCarouselPage('Satış Puanı');
  await phone.see('Performans Göstergeleri');
  await phone.swipe('right', 'Satış Puanı');
  await phone.seeCarouselPage('Sıralamada önündekileri geç.');

  await phone.press('6.');
  await phone.waitForRoute('MissionDetail');
  await phone.see('Aylık Adet');
});

it('opens no mission if the user swipes or leaves right after the press', async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('ayse');
  await phone.see('%96');
  await phone.pauseClock();
  await phone.find('%96').click();
  await phone.swipe('left', '%96');
  await phone.seeCarouselPage('Sıralamada önündekileri geç.');
  await phone.page.clock.resume();
  await phone.see('6.');

  await phone.pauseClock();
  await phone.find('6.').click();
  await phone.page.getByTestId('navigation_main_business_goals').click();
  await phone.page.clock.runFor(1000);
  await phone.page.clock.resume();
  await phone.see('İlk Alo I');
  expect(phone.page.url()).toMatch(/BusinessGoals/);
});

it('starts with the mission, even if the other figures load first', async () => {
  const phone = await openPhone('Demo');
  await phone.control('delay', { path: '/Missions/Param/HomeMission', ms: 1500 });
  await phone.startAs('ayse');
  await phone.seeCarouselPage('%96');
});

it("offers a retry when the mission fails to load, but other figures don't", async () => {
  const phone = await openPhone('Demo');
  phone.allowConsoleError(/500/);
  await phone.control('fail', { path: '/Missions/Param/HomeMission' });
  await phone.startAs('ayse');
  await phone.seeCarouselPage('TEKRAR DENE');
  await phone.press('TEKRAR DENE');
  await phone.seeCarouselPage('%96');
});

it('shows by how much a target was exceeded', async () => {
  const phone = await openPhone('Velmora');
  await phone.startAs('ayse');
  await phone.see('Aylık Ciro', '9. sıradasın', '800.000', '%103');
});

it("shows a member's progress on the manager's home screen until the selection is cleared", async () => {
  const phone = await openPhone('Demo');
  await phone.startAs('kemal');
  await phone.see('Aylık Adet');
  await phone.press('MainMenuIcon');
  await phone.press('Ekip Modu');
  await phone.press('drawer_navigation_close');

  await phone.press('manager_select');
  await phone.press('Takım Ara');
  await phone.press('autocomplete_t1');
  await phone.press('team_user_u1');
  await phone.press('KAPAT');
  await phone.see('Şu an 5. sırada', '%96');

  await phone.press('manager_clear');
  await phone.see(/^Şu an (?!5\.)\d+\. sıradasın$/);
  expect(await phone.find('%96').count()).toBe(0);
});
