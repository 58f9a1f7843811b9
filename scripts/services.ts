import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { cacheFolder, freePort, runTool, startService, type Service } from './processes';

interface ServerOptions {
  /** the folder of a browser build */
  pages?: string;
  /** the address of a running Metro */
  metro?: string;
  port?: number;
  /** Restarts the back end when its code changes. Users stay signed in, but all other data starts fresh. */
  watch?: boolean;
  env?: Record<string, string>;
  onOutput?(text: string): void;
}

const watching = [
  'node_modules/tsx/dist/cli.mjs',
  'watch',
  '--clear-screen=false',
  // tsx also watches each module that it loads, but no longer after Git has replaced the file.
  '--include',
  '{server,config}/**/!(*.test).{ts,txt}',
  // The back end only takes the color of the launch screen from these. A new color reloads the page through the back
  // end, which must not restart meanwhile.
  '--exclude',
  'config/{colors,drawerMenu,linkScheme,updateSet}.ts',
];

const serverState = path.join(cacheFolder, 'server-state');

/** Starts a local back end with its own data. */
export function startServer({ pages, metro, port = 0, watch, env, onOutput }: ServerOptions): Promise<Service> {
  const settings = {
    PORT: String(port),
    ...(pages ? { BRELLIUM_PAGES: pages, BRELLIUM_METRO: '' } : {}),
    ...(metro ? { BRELLIUM_METRO: metro } : {}),
    ...(watch ? { BRELLIUM_STATE: serverState } : {}),
    ...env,
  };
  if (watch) rmSync(serverState, { force: true });
  const args = [...(watch ? watching : ['--import', 'tsx']), 'server/main.ts'];
  return startService({ args, env: settings, onOutput }, /listening (http\S+)/);
}

/** Starts Metro, which builds the app when it is opened, and reloads it when a file changes. */
export async function startBundler({ port = 0, onOutput }: Pick<ServerOptions, 'port' | 'onOutput'> = {}) {
  const free = await freePort(port);
  // By default, Expo is open to the whole network.
  const reach = process.env.HOST ? [] : ['--localhost'];
  const args = ['node_modules/expo/bin/cli', 'start', '--port', String(free), ...reach];
  // If CI is set, Metro doesn't watch files.
  return startService({ args, env: { CI: '' }, onOutput }, /Waiting on (http\S+)/);
}

/** Runs a build command of Expo, such as `export`. */
export async function build(args: string[], env?: Record<string, string>): Promise<void> {
  const { isGood, output } = await runTool(['node_modules/expo/bin/cli', ...args], env);
  if (!isGood) {
    throw new Error(output);
  }
}

/** Returns the arguments for building phone bundles that Node.js can run: JavaScript, not Hermes bytecode. */
export const forPhones = (folder: string, ...platforms: ('android' | 'ios')[]): string[] => [
  ...platforms.flatMap((platform) => ['--platform', platform]),
  ...['--no-bytecode', '--no-minify', '--output-dir', folder],
];

interface WarmUp {
  problem?: string;
  /** The addresses of the bundles of all screens, starting with those that users see first. */
  screens: string[];
}

/** Loads the page and its first bundle, so that they are already built when the developer opens the app. */
export async function warmUp(bundler: string): Promise<WarmUp> {
  const page = await (await fetch(bundler, { headers: { Accept: 'text/html' } })).text();
  const bundle = /<script src="([^"]+)"/.exec(page)?.[1]?.replaceAll('&amp;', '&');
  if (!bundle) {
    return { problem: "Metro's page contains no script.", screens: [] };
  }
  const answer = await fetch(new URL(bundle, bundler));
  const text = await answer.text();
  return answer.ok
    ? { screens: screensIn(text).map((path) => bundler + path) }
    : { problem: (JSON.parse(text) as { message?: string }).message ?? text, screens: [] };
}

const firstFolders = ['sign-in', 'shell', 'home', 'dialog', 'missions', 'goals', 'quizzes', 'duels'];

function screensIn(bundle: string): string[] {
  // On Windows, Metro writes these addresses with backslashes, which are doubled in the code.
  const addresses = bundle.replaceAll('\\\\', '/').match(/\/[\w/@.-]+\.bundle\?[^"]+runModule=false/g) ?? [];
  const named = addresses.filter((path) => !/(Entries|Gallery)\./.test(path));
  const first = firstFolders.flatMap((folder) => named.filter((path) => path.includes(`/${folder}/`)));
  return [...new Set([...first, ...named])];
}

/** Loads these bundles one at a time, so that Metro can still answer other requests quickly. */
export async function prebuildScreens(addresses: readonly string[]): Promise<void> {
  for (const address of addresses) {
    await fetch(address).then(
      (answer) => answer.arrayBuffer(),
      () => undefined,
    );
  }
}

/** A running `npm start`, for other commands. */
export interface Running {
  pid: number;
  url: string;
  bundler: string;
  language: string;
}

const runningFile = path.join(cacheFolder, 'running.json');

export async function findRunning(): Promise<Running | null> {
  try {
    const running = JSON.parse(readFileSync(runningFile, 'utf8')) as Running;
    // Signal 0 only checks that the process exists. After a crash, another one may have its id, so try the server, too.
    process.kill(running.pid, 0);
    await fetch(running.url);
    return running;
  } catch {
    return null;
  }
}

export function storeRunning(running: Running): void {
  mkdirSync(cacheFolder, { recursive: true });
  writeFileSync(runningFile, JSON.stringify(running));
  process.once('exit', () => rmSync(runningFile, { force: true }));
}
