import { expect, it } from 'vitest';
import { enter } from '../waysIn';
import type { Platform } from './bundles';
import { useNativePhones } from './harness';
import { type NativePhone, notificationOf } from './NativePhone';
import { openEveryPage } from './openEveryPage';

/** What every phone must do. Each kind has a test file of its own, so that both run at once. */
export function testPhone(platform: Platform): void {
  const startPhone = useNativePhones(platform);

  async function signedIn(theme = 'Demo') {
    const phone = startPhone(theme);
    await enter(phone, theme);
    await phone.isAt('Index');
    return phone;
  }

  // One firm for each shell around the pages.
  it.each(['Solvar', 'Demo', 'Dunmar'])('opens every page of %s and comes back', async (theme) => {
    await openEveryPage(await signedIn(theme));
  });

  it('shows, keeps and follows push messages', async () => {
    const phone = await signedIn();
    phone.push('foreground', { title: 'Merhaba', body: 'Yeni bir görev var.' });
    await phone.see('Merhaba', 'Yeni bir görev var.');
    await phone.press('KAPAT');
    await phone.seeNoMore('Merhaba');
    phone.push('opened', { title: 'Yardım', url: 'brellium://faq/Market' });
    await phone.isAt('Help');
    phone.back();
    await phone.isAt('Index');

    phone.move('background');
    phone.push('background', { title: 'Görevler', url: 'brellium://main/missions' });
    phone.move('active');
    await phone.isAt(platform === 'android' ? 'MissionsStack' : 'Index');

    const notification = notificationOf(platform, { title: 'Yardım', url: 'brellium://faq/yeni' });
    phone.restart({ notification: { notification, actionIdentifier: '' } });
    await phone.isAt('Help');
  });

  it('opens the page of a link, also of the one that starts the application', async () => {
    const phone = await signedIn();
    phone.follow('brellium://badges');
    await phone.isAt('Badges');
    phone.restart({ link: 'brellium://feedback/5' });
    await phone.isAt('Feedback');
  });

  async function signOut(phone: NativePhone) {
    await phone.press('MainMenuIcon');
    await phone.press('exit');
    await phone.press('Çıkış Yap');
    await phone.see('login_otp_verify');
  }

  it('forgets who has signed out', async () => {
    const phone = await signedIn();
    await signOut(phone);
    const { values, secrets, database } = phone.device.options.memory;
    expect([...values, ...database]).toEqual([]);
    // The token with which everybody asks before signing in.
    expect([...secrets.keys()]).toEqual(['KEY_ClIENT_CREDENTIAL']);
    phone.restart();
    await phone.see('login_username');
  });
}
