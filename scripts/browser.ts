import { existsSync } from 'node:fs';
import path from 'node:path';
import { chromium, type Browser } from 'playwright-core';

// The first one has no window, and takes a third less CPU time.
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
  'microsoft-edge',
  'microsoft-edge-stable',
  'msedge',
];

const defaultPlaces = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  '/Applications/Microsoft Edge.app/Contents/MacOS/Microsoft Edge',
  // Chrome installs itself for all users or for one, and Edge is part of Windows.
  `${process.env.PROGRAMFILES}\\Google\\Chrome\\Application\\chrome.exe`,
  `${process.env.LOCALAPPDATA}\\Google\\Chrome\\Application\\chrome.exe`,
  `${process.env['PROGRAMFILES(X86)']}\\Microsoft\\Edge\\Application\\msedge.exe`,
];

/** Returns the path of Chromium, Chrome or Edge: that in BROWSER_PATH, one on PATH, or one in a default folder. */
export function findBrowser(): string | null {
  const folders: string[] = (process.env.PATH ?? '').split(path.delimiter);
  const onPath = names.flatMap((name) => folders.map((folder) => path.join(folder, name)));
  return [process.env.BROWSER_PATH ?? '', ...onPath, ...defaultPlaces].find((file) => file && existsSync(file)) ?? null;
}

// The first two render suggestions for an invisible address bar, which took a quarter of the browser tests' CPU time.
// The third gives sandboxed frames a process of their own, where Playwright misses some requests. The others are from
// Playwright's own list, which this option replaces.
const unwanted = [
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'IsolateSandboxedIframes',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'HttpsFirstBalancedModeAutoEnable',
  'PaintHolding',
  'ThirdPartyStoragePartitioning',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'TcpPortRandomizationWin',
];

export async function launchBrowser(): Promise<Browser> {
  const executablePath = findBrowser();
  if (!executablePath) {
    throw new Error('Chromium, Chrome or Edge not found. Install one, or set BROWSER_PATH to its path.');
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
      // Otherwise Chromium parses each script twice while a debugger is attached, as Playwright is.
      '--js-flags=--no-enable-lazy-source-positions',
      // Otherwise each letter starts at a whole pixel, which spaces them unevenly.
      '--font-render-hinting=none',
      // Requests to other machines fail at once, so that tests notice them.
      '--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE localhost, EXCLUDE 127.0.0.1',
    ],
  });
}
