import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { Phone } from '#/e2e/Phone';
import { root } from '#/scripts/processes';
import { build } from '#/scripts/services';

export const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN;

/** Builds the application, and beside it pages of one file that hold only a part of it. */
export async function buildPages(folder: string): Promise<void> {
  await build('export', '--platform', 'web', '--output-dir', folder);
  const page = readFileSync(path.join(folder, 'index.html'), 'utf8').replace(/<script[^>]*><\/script>/g, '');
  for (const name of ['emptyApplication', 'dataLayer', 'lists']) {
    const out = path.join(folder, name);
    mkdirSync(out);
    const entry = ['--entry-file', `bench/${name}.tsx`, '--bundle-output', path.join(out, 'page.js')];
    await build('export:embed', '--platform', 'web', '--dev', 'false', '--minify', 'true', ...entry, '--assets-dest', out);
    writeFileSync(path.join(out, 'page.html'), page.replace('</body>', `<script src="/${name}/page.js"></script></body>`));
  }
}

/** Milliseconds from asking for the page until a text can be read on it. */
async function timeUntil(page: Page, url: string, text: string): Promise<number> {
  await page.addInitScript((wanted) => {
    const look = () => {
      if (document.body?.innerText.includes(wanted)) {
        (globalThis as { readableAt?: number }).readableAt = performance.now();
      } else {
        requestAnimationFrame(look);
      }
    };
    look();
  }, text);
  await page.goto(url);
  const found = await page.waitForFunction(() => (globalThis as { readableAt?: number }).readableAt);
  return (await found.jsonValue()) as number;
}

export interface StartTimes {
  empty: number;
  /** The same with the data layer. */
  data: number;
  signIn: number;
  home: number;
}

/** All kinds of start take turns, so that whatever else the machine does hits them alike. */
export async function measureStart(browser: Browser, url: string, rounds: number): Promise<StartTimes> {
  const times = { empty: [] as number[], data: [] as number[], signIn: [] as number[], home: [] as number[] };
  const start = async (kind: keyof StartTimes, address: string, text: string, userName?: string) => {
    const phone = await Phone.open(browser, { url, theme: 'Demo' });
    if (userName) {
      await phone.storeSession(userName);
    }
    times[kind].push(await timeUntil(phone.page, url + address, text));
    await phone.close();
  };
  for (let i = 0; i < rounds; i++) {
    await start('empty', '/emptyApplication/page.html', 'Empty');
    await start('data', '/dataLayer/page.html', 'Empty');
    await start('signIn', '/Demo/', 'Giriş Yap');
    // Her name stands in the closed drawer before anything can be seen.
    await start('home', '/Demo/', 'Aylık Adet', 'ayse');
  }
  return { empty: median(times.empty), data: median(times.data), signIn: median(times.signIn), home: median(times.home) };
}

export interface Scrolling {
  /** milliseconds until the first rows can be read */
  firstRows: number;
  /** milliseconds that the page works while somebody scrolls, and those of tasks long enough to be felt */
  busy: number;
  blocked: number;
}

/** Scrolls through a long list and a short one, named as in `lists.tsx`. They take turns, too. */
export async function measureScrolling(browser: Browser, url: string, long: string, short: string) {
  const all: Scrolling[] = [];
  const few: Scrolling[] = [];
  for (let round = 0; round < 3; round++) {
    all.push(await scroll(browser, url, long));
    few.push(await scroll(browser, url, short));
  }
  const middle = (runs: Scrolling[]): Scrolling => ({
    firstRows: median(runs.map((run) => run.firstRows)),
    busy: median(runs.map((run) => run.busy)),
    blocked: median(runs.map((run) => run.blocked)),
  });
  return { all: middle(all), few: middle(few) };
}

/** Up and down, on a machine as slow as a phone. */
async function scroll(browser: Browser, url: string, list: string): Promise<Scrolling> {
  const phone = await Phone.open(browser, { url, theme: 'Demo' });
  const session = await phone.page.context().newCDPSession(phone.page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await session.send('Performance.enable');
  const busySoFar = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? NaN) * 1000;
  };
  const firstRow = list.startsWith('ranking') ? 'Person 4' : 'Mission 1';
  const firstRows = await timeUntil(phone.page, `${url}/lists/page.html#${list}`, firstRow);
  const before = await busySoFar();
  const blocked = await phone.page.evaluate(async () => {
    let sum = 0;
    const watch = (list: PerformanceObserverEntryList) => list.getEntries().forEach((task) => (sum += task.duration));
    new PerformanceObserver(watch).observe({ type: 'longtask' });
    const scroller = [...document.querySelectorAll('div')].find(
      (element) => element.scrollHeight > 5000 && ['auto', 'scroll'].includes(getComputedStyle(element).overflowY),
    );
    if (!scroller) {
      throw new Error('Nothing scrolls.');
    }
    for (let frame = 0; frame < 240; frame++) {
      scroller.scrollTop += frame % 80 < 40 ? 130 : -130;
      await new Promise(requestAnimationFrame);
    }
    return sum;
  });
  const busy = (await busySoFar()) - before;
  await phone.close();
  return { firstRows, busy, blocked };
}

/** What the browser loads before the first screen can be drawn. */
export function startUpSize(folder: string): number {
  const page = readFileSync(path.join(folder, 'index.html'), 'utf8');
  const scripts = [...page.matchAll(/<script src="([^"]+)"/g)].map((match) => match[1] ?? '');
  return scripts.reduce((sum, script) => sum + readFileSync(path.join(folder, script)).length, 0);
}

export function emptySize(folder: string): number {
  return readFileSync(path.join(folder, 'emptyApplication', 'page.js')).length;
}

export const benchFolder = path.join(root, 'build', 'bench');
