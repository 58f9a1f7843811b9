/*
 * Runs the benchmark's measurements briefly, to see that each still yields a positive number, and
 * holds the first visit to a size limit. The tests share one browser. The first two also share its
 * server, while the lists need a page of their own, which is built into a temporary folder and
 * served from there by a second server.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import type { Browser } from 'playwright-core';
import { expect, test } from 'vitest';
import { setupBrowser } from '#/e2e/harness';
import { timeZone } from '#/e2e/Phone';
import { startServer } from '#/scripts/services';
import { answerLatency } from './duelLatency';
import {
  buildPage,
  comparedLists,
  firstVisitSize,
  homeTexts,
  measureList,
  missionsCpuTime,
  nextQuestionCpuTime,
  returnCpuTime,
  slowHome,
  slowNextQuestion,
  startCpuTime,
} from './browser';
import { countForLevel, countForPeriod, countForSecond } from './rerenders';

const running = setupBrowser();

// Only checks that there is something to measure. The results mean little on a machine that is running other tests.
test.each<[title: string, measure: (browser: Browser, url: string) => Promise<number>]>([
  ['the start, signed out', (...at) => startCpuTime(...at, 'signIn', 1)],
  ['the start', (...at) => startCpuTime(...at, 'home', 1)],
  ['the start in root E', (...at) => startCpuTime(...at, 'entryHome', 1)],
  ['the start in root V', (...at) => startCpuTime(...at, 'electronicsHome', 1)],
  ['the rank on a slow network', (...at) => slowHome(...at, homeTexts.rank, 1)],
  ['the missions', (...at) => missionsCpuTime(...at, 1)],
  ['a return to the home screen', (...at) => returnCpuTime(...at, 100, 1)],
  ['the next question', (...at) => nextQuestionCpuTime(...at, 1)],
  ['the next question on a slow network', (...at) => slowNextQuestion(...at, 1)],
  ['an answer in a duel', async (...at) => (await answerLatency(...at)).shown],
  ['a change of level', async (...at) => (await countForLevel(...at)).rendered],
  ['a change of period', async (...at) => (await countForPeriod(...at)).rendered],
  ['a second of a quiz', async (...at) => (await countForSecond(...at)).rendered],
])('measures %s', async (_title, measure) => {
  // This also fails on NaN, which a CPU time becomes if one of its two marks is missing from the
  // trace.
  expect(await measure(running.browser, running.server.url)).toBeGreaterThan(0);
});

test('loads at most 800 kB on a first visit', async () => {
  // Counts the bytes as they came over the network, up to a settled home screen after signing in.
  expect(await firstVisitSize(running.browser, running.server.url)).toBeLessThan(800_000);
});

test('measures each list', async () => {
  const pages = mkdtempSync(path.join(tmpdir(), 'brellium-bench-'));
  await buildPage('lists', pages);
  const { url, stop } = await startServer({ pages, env: { TZ: timeZone } });
  try {
    // Takes the shorter list of each pair, such as "ranking-100". The outfits are in no pair, so
    // they are added by name.
    for (const list of [...comparedLists.map(([, , short]) => short), 'outfits-50']) {
      // The list's name is the message, as a bare number wouldn't tell which one failed.
      expect((await measureList(running.browser, url, list)).firstRows, list).toBeGreaterThan(0);
    }
  } finally {
    // The server stops first, because it serves its pages from the folder that is removed next.
    await stop();
    rmSync(pages, { recursive: true });
  }
});
