import { rmSync } from 'node:fs';
import { launchBrowser } from '#/scripts/browser';
import { startServer } from '#/scripts/services';
import { buildPages, emptySize, measureScrolling, measureStart, startUpSize, benchFolder } from './inTheBrowser';
import { appendPage, dispatchInto } from './inTheData';
import { countForLevel, measureMissions } from './inUse';

const ms = (value: number) => `${value < 10 ? Number(value.toPrecision(2)) : Math.round(value)} ms`;
const kB = (value: number) => `${Math.round(value / 1000)} kB`;

function show(what: string, value: number, base: number, unit: (value: number) => string, against: string) {
  const ratio = base > 0 ? `${(value / base).toFixed(1)} x` : '';
  console.log(`${what.padEnd(42)}${ratio.padStart(8)}   ${unit(value)}; ${against} ${unit(base)}`);
}

async function main() {
  process.on('SIGINT', () => process.exit(130));
  process.on('exit', () => rmSync(benchFolder, { recursive: true, force: true }));
  const browser = await launchBrowser();
  console.log('Building …\n');
  rmSync(benchFolder, { recursive: true, force: true });
  await buildPages(benchFolder);
  const { url } = await startServer({ pages: benchFolder });

  const start = await measureStart(browser, url, 9);
  show('Start until the sign-in screen can be read', start.signIn, start.empty, ms, 'an empty application');
  show('Start until the home screen can be read', start.home, start.empty, ms, 'an empty application');
  show('Start with the data layer alone', start.data, start.empty, ms, 'an empty application');
  show('Script loaded at the start', startUpSize(benchFolder), emptySize(benchFolder), kB, 'an empty application');

  const missions = await measureMissions(browser, url, 5);
  show('Missions tab until its cards can be read', missions.cards, missions.answer, ms, 'until the answer is there');
  const parts = await countForLevel(browser, url);
  show('Components drawn for another level', parts.drawn, parts.all, String, 'on the page');

  for (const [title, long, short] of [
    ['Ranking of 10,000', 'ranking-10000', 'ranking-100'],
    ['1,000 missions', 'missions-1000', 'missions-50'],
  ] as const) {
    const { all, few } = await measureScrolling(browser, url, long, short);
    const against = `with ${short.split('-')[1]}`;
    show(`${title} until the first can be read`, all.firstRows, few.firstRows, ms, against);
    show(`${title}, work while scrolling`, all.busy, few.busy, ms, against);
    show(`${title}, stuck while scrolling`, all.blocked, few.blocked, ms, against);
  }
  await browser.close();

  show('Appending a page to 10,000 rows', appendPage(10_000), appendPage(1000), ms, 'to 1,000 rows');
  show('10,000 records in a store with 50 slices', dispatchInto(50), dispatchInto(5), ms, 'with 5 slices');
}

main()
  .then(() => process.exit(0))
  .catch((error: Error) => {
    console.error(error.message);
    process.exit(1);
  });
