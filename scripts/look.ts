import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { parseArgs } from 'node:util';
import { Phone, timeZone } from '../e2e/Phone';
import { launchBrowser } from './browser';
import { build, findRunning, startServer } from './services';

const usage = `npm run look -- THEME /ROUTE PICTURE.png [options]
  Takes a picture of the application at phone size. "/" is the page that the start leads to; a route may carry
  parameters: "/MissionDetail?missionid=5".
  --user NAME        who is signed in (ayse); "nobody" shows the sign-in screens
  --press TEXT       then presses what shows this text; may be repeated
  --type FIELD=TEXT  then fills a field; may be repeated, and runs in order with --press
  --lang en          language of the texts
  --width 320        width in points (390), --height likewise (844)
  --at URL           a running back end instead of one of its own`;

const { positionals, values, tokens } = parseArgs({
  allowPositionals: true,
  tokens: true,
  options: {
    user: { type: 'string', default: 'ayse' },
    press: { type: 'string', multiple: true },
    type: { type: 'string', multiple: true },
    lang: { type: 'string' },
    width: { type: 'string', default: '390' },
    height: { type: 'string', default: '844' },
    at: { type: 'string' },
  },
});

async function main() {
  const [theme, route = '/', picture] = positionals;
  if (!theme || !picture) {
    console.error(usage);
    process.exit(2);
  }
  const server = values.at ? null : await startServer({ ...(await pages()), env: { TZ: timeZone } });
  const browser = await launchBrowser();
  const phone = await Phone.open(browser, {
    url: (values.at ?? server?.url ?? '').replace(/\/$/, ''),
    theme,
    width: Number(values.width),
    height: Number(values.height),
  });
  try {
    if (values.lang) {
      await phone.control('language', { lang: values.lang });
    }
    if (values.user === 'nobody') {
      await phone.start();
    } else {
      await phone.startAs(values.user);
    }
    await phone.settle();
    const [, name, query] = /^\/?([^?]*)\??(.*)$/.exec(route) ?? [];
    if (name) {
      await phone.open(name, Object.fromEntries(new URLSearchParams(query)));
      await phone.settle();
    }
    for (const token of tokens) {
      if (token.kind === 'option' && token.name === 'press') {
        await phone.press(token.value ?? '');
        await phone.settle();
      } else if (token.kind === 'option' && token.name === 'type') {
        const [field = '', ...text] = (token.value ?? '').split('=');
        await phone.type(field, text.join('='));
      }
    }
  } finally {
    await phone.screenshot(picture);
    console.log(`${picture} shows ${phone.page.url()}`);
    for (const complaint of new Set(phone.complaints)) {
      console.log(`The page complains: ${complaint}`);
    }
    await browser.close();
    await server?.stop();
  }
}

/** What "npm start" runs is up to date already; without it the application is built first. */
async function pages(): Promise<{ metro: string } | { pages: string }> {
  const running = await findRunning();
  if (running) {
    return { metro: running.bundler };
  }
  const folder = mkdtempSync(path.join(tmpdir(), 'brellium-look-'));
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
  await build(['export', '--platform', 'web', '--output-dir', folder], { EXPO_PUBLIC_GALLERY: '1' });
  return { pages: folder };
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
