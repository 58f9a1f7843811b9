// Runs before anything else is installed, so it may only use Node.js itself.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';

const root = path.dirname(path.dirname(fileURLToPath(import.meta.url)));

const [major = 0, minor = 0] = process.versions.node.split('.').map(Number);
// The local back end starts on 21, too, but nobody can sign in there.
if (major < 20 || (major === 20 && minor < 19) || major === 21) {
  console.error(`Brellium needs Node.js 20.19 or newer, and not 21; this is ${process.versions.node}.`);
  process.exit(1);
}

if (!isInstalled()) {
  console.log('Installing packages (takes a minute or two the first time) …');
  // Some machines leave out by themselves what development needs.
  const command = 'npm ci --include=dev --no-audit --no-fund --loglevel=error';
  // The shell gives way to npm, so that this can be ended.
  const start = process.platform === 'win32' ? command : `exec ${command}`;
  const npm = spawn(start, { cwd: root, stdio: 'inherit', shell: true });
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
    process.on(signal, () => {
      // By itself it would go on for minutes behind the prompt, and be in the way of whoever starts again.
      npm.kill('SIGKILL');
      process.exit(130);
    });
  }
  const [status] = await once(npm, 'exit');
  if (status !== 0) {
    console.error('The packages could not be installed; the reason stands above.');
    process.exit(1);
  }
}

// npm notes what it has installed in a lock file of its own. Times of files tell nothing after a clone.
function isInstalled() {
  const installed = path.join(root, 'node_modules', '.package-lock.json');
  if (!existsSync(installed)) {
    return false;
  }
  const wanted = readPackages(path.join(root, 'package-lock.json'));
  const present = readPackages(installed);
  return Object.entries(wanted).every(
    ([name, { version, optional, devOptional }]) =>
      name === '' || optional || devOptional || present[name]?.version === version,
  );
}

function readPackages(file) {
  return JSON.parse(readFileSync(file, 'utf8')).packages;
}
