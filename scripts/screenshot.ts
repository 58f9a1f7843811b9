/*
 * Saves a picture of one app screen, reached as a made-up user, to a PNG file. The command line is
 * parsed once while the module loads, and the functions read its parts directly. main checks the
 * input and then picks one of two ways: a real browser at phone size, or the phone bundle run in
 * Node.js. Both get a back end from openServer, pass their phone to runSteps, and write the
 * picture and a short report even if a step has failed.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { parseArgs } from 'node:util';
import { hasLiveServer } from '../config/hosts';
import { tenantKeys } from '../config/tenants';
import type { Platform } from '../e2e/native/bundles';
import { engineReady } from '../e2e/native/layout';
import { NativePhone } from '../e2e/native/NativePhone';
import { pictureOf } from '../e2e/native/pictures';
import { defaultShape } from '../e2e/native/shapes';
import { Phone, timeZone } from '../e2e/Phone';
import { unknownRoute } from '../e2e/unknownRoute';
import { launchBrowser } from './browser';
import { build, findRunning, forPhones, startServer } from './services';

const usage = `npm run screenshot -- TENANT /ROUTE PICTURE.png [options]

Takes a picture of a screen at phone size, for example:
  npm run screenshot -- Demo / home.png
  npm run screenshot -- Demo "/MissionDetail?missionid=129&name=Uzman" mission.png --phone ios

"/" is the first screen after the start.

  --user NAME        sign in as this user (default: ayse), or "nobody" to stay signed out
  --press TEXT       press the control with this text, can be repeated
  --type FIELD=TEXT  fill in a text field, can be repeated and mixed with --press
  --lang tr|en       language of the app
  --width POINTS     width of the screen (default: 390 in browsers)
  --height POINTS    height of the screen (default: 844 in browsers)
  --phone ios        lay the screen out as on an iPhone, or "android"
  --font-scale 1.3   font scale, only with --phone
  --at URL           use this running back end, where simulated colleagues may open dialogs`;

/**
 * values groups the options by name, which loses the order between --press and --type. tokens
 * keeps the order of the command line, so runSteps goes through these instead.
 */
const { positionals, values, tokens } = parseArgs({
  allowPositionals: true,
  tokens: true,
  options: {
    user: { type: 'string', default: 'ayse' },
    press: { type: 'string', multiple: true },
    type: { type: 'string', multiple: true },
    lang: { type: 'string' },
    width: { type: 'string' },
    height: { type: 'string' },
    at: { type: 'string' },
    phone: { type: 'string', default: 'browser' },
    'font-scale': { type: 'string', default: '1' },
  },
});

/** The methods that browsers and simulated phones have in common. */
type AnyPhone = Pick<Phone, 'control' | 'start' | 'startAs' | 'settle' | 'press' | 'type'> & {
  /**
   * May return a promise or nothing; runSteps awaits it in both cases.
   */
  open(route: string, params?: object): Promise<void> | void;
};

// A picture shows a made-up user, so the app needs the local back end.
const buildValues = { EXPO_PUBLIC_GALLERY: '1', EXPO_PUBLIC_IS_TEST: '1' };

async function main() {
  // The skipped second word is the route, which runSteps reads from positionals itself.
  const [theme, , picture] = positionals;
  if (!theme || !picture || !['browser', 'android', 'ios'].includes(values.phone)) {
    console.error(usage);
    process.exit(2);
  }
  // The cast is needed because includes on a list of literal types would not accept an arbitrary
  // string.
  if (!(tenantKeys as string[]).includes(theme)) {
    throw new Error(`There is no tenant "${theme}". config/tenants.ts lists all.`);
  }
  await (values.phone === 'browser'
    ? captureInBrowser(theme, picture)
    : captureOnPhone(values.phone as Platform, theme, picture));
}

async function captureInBrowser(theme: string, picture: string) {
  const server = await openServer(theme);
  const browser = await launchBrowser();
  const { width = '390', height = '844' } = values;
  const phone = await Phone.create(browser, { url: server.url, theme, width: Number(width), height: Number(height) });
  try {
    await runSteps(phone);
  } catch (error) {
    // Adds what the phone shows at this moment to the message, because the browser is closed
    // before main's caller prints it.
    throw new Error(`${(error as Error).message}\n${await phone.describe()}`, { cause: error });
  } finally {
    // Runs after a failed step too, so the picture shows where the steps got stuck. The picture
    // and the address need the open page, so the browser closes after them.
    await phone.screenshot(picture);
    report(picture, phone.page.url(), phone.consoleErrors);
    await browser.close();
    await server.stop();
  }
}

/** Runs the bundle of a phone in Node.js, with a phone's layout. */
async function captureOnPhone(platform: Platform, theme: string, picture: string) {
  const folder = temporaryFolder();
  await build(['export', ...forPhones(folder, platform)], { APP_THEME: '', ...buildValues });
  // The phone is created only after the bundles are built, their folder is set here, and
  // engineReady has resolved.
  process.env.BRELLIUM_BUNDLES = folder;
  await engineReady;
  const server = await openServer();
  const usual = defaultShape[platform];
  // Width and height have no default in parseArgs, because it depends on the kind of phone. With
  // only "--width 500", the height stays that of the platform's usual shape.
  const { width = usual.width, height = usual.height, 'font-scale': fontScale } = values;
  const shape = { ...usual, width: Number(width), height: Number(height), fontScale: Number(fontScale) };
  const phone = new NativePhone({ platform, theme, server: server.url, shape });
  try {
    await runSteps(phone);
    // Wait for animations to end.
    await pause(1000);
    await phone.settle();
  } finally {
    // As in the browser, this also happens when a step has thrown. The error goes on to main's
    // caller after the server has stopped.
    writeFileSync(picture, await pictureOf(phone.device));
    report(picture, phone.routes().at(-1), phone.device.errors);
    phone.device.switchOff();
    await server.stop();
  }
}

/** Phones need no pages, so they name no tenant here. */
async function openServer(theme?: string) {
  if (values.at) return { url: values.at.replace(/\/$/, ''), stop: () => Promise.resolve() };
  return startServer({ ...(theme && (await findPages(theme))), env: { TZ: timeZone } });
}

function report(picture: string, route: string | undefined, errors: string[]) {
  console.log(`${picture} shows ${route}`);
  // The set prints an error that occurred several times only once.
  for (const error of new Set(errors)) {
    console.log(`Console error: ${error}`);
  }
}

/**
 * The order matters: the language is set before the app starts, the route opens after the sign-in,
 * and presses and typing act on the screen that is then open. Each action settles before the next
 * one.
 */
async function runSteps(phone: AnyPhone) {
  if (values.lang) {
    await phone.control('language', { lang: values.lang });
  }
  if (values.user === 'nobody') {
    await phone.start();
  } else {
    await phone.startAs(values.user);
  }
  await phone.settle();
  // "/MissionDetail?missionid=129&name=Uzman" gives the name "MissionDetail" and the parameters {
  // missionid: "129", name: "Uzman" }. "/" gives an empty name, so the app stays on its first
  // screen.
  const [, name, query] = /^\/?([^?]*)\??(.*)$/.exec(positionals[1] ?? '') ?? [];
  if (name) {
    await phone.open(name, Object.fromEntries(new URLSearchParams(query)));
    await phone.settle();
    // Simulated phones ignore a route that they don't know.
    const isIgnored =
      phone instanceof NativePhone && !phone.routes().some((open) => [name, `${name}Stack`].includes(open));
    // A route counts as open under its own name or with "Stack" after it, so "Home" is fine if
    // "HomeStack" is among the open routes.
    if (isIgnored) throw unknownRoute(name);
  }
  for (const token of tokens) {
    if (token.kind === 'option' && token.name === 'press') {
      await phone.press(token.value ?? '');
      await phone.settle();
    } else if (token.kind === 'option' && token.name === 'type') {
      // Only the first "=" separates the field from the text: "note=a=b" types "a=b" into "note".
      // Without any "=", the text is empty.
      const [field = '', ...text] = (token.value ?? '').split('=');
      await phone.type(field, text.join('='));
      // A search begins a second after the last letter.
      await pause(1100);
      await phone.settle();
    }
  }
}

function temporaryFolder(): string {
  const folder = mkdtempSync(path.join(tmpdir(), 'brellium-screenshot-'));
  // Deletes synchronously, because Node.js doesn't wait for asynchronous work in an exit handler.
  // This also covers the calls of process.exit.
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
  return folder;
}

/** Uses the Metro of a running `npm start`, or else builds the app. */
async function findPages(theme: string): Promise<{ metro: string } | { pages: string }> {
  // Code from that Metro would send the made-up user to the tenant's live server.
  const running = hasLiveServer(theme) ? null : await findRunning();
  if (running) {
    return { metro: running.bundler };
  }
  // The folder has to outlive this function, since the server reads the pages from it. It goes
  // when the process exits.
  const folder = temporaryFolder();
  await build(['export', '--platform', 'web', '--output-dir', folder], buildValues);
  return { pages: folder };
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
