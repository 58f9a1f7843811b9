import { rmSync } from 'node:fs';
import { launchBrowser } from '../scripts/browser';
import { buildPages, emptySize, measureScrolling, measureStart, startUpSize, benchFolder } from './inTheBrowser';
import { dispatchInto, mergePages } from './inTheData';

const ms = (value: number) => `${value < 10 ? value.toFixed(1) : Math.round(value)} ms`;
const kB = (value: number) => `${Math.round(value / 1000)} kB`;

function show(what: string, value: number, base: number, unit: (value: number) => string, against: string) {
  const ratio = base > 0 ? `${(value / base).toFixed(1)} x` : '';
  console.log(`${what.padEnd(44)}${ratio.padStart(8)}   ${unit(value)}; ${against} ${unit(base)}`);
}

async function main() {
  process.on('SIGINT', () => process.exit(130));
  process.on('exit', () => rmSync(benchFolder, { recursive: true, force: true }));
  console.log('Building …\n');
  rmSync(benchFolder, { recursive: true, force: true });
  await buildPages(benchFolder);
  const browser = await launchBrowser();

  const start = await measureStart(browser, benchFolder, 9);
  show('Start until the sign-in screen can be read', start.signIn, start.empty, ms, 'an empty application');
  show('Start until the home screen can be read', start.home, start.empty, ms, 'an empty application');
  show('Script loaded at the start', startUpSize(benchFolder), emptySize(benchFolder), kB, 'an empty application');

  const long = await measureScrolling(browser, benchFolder, 10_000);
  const short = await measureScrolling(browser, benchFolder, 100);
  show('10,000 rows until the first can be read', long.firstRows, short.firstRows, ms, 'with 100 rows');
  show('10,000 rows, work while scrolling', long.busy, short.busy, ms, 'with 100 rows');
  show('10,000 rows, stuck while scrolling', long.blocked, short.blocked, ms, 'with 100 rows');
  await browser.close();

  show('Merging 10,000 rows page by page', mergePages(10_000), mergePages(1000), ms, '1,000 rows');
  show('10,000 records in a store with 50 slices', dispatchInto(50), dispatchInto(5), ms, 'with 5 slices');
}

main()
  .then(() => process.exit(0))
  .catch((error: Error) => {
    console.error(error.message);
    process.exit(1);
  });
