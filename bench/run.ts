import { rmSync } from 'node:fs';
import { timeZone } from '#/e2e/Phone';
import { launchBrowser } from '#/scripts/browser';
import { startServer } from '#/scripts/services';
import {
  benchFolder,
  buildPages,
  comparedLists,
  emptySize,
  firstVisit,
  firstVisitSize,
  homeWords,
  listWork,
  missionsWork,
  nextQuestionWork,
  passList,
  shareOfFeature,
  slowAnswerMs,
  slowHome,
  startUpSize,
  startWork,
} from './browser';
import { wayOfAnswer } from './duelLatency';
import { appendPage, dispatchInto } from './stores';
import { buildBundles, phoneStarts } from './phones';
import { countForLevel, countForPeriod, countForPlace, countForSecond } from './rerenders';

const ms = (value: number) => `${value < 10 ? Number(value.toPrecision(2)) : Math.round(value)} ms`;
const kB = (value: number) => `${value < 10_000 ? (value / 1000).toFixed(1) : Math.round(value / 1000)} kB`;

function show(what: string, value: number, base: number, unit: (value: number) => string, against: string) {
  const ratio = base > 0 ? `${(value / base).toFixed(1)} x` : '';
  console.log(`${what.padEnd(52)}${ratio.padStart(8)}   ${unit(value)}; ${against} ${unit(base)}`);
}

async function main() {
  process.on('SIGINT', () => process.exit(130));
  process.on('exit', () => rmSync(benchFolder, { recursive: true, force: true }));
  const browser = await launchBrowser();
  console.log('Building …\n');
  rmSync(benchFolder, { recursive: true, force: true });
  await buildPages();
  await buildBundles();
  const { url } = await startServer({ pages: benchFolder, env: { TZ: timeZone } });

  const empty = await startWork(browser, url, 'empty');
  const ofEmpty = 'an empty application';
  show('Work until a plain form can be read', await startWork(browser, url, 'plainForm'), empty, ms, ofEmpty);
  show('Work until the sign-in can be read', await startWork(browser, url, 'signIn'), empty, ms, ofEmpty);
  show('Work until the home can be read', await startWork(browser, url, 'home'), empty, ms, ofEmpty);
  show('… in the entry shell', await startWork(browser, url, 'entryHome'), empty, ms, ofEmpty);
  show('… in that of the electronics tenants', await startWork(browser, url, 'electronicsHome'), empty, ms, ofEmpty);
  const emptyVisit = await firstVisit(browser, url, 'empty');
  show(
    'First visit to the sign-in over a mobile line',
    await firstVisit(browser, url, 'signIn'),
    emptyVisit,
    ms,
    ofEmpty,
  );
  console.log(`${'Loaded by a first visit until the home stands'.padEnd(63)}${kB(await firstVisitSize(browser, url))}`);
  const target = await slowHome(browser, url, homeWords.target);
  show("Over a slow line, until the home's target can be read", target, slowAnswerMs, ms, 'an answer takes');
  show('… until the rank', await slowHome(browser, url, homeWords.rank), slowAnswerMs, ms, 'an answer takes');
  show('Script loaded at the start', startUpSize(), emptySize(), kB, ofEmpty);
  console.log(`${'A further feature adds to it'.padEnd(63)}${kB(shareOfFeature())}`);
  show('Work until the missions can be read', await missionsWork(browser, url), empty, ms, ofEmpty);
  show('Work from an answer to the next question', await nextQuestionWork(browser, url), empty, ms, ofEmpty);
  const { seen, heard } = await wayOfAnswer(browser, url);
  show("From an answer in a duel to its sight at the rival's", seen, heard, ms, 'it arrives after');

  const level = await countForLevel(browser, url);
  show('Components drawn for another level', level.drawn, level.all, String, 'on the page');
  const place = await countForPlace(browser, url);
  show('Components drawn for a changed place', place.drawn, place.all, String, 'on the page');
  const period = await countForPeriod(browser, url);
  show('Components drawn for another period', period.drawn, period.all, String, 'on the page');
  const second = await countForSecond(browser, url);
  show('Components drawn for a second of a clock', second.drawn, second.all, String, 'on the page');

  for (const [title, long, short] of comparedLists) {
    const all = await listWork(browser, url, long);
    const few = await listWork(browser, url, short);
    const against = `with ${short.split('-')[1]}`;
    show(`${title}, work until the first can be read`, all.firstRows, few.firstRows, ms, against);
    show(`${title}, work while scrolling`, all.scrolling, few.scrolling, ms, against);
  }
  const photos = await passList(browser, url, 'outfits-500');
  console.log(`${'500 photos, longest task while scrolling'.padEnd(63)}${ms(photos.longestTask)}`);
  show('500 photos, memory at the end', photos.after, photos.before, kB, 'at the beginning');
  await browser.close();

  show('Appending a page to 10,000 rows', appendPage(10_000), appendPage(1000), ms, 'to 1,000 rows');
  show('10,000 records in a store with 50 slices', dispatchInto(50), dispatchInto(5), ms, 'with 5 slices');

  const { plainForm, signIn, home } = await phoneStarts(url);
  const ofForm = 'a plain form';
  show('Work on a phone until the sign-in can be read', signIn.work, plainForm.work, ms, ofForm);
  show('… until the home can be read', home.work, plainForm.work, ms, ofForm);
  show('Time that passes on a phone until the sign-in', signIn.time, plainForm.time, ms, ofForm);
  show('… until the home', home.time, plainForm.time, ms, ofForm);
  show('Modules that run on a phone until the sign-in', signIn.modules, plainForm.modules, String, ofForm);
  show('… until the home', home.modules, plainForm.modules, String, ofForm);
}

main()
  .then(() => process.exit(0))
  .catch((error: Error) => {
    console.error(error.message);
    process.exit(1);
  });
