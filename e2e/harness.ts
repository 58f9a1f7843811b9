import { mkdirSync } from 'node:fs';
import path from 'node:path';
import type { Browser } from 'playwright-core';
import { afterAll, afterEach, beforeAll } from 'vitest';
import { launchBrowser } from '#/scripts/browser';
import { root, type Service } from '#/scripts/processes';
import { startServer } from '#/scripts/services';
import { Phone, timeZone } from './Phone';

const pictures = path.join(root, 'build', 'failures');

/** Gives a test file its own back end and browser, so that files run in parallel. Tests can use both. */
export function setupBrowser(): { server: Service; browser: Browser } {
  const running = {} as { server: Service; browser: Browser };

  beforeAll(async () => {
    const starts = [
      // "npm test" puts the address of the build or of a running bundler into the environment.
      startServer({ env: { TZ: timeZone } }).then((server) => Object.assign(running, { server })),
      launchBrowser().then((browser) => Object.assign(running, { browser })),
    ];
    // If one of them fails, `afterAll` has to stop the other.
    await Promise.allSettled(starts);
    await Promise.all(starts);
  });

  afterAll(() => Promise.all([running.browser?.close(), running.server?.stop()]));

  return running;
}

/** Gives a test file phones in a browser. Each call of the returned function opens another one. All share their data. */
export function setupPhones(): (theme?: string, size?: { width?: number; height?: number }) => Promise<Phone> {
  const running = setupBrowser();
  let phones: Phone[] = [];

  afterEach(async ({ task }) => {
    const used = phones;
    phones = [];
    const isFailed = task.result?.state === 'fail';
    if (isFailed) {
      mkdirSync(pictures, { recursive: true });
      const name = task.name.replace(/[^\p{L}\p{N}]+/gu, '-').slice(0, 80);
      await Promise.all(used.map((phone, i) => phone.screenshot(path.join(pictures, `${name}-${i + 1}.png`))));
    }
    const screens = isFailed ? await Promise.all(used.map((phone) => phone.describe())) : [];
    const errors = used.flatMap((phone) => phone.consoleErrors);
    // A retry must start with the same data.
    if (isFailed) await Promise.all(used.map((phone) => phone.control('reset')));
    await Promise.all(used.map((phone) => phone.close()));
    const unknown = (await Promise.all(used.map((phone) => phone.control('unknown')))).flat();
    const problems = [...errors.map((error) => `Error in the browser: ${error}`), ...unknown, ...screens];
    if (problems.length) throw new Error(problems.join('\n'));
  });

  return async (theme = 'Demo', size = {}) => {
    const { server, browser } = running;
    const phone = await Phone.create(browser, { url: server.url, theme, ...size });
    phones.push(phone);
    return phone;
  };
}
