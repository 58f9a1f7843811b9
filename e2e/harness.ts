import { mkdirSync } from 'node:fs';
import path from 'node:path';
import type { Browser } from 'playwright-core';
import { afterAll, afterEach, beforeAll } from 'vitest';
import { launchBrowser } from '#/scripts/browser';
import { root, type Service } from '#/scripts/processes';
import { startServer } from '#/scripts/services';
import { Phone, timeZone } from './Phone';

const pictures = path.join(root, 'build', 'failures');

/**
 * Gives a test file its own back end and browser, so that files run in parallel. Each call of the returned function
 * opens another phone. All phones share the same data.
 */
export function setupPhones(): (theme?: string, size?: { width?: number; height?: number }) => Promise<Phone> {
  let server: Service;
  let browser: Browser;
  let phones: Phone[] = [];

  beforeAll(async () => {
    // "npm test" puts the address of the build or of a running bundler into the environment.
    [server, browser] = await Promise.all([startServer({ env: { TZ: timeZone } }), launchBrowser()]);
  });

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

  afterAll(async () => {
    await Promise.all([browser?.close(), server?.stop()]);
  });

  return async (theme = 'Demo', size = {}) => {
    const phone = await Phone.create(browser, { url: server.url, theme, ...size });
    phones.push(phone);
    return phone;
  };
}
