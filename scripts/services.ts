import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { cacheFolder, freePort, runTool, startService, type Service } from './processes';

interface ServerOptions {
  /** a finished browser build */
  pages?: string;
  /** origin of a running bundler */
  metro?: string;
  port?: number;
  env?: Record<string, string>;
  onOutput?(text: string): void;
}

/** A local back end with a world of its own. */
export function startServer({ pages, metro, port = 0, env, onOutput }: ServerOptions): Promise<Service> {
  const settings = {
    PORT: String(port),
    ...(pages ? { BRELLIUM_PAGES: pages, BRELLIUM_METRO: '' } : {}),
    ...(metro ? { BRELLIUM_METRO: metro } : {}),
    ...env,
  };
  return startService({ args: ['--import', 'tsx', 'server/main.ts'], env: settings, onOutput }, /listening (http\S+)/);
}

/** Metro: bundles the application as it is asked for, and reloads it when a file changes. */
export async function startBundler({ port = 0, onOutput }: Pick<ServerOptions, 'port' | 'onOutput'> = {}) {
  const free = await freePort(port);
  // By itself it serves the whole network.
  const reach = process.env.HOST ? [] : ['--localhost'];
  const args = ['node_modules/expo/bin/cli', 'start', '--port', String(free), ...reach];
  // As a continuous integration run, Metro would neither watch files nor reload.
  return startService({ args, env: { CI: '' }, onOutput }, /Waiting on (http\S+)/);
}

/** Runs the bundler once, for a finished build. */
export async function build(args: string[], env?: Record<string, string>): Promise<void> {
  const { isGood, output } = await runTool(['node_modules/expo/bin/cli', ...args], env);
  if (!isGood) {
    throw new Error(output);
  }
}

/** How the bundler makes what phones run, as text that Node.js can read. */
export const forPhones = (folder: string, ...platforms: ('android' | 'ios')[]): string[] => [
  ...platforms.flatMap((platform) => ['--platform', platform]),
  ...['--no-bytecode', '--no-minify', '--output-dir', folder],
];

interface WarmUp {
  problem?: string;
  /** The bundles of all screens, by address. The first ones come first: sign-in, home, and what its tabs show. */
  screens: string[];
}

/** Loads the page and its first bundle once, so that whoever opens it next need not wait for the bundler. */
export async function warmUp(bundler: string): Promise<WarmUp> {
  const page = await (await fetch(bundler, { headers: { Accept: 'text/html' } })).text();
  const bundle = /<script src="([^"]+)"/.exec(page)?.[1]?.replaceAll('&amp;', '&');
  if (!bundle) {
    return { problem: 'The page names no bundle.', screens: [] };
  }
  const answer = await fetch(new URL(bundle, bundler));
  const text = await answer.text();
  return answer.ok
    ? { screens: screensIn(text).map((path) => bundler + path) }
    : { problem: (JSON.parse(text) as { message?: string }).message ?? text, screens: [] };
}

const firstFolders = ['sign-in', 'shell', 'home', 'dialog', 'missions', 'goals', 'quizzes', 'duels'];

function screensIn(bundle: string): string[] {
  const named = (bundle.match(/\/[\w/@.-]+\.bundle\?[^"]+runModule=false/g) ?? []).filter(
    (path) => !/(Entries|Gallery)\./.test(path),
  );
  const first = firstFolders.flatMap((folder) => named.filter((path) => path.includes(`/${folder}/`)));
  return [...new Set([...first, ...named])];
}

/** Has the bundler make each of them, one at a time, so that it still has time for whoever opens another one. */
export async function fetchInTurn(addresses: readonly string[]): Promise<void> {
  for (const address of addresses) {
    await fetch(address).then(
      (answer) => answer.arrayBuffer(),
      () => undefined,
    );
  }
}

/** What "npm start" runs, for whoever wants to use it from beside. */
export interface Running {
  pid: number;
  url: string;
  bundler: string;
}

const runningFile = path.join(cacheFolder, 'running.json');

export async function findRunning(): Promise<Running | null> {
  try {
    const running = JSON.parse(readFileSync(runningFile, 'utf8')) as Running;
    // Signal 0 only asks whether the process is there. After a crash its number may be another's by now.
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
