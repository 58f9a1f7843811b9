import { spawn, type ChildProcess } from 'node:child_process';
import { createServer } from 'node:net';
import { availableParallelism, loadavg } from 'node:os';
import path from 'node:path';

export const root = path.resolve(__dirname, '..');
export const cacheFolder = path.join(root, 'node_modules', '.cache', 'brellium');

// Headless, the bundler neither fetches a debugger at each start nor announces itself in the network.
const quietTools = { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', EXPO_UNSTABLE_HEADLESS: '1', BROWSER: 'none' };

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

/** Runs Node.js itself, without a shell or npm between, so that ending the process ends all of it. */
function runNode({ args, env, onOutput }: Command): ChildProcess {
  const child = spawn(process.execPath, args, {
    cwd: root,
    env: { ...process.env, ...quietTools, ...env },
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

/** Runs a tool to its end and keeps what it says. */
export async function runTool(args: string[], env?: Record<string, string>) {
  let output = '';
  const child = runNode({ args, env: { NO_COLOR: '1', ...env }, onOutput: (text) => (output += text) });
  return { isGood: (await ended(child)) === 0, output };
}

/** Starts a service and waits until its output shows the address that it serves. */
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
      // Without much load, it was not slow but stuck.
      fail(`did not start within ${seconds} s (load ${loadavg()[0]?.toFixed(1)} on ${availableParallelism()} cores)`);
    }, seconds * 1000);
    child.once(
      'exit',
      (code, signal) => !ready && fail(`ended before it had started (${signal ?? `exit code ${code}`})`),
    );

    async function stop() {
      child.kill();
      await ended(child);
    }
  });
}

/** The wanted port when it is free, else any. */
export async function freePort(wanted = 0): Promise<number> {
  for (const port of [wanted, 0]) {
    // On a Mac a port counts as free although somebody has taken its loopback side.
    const found = await tryPort(port, '127.0.0.1');
    if (found && (await tryPort(found))) {
      return found;
    }
  }
  throw new Error('No free port was found.');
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
