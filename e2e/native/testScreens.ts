import { it } from 'vitest';
import type { Platform } from './bundles';
import { setupNativePhones } from './harness';
import { openEveryScreen } from './openEveryScreen';
import { shapes } from './shapes';

/** Opens every screen of these tenants on phones of these shapes. Pass one tenant for each of the three roots. */
export function testScreens(platform: Platform, phones: [theme: string, shape: keyof typeof shapes][]): void {
  const startPhone = setupNativePhones(platform);

  it.each(phones)('opens every screen of %s %s, and returns from it', async (theme, shape) => {
    const phone = startPhone(theme, shapes[shape]);
    await phone.signIn();
    await openEveryScreen(phone);
  });
}
