import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import type { Browser, Page } from 'playwright-core';
import type { LeaderboardEntry } from '#/data/records';
import { Phone } from '#/e2e/Phone';
import { root } from '#/scripts/processes';
import { build } from '#/scripts/services';

export const benchFolder = path.join(root, 'build', 'bench');
const shares = path.join(benchFolder, 'shares.json');

/** Builds the app, and separate pages with parts of it. */
export async function buildPages(): Promise<void> {
  process.env.START_REPORT = shares;
  await build(['export', '--platform', 'web', '--output-dir', benchFolder]);
  for (const name of ['emptyApp', 'plainForm', 'lists']) await buildPage(name, benchFolder);
}

/** Builds a page from a file in this folder. */
export async function buildPage(name: string, folder: string): Promise<void> {
  const out = path.join(folder, name);
  mkdirSync(out, { recursive: true });
  const entry = ['--entry-file', `bench/${name}.tsx`, '--bundle-output', path.join(out, 'page.js')];
  const kind = ['--platform', 'web', '--dev', 'false', '--minify', 'true'];
  await build(['export:embed', ...kind, ...entry, '--assets-dest', out]);
  const page = readFileSync(path.join(root, 'public', 'index.html'), 'utf8');
  writeFileSync(
    path.join(out, 'page.html'),
    page.replace('</body>', `<script src="/${name}/page.js"></script></body>`),
  );
}

/** Returns the size of the scripts that load before the first screen, in bytes. */
export function startUpSize(): number {
  const page = readFileSync(path.join(benchFolder, 'index.html'), 'utf8');
  const scripts = [...page.matchAll(/<script src="([^"]+)"/g)].map((match) => match[1] ?? '');
  return scripts.reduce((sum, script) => sum + readFileSync(path.join(benchFolder, script)).length, 0);
}

export const emptyAppSize = () => readFileSync(path.join(benchFolder, 'emptyApp', 'page.js')).length;

/** Returns how much a feature adds to that on average, in bytes. */
export function averageFeatureSize(): number {
  const all = JSON.parse(readFileSync(shares, 'utf8')) as Record<string, number>;
  // The start always needs the sign-in. The smallest features have no screens.
  const sizes = Object.entries(all).flatMap(([name, size]) => (name !== 'sign-in' && size > 500 ? [size] : []));
  return sizes.reduce((sum, size) => sum + size, 0) / sizes.length;
}

/**
 * Sets performance marks when a page begins to load and when it shows a text. It only looks for the text after changes,
 * because that takes CPU time, too.
 */
async function watchFor(page: Page, text: string): Promise<void> {
  await page.addInitScript((wanted) => {
    // Each logged line takes some milliseconds while a debugger is attached.
    console.log = () => undefined;
    performance.mark('work begins');
    const look = () => {
      if (!document.body.innerText.includes(wanted)) return void requestAnimationFrame(look);
      performance.mark('work ends');
      console.debug('work ends');
    };
    const changes = new MutationObserver(() => {
      if (!document.body?.textContent?.includes(wanted)) return;
      changes.disconnect();
      look();
    });
    changes.observe(document, { childList: true, subtree: true, characterData: true });
  }, text);
}

/** Waits for a message on the console. Playwright's other ways of waiting run a large script in the page. */
const endOfMeasurement = (page: Page) => page.waitForEvent('console', (message) => message.text() === 'work ends');

interface Mark {
  name: string;
  pid: number;
  ts: number;
  tts: number;
}

/**
 * Returns the CPU time of the page's main thread between the two marks, in milliseconds. Waiting and the work of other
 * processes don't count.
 */
async function cpuTimeBetweenMarks(browser: Browser, page: Page, act: () => Promise<unknown>): Promise<number> {
  await browser.startTracing(page, { categories: ['blink.user_timing'] });
  let trace: Buffer;
  try {
    await Promise.all([endOfMeasurement(page), act()]);
  } finally {
    // Otherwise the next measurement couldn't start.
    trace = await browser.stopTracing();
  }
  const { traceEvents } = JSON.parse(trace.toString()) as { traceEvents: Mark[] };
  const end = traceEvents.find(({ name }) => name === 'work ends');
  const begin = traceEvents.findLast(({ name, pid, ts }) => name === 'work begins' && pid === end?.pid && ts < end.ts);
  return ((end?.tts ?? NaN) - (begin?.tts ?? NaN)) / 1000;
}

/** Returns the best of several rounds, because other processes can only make one slower. */
async function best(rounds: number, measure: () => Promise<number>): Promise<number> {
  const times: number[] = [];
  for (let round = 0; round < rounds; round++) times.push(await measure());
  return Math.min(...times);
}

const starts = {
  empty: { address: '/emptyApp/page.html', text: 'Empty', userName: null },
  plainForm: { address: '/plainForm/page.html', text: 'Plain', userName: null },
  signIn: { address: '/Demo/', text: 'Giriş Yap', userName: null },
  // Not the user's name: that is in the header before anything else has loaded.
  home: { address: '/Demo/', text: 'Aylık Adet', userName: 'ayse' },
  entryHome: { address: '/Solvar/', text: 'Aylık Adet', userName: 'ayse' },
  electronicsHome: { address: '/Dunmar/', text: 'Aylık Adet', userName: 'ayse' },
};

async function openPhone(browser: Browser, url: string, kind: keyof typeof starts): Promise<Phone> {
  const { address, userName, text } = starts[kind];
  const phone = await Phone.create(browser, { url, theme: address.split('/')[1] ?? '' });
  if (userName) await phone.storeSession(userName);
  await watchFor(phone.page, text);
  return phone;
}

/** Returns the CPU time until the first text is visible, in milliseconds. */
export const startCpuTime = (browser: Browser, url: string, kind: keyof typeof starts, rounds = 5) =>
  best(rounds, async () => {
    const phone = await openPhone(browser, url, kind);
    const work = await cpuTimeBetweenMarks(browser, phone.page, () => phone.page.goto(url + starts[kind].address));
    await phone.close();
    return work;
  });

/** Returns the milliseconds until the first text is visible on a first visit over a mobile network. */
export async function firstVisit(browser: Browser, url: string, kind: keyof typeof starts): Promise<number> {
  const phone = await openPhone(browser, url, kind);
  const session = await phone.page.context().newCDPSession(phone.page);
  await session.send('Network.enable');
  const line = { latency: 150, downloadThroughput: 200_000, uploadThroughput: 90_000 };
  await session.send('Network.emulateNetworkConditions', { offline: false, ...line });
  const time = await timeUntilVisible(phone, url + starts[kind].address);
  await phone.close();
  return time;
}

/** Returns the bytes that a first visit loads until the home screen is complete, without the browser tab's icon. */
export async function firstVisitSize(browser: Browser, url: string): Promise<number> {
  const phone = await Phone.create(browser, { url, theme: 'Demo' });
  const session = await phone.page.context().newCDPSession(phone.page);
  await session.send('Network.enable');
  let size = 0;
  // Only browsers with a window load the icon.
  const icons = new Set<string>();
  session.on(
    'Network.requestWillBeSent',
    ({ requestId, request }) => void (request.url.endsWith('/favicon.ico') && icons.add(requestId)),
  );
  session.on(
    'Network.loadingFinished',
    ({ requestId, encodedDataLength }) => void (size += icons.has(requestId) ? 0 : encodedDataLength),
  );
  await phone.start();
  await phone.signIn('ayse');
  await phone.waitForHome();
  await phone.settle();
  await phone.close();
  return size;
}

/** Returns the milliseconds until the text for `watchFor` is visible after opening an address. */
async function timeUntilVisible({ page }: Phone, address: string): Promise<number> {
  await Promise.all([endOfMeasurement(page), page.goto(address, { waitUntil: 'commit' })]);
  return page.evaluate(() => performance.getEntriesByName('work ends')[0]?.startTime ?? NaN);
}

/** How long each response takes on a slow network. */
export const slowResponseMs = 500;

/** The most important texts on the home screen: the user's target and rank. */
export const homeTexts = { target: starts.home.text, rank: 'Şu an 5. sıradasın' };

/** Returns the milliseconds until a text of the home screen is visible, if each response takes `slowResponseMs`. */
export const slowHome = (browser: Browser, url: string, words: string, rounds = 3) =>
  best(rounds, async () => {
    const phone = await Phone.create(browser, { url, theme: 'Demo' });
    await phone.storeSession('ayse');
    await watchFor(phone.page, words);
    await phone.control('delay', { path: '/', ms: slowResponseMs, times: 1000 });
    const time = await timeUntilVisible(phone, `${url}/Demo/`);
    await phone.control('clear');
    await phone.close();
    return time;
  });

interface Press {
  selector: string;
  /** The text that ends the measurement. */
  text: string;
  /** Starts the measurement with the response to this request instead of the press. */
  request?: string;
}

function pressAndLook({ selector, text, request }: Press) {
  const begin = () => performance.mark('work begins');
  if (request) {
    const { fetch } = window;
    window.fetch = async (...call) => {
      const answer = await fetch(...call);
      if (answer.url.endsWith(request)) begin();
      return answer;
    };
  } else begin();
  document.querySelector<HTMLElement>(selector)?.click();
  const look = () => {
    if (!document.body.innerText.includes(text)) return void requestAnimationFrame(look);
    performance.mark('work ends');
    console.debug('work ends');
  };
  look();
}

interface Pressing {
  press: Press;
  prepare?(phone: Phone): Promise<void>;
  rounds?: number;
}

const cpuTimeAfterPress = (browser: Browser, url: string, { press, prepare, rounds = 3 }: Pressing) =>
  best(rounds, async () => {
    const phone = await Phone.create(browser, { url, theme: 'Demo' });
    await phone.startAs('ayse');
    await prepare?.(phone);
    await phone.settle();
    const work = await cpuTimeBetweenMarks(browser, phone.page, () => phone.page.evaluate(pressAndLook, press));
    await phone.close();
    return work;
  });

/** Returns the CPU time from a press on the missions tab until its cards are visible, in milliseconds. */
export const missionsCpuTime = (browser: Browser, url: string, rounds?: number) =>
  cpuTimeAfterPress(browser, url, {
    press: { selector: '[data-testid="navigation_main_missions"]', text: 'Takımlar Yarışıyor' },
    rounds,
  });

/** Returns the CPU time that a return to the home screen takes if each ranking has `rowCount` rows, in milliseconds. */
export const returnCpuTime = (browser: Browser, url: string, rowCount: number, rounds = 3) =>
  best(rounds, async () => {
    const phone = await Phone.create(browser, { url, theme: 'Dunmar' });
    await phone.storeSession('ayse');
    await phone.page.route(/Leaderboard\?/, async (route) => {
      const response = await route.fetch();
      const rows = (await response.json()) as LeaderboardEntry[];
      const copies = Array.from({ length: rowCount - rows.length }, (_, i) => ({
        ...rows[i % rows.length],
        Rank: rows.length + i + 1,
        Party: { ...rows[i % rows.length]?.Party, PartyUId: `copy${i}` },
      }));
      await route.fulfill({ response, json: [...rows, ...copies] });
    });
    await phone.start();
    await phone.waitForHome();
    await phone.settle();
    await phone.open('Settings');
    await phone.settle();
    const goBack = () => {
      performance.mark('work begins');
      history.back();
      // Long enough for all requests after a return. Waiting takes no CPU time.
      setTimeout(() => {
        performance.mark('work ends');
        console.debug('work ends');
      }, 3000);
    };
    const work = await cpuTimeBetweenMarks(browser, phone.page, () => phone.page.evaluate(goBack));
    await phone.close();
    return work;
  });

/** Returns the CPU time from the response to an answer until the next question is visible, in milliseconds. */
export const nextQuestionCpuTime = (browser: Browser, url: string, rounds?: number) =>
  cpuTimeAfterPress(browser, url, {
    press: { selector: '[role="radio"]', text: 'hangi kablo', request: '/Answer' },
    prepare: openQuiz,
    rounds,
  });

/** Returns the milliseconds from a correct answer until the next question, if it is loaded on a slow network. */
export const slowNextQuestion = (browser: Browser, url: string, rounds = 3) =>
  best(rounds, async () => {
    const phone = await Phone.create(browser, { url, theme: 'Demo' });
    await phone.startAs('ayse');
    // Its questions come one by one.
    await openQuiz(phone, 3001);
    await phone.settle();
    await phone.control('delay', { path: '/', ms: slowResponseMs, times: 1000 });
    const press = { selector: '[role="radio"]:nth-child(2)', text: 'hangi kablo' };
    await Promise.all([endOfMeasurement(phone.page), phone.page.evaluate(pressAndLook, press)]);
    const time = await phone.page.evaluate(() => performance.measure('', 'work begins', 'work ends').duration);
    await phone.control('clear');
    await phone.close();
    return time;
  });

/** Opens a quiz. The default one loads all five questions at once, and has a time limit of four minutes. */
export async function openQuiz(phone: Phone, FormId = 3003): Promise<void> {
  await phone.control('reset');
  await phone.control('join', { user: 'ayse', form: FormId });
  await phone.open('Quiz', { formDetail: { FormId, FormUType: 'QUIZ' } });
  await phone.see('Orion 12 kaç megapiksel kameraya sahiptir?');
}

export interface Scrolling {
  /** CPU time until the first rows are visible, and while scrolling, in milliseconds */
  firstRows: number;
  scrolling: number;
}

const firstRow: Record<string, string> = {
  ranking: 'Person 4',
  missions: 'Mission 1',
  quizzes: 'Quiz 1',
  goods: 'Goods 1',
  transactions: 'Transaction 1',
  outfits: 'Author 1',
};

/** The measured lists, each with a shorter one for comparison. */
export const comparedLists = [
  ['10,000 ranks', 'ranking-10000', 'ranking-100'],
  ['1,000 missions', 'missions-1000', 'missions-50'],
  ['1,000 quizzes', 'quizzes-1000', 'quizzes-50'],
  ['1,000 market goods', 'goods-1000', 'goods-100'],
  ['5,000 transactions', 'transactions-5000', 'transactions-100'],
] as const;

/** Opens a list of `lists.tsx`, and scrolls it up and down. */
export async function measureList(browser: Browser, url: string, list: string): Promise<Scrolling> {
  const phone = await Phone.create(browser, { url, theme: 'Demo' });
  await watchFor(phone.page, firstRow[list.split('-')[0] ?? ''] ?? '');
  const open = () => phone.page.goto(`${url}/lists/page.html#${list}`);
  const firstRows = await cpuTimeBetweenMarks(browser, phone.page, open);
  const scroll = async () => {
    performance.clearMarks();
    performance.mark('work begins');
    const scroller = [...document.querySelectorAll('div')].find(
      (element) => element.scrollHeight > 5000 && ['auto', 'scroll'].includes(getComputedStyle(element).overflowY),
    );
    if (!scroller) throw new Error('No scrollable list found.');
    for (let frame = 0; frame < 120; frame++) {
      scroller.scrollTop += frame % 80 < 40 ? 130 : -130;
      await new Promise(requestAnimationFrame);
    }
    performance.mark('work ends');
    console.debug('work ends');
  };
  const scrolling = await cpuTimeBetweenMarks(browser, phone.page, () => phone.page.evaluate(scroll));
  await phone.close();
  return { firstRows, scrolling };
}

/** A task of a thread. `tdur` is its CPU time in microseconds. */
interface Task {
  name: string;
  pid: number;
  tid: number;
  tdur?: number;
}

export interface LongScroll {
  /** the longest task while scrolling to the end, in milliseconds */
  longestTask: number;
  /** used memory at the beginning and at the end of the list, in bytes */
  before: number;
  after: number;
}

/** Opens a list of `lists.tsx`, and scrolls it to its end. */
export async function scrollToEnd(browser: Browser, url: string, list: string): Promise<LongScroll> {
  const phone = await Phone.create(browser, { url, theme: 'Demo' });
  await phone.page.goto(`${url}/lists/page.html#${list}`);
  await phone.see(firstRow[list.split('-')[0] ?? ''] ?? '');
  await phone.settle();
  const session = await phone.page.context().newCDPSession(phone.page);
  const held = async () => {
    await session.send('HeapProfiler.collectGarbage');
    return (await session.send('Runtime.getHeapUsage')).usedSize;
  };
  const before = await held();
  await browser.startTracing(phone.page, {
    categories: ['blink.user_timing', 'disabled-by-default-devtools.timeline'],
  });
  await phone.page.evaluate(async () => {
    performance.mark('work begins');
    const scroller = [...document.querySelectorAll('div')].find(
      (element) => element.scrollHeight > 5000 && ['auto', 'scroll'].includes(getComputedStyle(element).overflowY),
    );
    if (!scroller) throw new Error('No scrollable list found.');
    while (scroller.scrollTop + scroller.clientHeight < scroller.scrollHeight - 5) {
      scroller.scrollTop += 400;
      await new Promise(requestAnimationFrame);
    }
  });
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: Task[] };
  const page = traceEvents.find(({ name }) => name === 'work begins');
  const tasks = traceEvents.filter(({ name, pid, tid }) => name === 'RunTask' && pid === page?.pid && tid === page.tid);
  const longestTask = tasks.reduce((longest, { tdur = 0 }) => Math.max(longest, tdur / 1000), 0);
  const after = await held();
  await phone.close();
  return { longestTask, before, after };
}
