import { afterAll, afterEach, beforeAll } from 'vitest';
import type { Service } from '#/scripts/processes';
import { startServer } from '#/scripts/services';
import { timeZone } from '../Phone';
import type { Platform } from './bundles';
import { engineReady } from './layout';
import { NativePhone } from './NativePhone';
import type { Shape } from './shapes';

/** Gives a test file a local back end, and phones that run the finished bundles. Errors on a phone fail the test. */
export function setupNativePhones(platform: Platform): (theme: string, shape?: Shape) => NativePhone {
  let server: Service;
  let phones: NativePhone[] = [];

  beforeAll(async () => {
    // Vitest only reports that a rejection wasn't caught, the phone also where.
    process.removeAllListeners('unhandledRejection').on('unhandledRejection', (error) => {
      const phone = phones.at(-1);
      if (!phone) throw error;
      phone.device.reportError(error);
    });
    await engineReady;
    server = await startServer({ env: { TZ: timeZone } });
  });

  afterEach(() => {
    const used = phones;
    phones = [];
    used.forEach((phone) => phone.device.switchOff());
    const errors = used.flatMap((phone) => phone.device.errors);
    if (errors.length) throw new Error(`Errors on the phone:\n${errors.join('\n')}`);
  });

  afterAll(() => server?.stop());

  return (theme, shape) => {
    const phone = new NativePhone({ platform, theme, server: server.url, shape });
    phones.push(phone);
    return phone;
  };
}
