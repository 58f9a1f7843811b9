/*
 * Builds the benchmark pages and bundles, serves them, and prints measurements in sections:
 * browser, renders, long lists, stores and phone. The neighboring modules measure; the code here
 * picks what to compare, and prints it with `show` next to a base value, or with `showAlone` when
 * there is none. Measurements are awaited one after another, so that they don't compete for the
 * processor. The builds must finish before the server starts and the browser opens pages.
 */
import { rmSync } from 'node:fs';
import { timeZone } from '#/e2e/Phone';
import { launchBrowser } from '#/scripts/browser';
import { startServer } from '#/scripts/services';
import {
  benchFolder,
  buildPages,
  comparedLists,
  emptyAppSize,
  firstVisit,
  firstVisitSize,
  homeTexts,
  measureList,
  missionsCpuTime,
  nextQuestionCpuTime,
  scrollToEnd,
  slowNextQuestion,
  averageFeatureSize,
  returnCpuTime,
  slowResponseMs,
  slowHome,
  startUpSize,
  startCpuTime,
} from './browser';
import { answerLatency } from './duelLatency';
import { appendPage, dispatchInto } from './stores';
import { buildBundles, phoneStarts } from './phones';
import { countForLevel, countForPeriod, countForPlace, countForSecond } from './rerenders';

/**
 * Small values keep two significant digits, so 0.01234 gives "0.012 ms", while 12.6 gives "13 ms".
 * `Number` drops a trailing zero: 2.04 gives "2 ms".
 */
const ms = (value: number) => `${value < 10 ? Number(value.toPrecision(2)) : Math.round(value)} ms`;
/**
 * Takes bytes and counts 1,000 to a kB: 2,345 gives "2.3 kB", and 45,678 gives "46 kB".
 */
const kB = (value: number) => `${value < 10_000 ? (value / 1000).toFixed(1) : Math.round(value / 1000)} kB`;

/** Prints a value and how many times as large as another one it is. */
function show(title: string, value: number, base: number, unit: (value: number) => string, baseTitle: string) {
  // A base of 0 leaves the column blank instead of printing "Infinity x" or "NaN x".
  const ratio = base > 0 ? `${(value / base).toFixed(1)} x` : '';
  console.log(`${title.padEnd(60)}${ratio.padStart(8)}   ${unit(value)}; ${baseTitle}: ${unit(base)}`);
}

/**
 * 71 is the 60 of the title, the 8 of the ratio and the 3 spaces in `show`, so the values line up.
 */
const showAlone = (title: string, value: string) => console.log(`${title.padEnd(71)}${value}`);

async function main() {
  // Without this, Ctrl+C would end the process without an `exit` event, and the folder would stay
  // behind. 130 is the usual code for it.
  process.on('SIGINT', () => process.exit(130));
  // An `exit` handler can't wait for promises, so the removal has to be synchronous.
  process.on('exit', () => rmSync(benchFolder, { recursive: true, force: true }));
  const browser = await launchBrowser();
  console.log('Building …\n');
  // An earlier run that was killed may have left files. This has to come before the builds,
  // because it deletes the whole folder.
  rmSync(benchFolder, { recursive: true, force: true });
  await buildPages();
  await buildBundles();
  const { url } = await startServer({ pages: benchFolder, env: { TZ: timeZone } });

  console.log('In a browser');
  // Measured once, as the base of all CPU times up to the next question.
  const empty = await startCpuTime(browser, url, 'empty');
  const emptyApp = 'an empty app';
  show('CPU time until a plain form is visible', await startCpuTime(browser, url, 'plainForm'), empty, ms, emptyApp);
  show('… the sign-in screen', await startCpuTime(browser, url, 'signIn'), empty, ms, emptyApp);
  show('… the home screen', await startCpuTime(browser, url, 'home'), empty, ms, emptyApp);
  show('… the home screen of root E', await startCpuTime(browser, url, 'entryHome'), empty, ms, emptyApp);
  show('… the home screen of root V', await startCpuTime(browser, url, 'electronicsHome'), empty, ms, emptyApp);
  show('… the missions, after a press', await missionsCpuTime(browser, url), empty, ms, emptyApp);
  show('… the next question, after an answer', await nextQuestionCpuTime(browser, url), empty, ms, emptyApp);
  const returning = await returnCpuTime(browser, url, 10_000);
  show(
    'Returning to a home screen with rankings of 10,000',
    returning,
    await returnCpuTime(browser, url, 100),
    ms,
    'of 100',
  );
  const emptyVisit = await firstVisit(browser, url, 'empty');
  show(
    'First visit over a mobile network, until the sign-in screen',
    await firstVisit(browser, url, 'signIn'),
    emptyVisit,
    ms,
    emptyApp,
  );
  showAlone('Download of a first visit, until the home screen is complete', kB(await firstVisitSize(browser, url)));
  // The base is the delay of one response, so about "2.0 x" means waiting for two responses in a
  // row.
  const target = await slowHome(browser, url, homeTexts.target);
  show("With slow responses, until the user's target is visible", target, slowResponseMs, ms, 'each response');
  show('… the rank', await slowHome(browser, url, homeTexts.rank), slowResponseMs, ms, 'each response');
  const next = await slowNextQuestion(browser, url);
  show('… the next question, after an answer', next, slowResponseMs, ms, 'each response');
  show('Size of the scripts that load at the start', startUpSize(), emptyAppSize(), kB, emptyApp);
  showAlone('… what a feature adds on average', kB(averageFeatureSize()));
  const { shown, received } = await answerLatency(browser, url);
  show('Duel: until the opponent sees an answer', shown, received, ms, 'until their phone receives it');

  console.log('\nComponents that render again');
  // Here the ratio is a share of the screen: 30 of 120 components print "0.3 x".
  const level = await countForLevel(browser, url);
  show('For another level in a ranking', level.rendered, level.all, String, 'on the screen');
  const place = await countForPlace(browser, url);
  show('When a user overtakes another one', place.rendered, place.all, String, 'on the screen');
  const period = await countForPeriod(browser, url);
  show('For another period', period.rendered, period.all, String, 'on the screen');
  const second = await countForSecond(browser, url);
  show('Each second of a quiz', second.rendered, second.all, String, 'on the screen');

  console.log('\nLong lists');
  for (const [title, long, short] of comparedLists) {
    const all = await measureList(browser, url, long);
    const few = await measureList(browser, url, short);
    // The number after the first hyphen of the list's name: `ranking-100` gives "with 100".
    const ofFew = `with ${short.split('-')[1]}`;
    show(`${title}: CPU time until visible`, all.firstRows, few.firstRows, ms, ofFew);
    show('… while scrolling', all.scrolling, few.scrolling, ms, ofFew);
  }
  const photos = await scrollToEnd(browser, url, 'outfits-500');
  showAlone('500 photos: longest task while scrolling', ms(photos.longestTask));
  show('… memory at the end', photos.after, photos.before, kB, 'at the beginning');
  await browser.close();

  console.log('\nStores');
  // Ten times the rows: a ratio near 10 means that the time grows with the list, and one near 1
  // that it doesn't.
  show('Appending a page to 10,000 rows', appendPage(10_000), appendPage(1000), ms, 'to 1,000 rows');
  show('Dispatching 10,000 actions with 50 slices', dispatchInto(50), dispatchInto(5), ms, 'with 5 slices');

  console.log('\nOn a phone');
  const { plainForm, signIn, home } = await phoneStarts(url);
  const form = 'a plain form';
  show('CPU time until the sign-in screen is visible', signIn.work, plainForm.work, ms, form);
  show('… the home screen', home.work, plainForm.work, ms, form);
  show('Time until the sign-in screen is visible', signIn.time, plainForm.time, ms, form);
  show('… the home screen', home.time, plainForm.time, ms, form);
  show('Modules that run until the sign-in screen is visible', signIn.modules, plainForm.modules, String, form);
  show('… the home screen', home.modules, plainForm.modules, String, form);
}

// Exits explicitly, because the server isn't stopped above and could keep the process alive.
main()
  .then(() => process.exit(0))
  .catch((error: Error) => {
    console.error(error.message);
    process.exit(1);
  });
