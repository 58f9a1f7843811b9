import { existsSync } from 'node:fs';
import path from 'node:path';
import { chromium, type Browser } from 'playwright-core';

// The first is the same browser without a window, which takes a third less work.
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
  'msedge',
];

const defaultPlaces = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  `${process.env.PROGRAMFILES ?? ''}\\Google\\Chrome\\Application\\chrome.exe`,
];

/** A browser of the Chromium family: the one named by BROWSER_PATH, one on the path, or one in its usual place. */
export function findBrowser(): string | null {
  const folders: string[] = (process.env.PATH ?? '').split(path.delimiter);
  const onPath = names.flatMap((name) => folders.map((folder) => path.join(folder, name)));
  return [process.env.BROWSER_PATH ?? '', ...onPath, ...defaultPlaces].find((file) => file && existsSync(file)) ?? null;
}

// The first two draw suggestions for an address line that nobody sees, for each phone anew: a quarter of all the work that
// browser tests make. The switch replaces the test library's own list, whose entries for pages follow.
const unwanted = [
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'HttpsFirstBalancedModeAutoEnable',
  'PaintHolding',
  'ThirdPartyStoragePartitioning',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'TcpPortRandomizationWin',
];

export function launchBrowser(): Promise<Browser> {
  const executablePath = findBrowser();
  if (!executablePath) {
    throw new Error('No Chromium or Chrome was found. Install one, or name it in BROWSER_PATH.');
  }
  return chromium.launch({
    executablePath,
    args: [
      `--disable-features=${unwanted.join()}`,
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--disable-quic',
      '--no-first-run',
      // Otherwise a page that is being watched, as these are, has each script parsed a second time.
      '--js-flags=--no-enable-lazy-source-positions',
      // Letters stand where the typeface puts them, not on whole pixels, which would space them unevenly.
      '--font-render-hinting=none',
      // Whatever the page asks of another machine fails at once, and is seen.
      '--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE localhost, EXCLUDE 127.0.0.1',
    ],
  });
}
