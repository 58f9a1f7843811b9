import { spawn, type ChildProcess } from 'node:child_process';
import { createServer } from 'node:net';
import { availableParallelism, loadavg } from 'node:os';
import path from 'node:path';

export const root = path.resolve(__dirname, '..');
export const cacheFolder = path.join(root, 'node_modules', '.cache', 'brellium');

// In headless mode, Expo neither downloads a debugger at each start nor announces itself in the network.
const expoEnv = { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', EXPO_UNSTABLE_HEADLESS: '1', BROWSER: 'none' };

export interface Service {
  url: string;
  process: ChildProcess;
  stop(): Promise<void>;
}

export interface Command {
  args: string[];
  env?: Record<string, string>;
  onOutput?(text: string): void;
}

/** Runs a script without a shell or npm in between, so that killing the process ends everything. */
function runNode({ args, env, onOutput }: Command): ChildProcess {
  const child = spawn(process.execPath, args, {
    cwd: root,
    env: { ...process.env, ...expoEnv, ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  child.stdout.setEncoding('utf8').on('data', (text: string) => onOutput?.(text));
  child.stderr.setEncoding('utf8').on('data', (text: string) => onOutput?.(text));
  process.once('exit', () => child.kill());
  return child;
}

export function ended(child: ChildProcess): Promise<number> {
  return new Promise((resolve) => {
    if (child.exitCode !== null || child.signalCode !== null) {
      resolve(child.exitCode ?? 1);
    } else {
      child.once('exit', (code) => resolve(code ?? 1));
    }
  });
}

/** Runs a tool and returns its output. */
export async function runTool(args: string[], env?: Record<string, string>) {
  let output = '';
  const child = runNode({ args, env: { NO_COLOR: '1', ...env }, onOutput: (text) => (output += text) });
  return { isGood: (await ended(child)) === 0, output };
}

/** Starts a service, and resolves once its output contains its address. */
export function startService(command: Command, address: RegExp, seconds = 150): Promise<Service> {
  return new Promise((resolve, reject) => {
    let output = '';
    let ready = false;
    const child = runNode({
      ...command,
      onOutput(text) {
        command.onOutput?.(text);
        if (!ready) {
          output += text;
          const url = address.exec(output)?.[1];
          if (url) {
            ready = true;
            clearTimeout(timer);
            resolve({ url, process: child, stop });
          }
        }
      },
    });
    const fail = (reason: string) => {
      clearTimeout(timer);
      reject(new Error(`${command.args.join(' ')} ${reason}:\n${output}`));
    };
    const timer = setTimeout(() => {
      child.kill();
      // The load tells whether the service was slow or stuck.
      fail(`did not start within ${seconds} s (load ${loadavg()[0]?.toFixed(1)} on ${availableParallelism()} cores)`);
    }, seconds * 1000);
    child.once(
      'exit',
      (code, signal) => !ready && fail(`exited before it was ready (${signal ?? `exit code ${code}`})`),
    );

    async function stop() {
      child.kill();
      await ended(child);
    }
  });
}

/** Returns the wanted port if it is free, or else another one. */
export async function freePort(wanted = 0): Promise<number> {
  for (const port of [wanted, 0]) {
    // macOS reports a port as free even if another program uses it on 127.0.0.1.
    const found = await tryPort(port, '127.0.0.1');
    if (found && (await tryPort(found))) {
      return found;
    }
  }
  throw new Error('No free port found.');
}

function tryPort(port: number, host?: string): Promise<number | null> {
  return new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(null));
    probe.listen(port, host, () => {
      const address = probe.address();
      probe.close(() => resolve(address && typeof address === 'object' ? address.port : null));
    });
  });
}
