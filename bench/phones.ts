import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { type Profiler, Session } from 'node:inspector/promises';
import path from 'node:path';
import { setFlagsFromString } from 'node:v8';
import { bundleOf } from '#/e2e/native/bundles';
import { engineReady } from '#/e2e/native/layout';
import { NativePhone } from '#/e2e/native/NativePhone';
import { signIn } from '#/e2e/signInMethods';
import { build, forPhones } from '#/scripts/services';
import { benchFolder } from './browser';

// Makes a bundle count the modules that run: it wraps Metro's `__d`, which defines each module.
const counter = `{
  let define;
  const counted = (make) => function () {
    process.env.modules = (process.env.modules ?? 0) + 1;
    return make.apply(this, arguments);
  };
  Object.defineProperty(globalThis, '__d', {
    set(given) { define = given; },
    get: () => define && ((make, ...rest) => define(counted(make), ...rest)),
  });
}
`;

const folderOf = (name: 'plainForm' | 'app') => path.join(benchFolder, 'phone', name);

/** Builds phone bundles that count their modules. */
export async function buildBundles(): Promise<void> {
  const folder = path.join(folderOf('plainForm'), '_expo/static/js/android');
  mkdirSync(folder, { recursive: true });
  const kind = ['--platform', 'android', '--dev', 'false', '--minify', 'false', '--bytecode', 'false'];
  const plain = ['--entry-file', 'bench/plainForm.tsx', '--bundle-output', path.join(folder, 'phone.js')];
  await build(['export:embed', ...kind, ...plain]);
  await build(['export', ...forPhones(folderOf('app'), 'android')]);
  for (const name of ['plainForm', 'app'] as const) {
    process.env.BRELLIUM_BUNDLES = folderOf(name);
    const file = bundleOf('android');
    writeFileSync(file, counter + readFileSync(file, 'utf8'));
  }
}

/** Returns the milliseconds that the bundle itself has run, without the simulated native modules. */
function scriptCpuTime({ nodes, samples = [], timeDeltas = [] }: Profiler.Profile): number {
  const callers = new Map(nodes.flatMap(({ id, children = [] }) => children.map((child) => [child, id] as const)));
  const places = new Map(nodes.map(({ id, callFrame }) => [id, callFrame.url]));
  const isScript = (id: number | undefined): boolean =>
    id !== undefined && (places.get(id) === '' ? isScript(callers.get(id)) : places.get(id) === 'bundle');
  return samples.reduce((sum, id, index) => sum + (isScript(id) ? (timeDeltas[index] ?? 0) : 0), 0) / 1000;
}

interface Start {
  /** how long the bundle has run, and how long the start has taken with timers and responses, in milliseconds */
  work: number;
  time: number;
  modules: number;
}

const rounds = 8;

/** Returns the best of several rounds. The first one also compiles the bundle, which phones get as bytecode. */
async function measure(begin: () => NativePhone, words: string): Promise<Start> {
  const session = new Session();
  session.connect();
  await session.post('Profiler.enable');
  await session.post('Profiler.setSamplingInterval', { interval: 100 });
  const starts: Start[] = [];
  for (let round = 0; round < rounds; round++) {
    await session.post('Profiler.start');
    const begun = performance.now();
    const phone = begin();
    await phone.see(words);
    const time = performance.now() - begun;
    const { profile } = await session.post('Profiler.stop');
    const { env } = phone.device.realm.process as { env: { modules: number } };
    starts.push({ work: scriptCpuTime(profile), time, modules: env.modules });
    phone.device.switchOff();
  }
  session.disconnect();
  const best = (of: 'work' | 'time' | 'modules') => Math.min(...starts.map((start) => start[of]));
  return { work: best('work'), time: best('time'), modules: best('modules') };
}

/** Starts a phone until it shows its first text: first signed out, then signed in. */
export async function startPhones<T>(
  start: () => NativePhone,
  reach: (begin: () => NativePhone, words: string) => Promise<T>,
) {
  const signInPage = await reach(start, 'Giriş Yap');
  const phone = start();
  await signIn(phone);
  await phone.waitForRoute('Index');
  const restarted = () => {
    phone.restart();
    return phone;
  };
  return { signIn: signInPage, home: await reach(restarted, 'Aylık Adet') };
}

/** Measures how much runs on a phone until it shows its first text. */
export async function phoneStarts(server: string): Promise<Record<'plainForm' | 'signIn' | 'home', Start>> {
  await engineReady;
  // Phones have no JIT compiler, so turn off that of Node.js.
  for (const flag of ['opt', 'sparkplug', 'maglev', 'flush-bytecode']) setFlagsFromString(`--no-${flag}`);
  const take = (name: 'plainForm' | 'app') => {
    process.env.BRELLIUM_BUNDLES = folderOf(name);
    return () => new NativePhone({ platform: 'android', theme: 'Demo', server });
  };
  const plainForm = await measure(take('plainForm'), 'Plain');
  return { plainForm, ...(await startPhones(take('app'), measure)) };
}
