import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { timeZone } from '#/e2e/Phone';
import { launchBrowser } from '#/scripts/browser';
import type { Service } from '#/scripts/processes';
import { startServer } from '#/scripts/services';
import { wayOfAnswer } from './duelLatency';
import {
  buildPage,
  comparedLists,
  firstVisitSize,
  homeWords,
  listWork,
  missionsWork,
  nextQuestionWork,
  slowHome,
  startWork,
} from './browser';
import { countForLevel, countForPeriod, countForSecond } from './rerenders';

let server: Service;
let browser: Browser;
beforeAll(async () => {
  [server, browser] = await Promise.all([startServer({ env: { TZ: timeZone } }), launchBrowser()]);
});
afterAll(() => Promise.all([browser?.close(), server?.stop()]));

// Only checks that there is something to measure. The results mean little on a machine that is running other tests.
test.each<[title: string, measure: (browser: Browser, url: string) => Promise<number>]>([
  ['the start, signed out', (...at) => startWork(...at, 'signIn', 1)],
  ['the start', (...at) => startWork(...at, 'home', 1)],
  ['the start in root E', (...at) => startWork(...at, 'entryHome', 1)],
  ['the start in root V', (...at) => startWork(...at, 'electronicsHome', 1)],
  ['the rank on a slow network', (...at) => slowHome(...at, homeWords.rank, 1)],
  ['the missions', (...at) => missionsWork(...at, 1)],
  ['the next question', (...at) => nextQuestionWork(...at, 1)],
  ['an answer in a duel', async (...at) => (await wayOfAnswer(...at)).seen],
  ['a change of level', async (...at) => (await countForLevel(...at)).drawn],
  ['a change of period', async (...at) => (await countForPeriod(...at)).drawn],
  ['a second of a quiz', async (...at) => (await countForSecond(...at)).drawn],
])('measures %s', async (_title, measure) => {
  expect(await measure(browser, server.url)).toBeGreaterThan(0);
});

test('loads at most 850 kB on a first visit', async () => {
  expect(await firstVisitSize(browser, server.url)).toBeLessThan(850_000);
});

test('measures each list', async () => {
  const pages = mkdtempSync(path.join(tmpdir(), 'brellium-bench-'));
  await buildPage('lists', pages);
  const { url, stop } = await startServer({ pages, env: { TZ: timeZone } });
  try {
    for (const list of [...comparedLists.map(([, , short]) => short), 'outfits-50']) {
      expect((await listWork(browser, url, list)).firstRows, list).toBeGreaterThan(0);
    }
  } finally {
    await stop();
    rmSync(pages, { recursive: true });
  }
});
