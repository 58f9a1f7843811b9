// Runs before the packages are installed, so it can't import any.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';

const root = path.dirname(path.dirname(fileURLToPath(import.meta.url)));

if (!isInstalled() || !isPatched()) {
  console.log('Installing packages (takes a minute or two the first time) …');
  // With NODE_ENV=production, npm would leave out the development packages.
  await npm('ci --include=dev');
}

// npm scripts and npx prefer this version of Node.js to the installed one.
const ownNode = path.join(root, 'node_modules', '.bin', 'node');
// "npm ci" deletes the project's own version, even while it runs this script.
const isSupported = supports(process.versions.node) && existsSync(process.execPath);
if (!isSupported && !existsSync(ownNode)) {
  console.log(`Expo doesn't support Node.js ${process.versions.node}. Downloading version 22 for this project …`);
  await npm('install --no-save node@22');
}

/** Has to match "engines" in package.json. */
function supports(version) {
  const [major = 0, minor = 0] = version.split('.').map(Number);
  return major >= 26 || (major === 24 && minor >= 3) || (major === 22 && minor >= 13);
}

async function npm(task) {
  const command = `npm ${task} --no-audit --no-fund --loglevel=error`;
  // `exec` replaces the shell with npm, so that `kill` ends npm itself.
  const start = process.platform === 'win32' ? command : `exec ${command}`;
  const running = spawn(start, { cwd: root, stdio: 'inherit', shell: true });
  const stop = () => {
    // Otherwise npm would go on for minutes in the background, and disturb the next attempt.
    running.kill('SIGKILL');
    process.exit(130);
  };
  const signals = ['SIGINT', 'SIGTERM', 'SIGHUP'];
  for (const signal of signals) process.on(signal, stop);
  const [status] = await once(running, 'exit');
  for (const signal of signals) process.off(signal, stop);
  if (status !== 0) {
    console.error('Could not install the packages. See the error above.');
    process.exit(1);
  }
}

// npm lists the installed packages in a second lock file.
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

// Whether the installed packages contain the changes of patches/.
function isPatched() {
  const folder = path.join(root, 'patches');
  const files = readdirSync(folder).flatMap((name) =>
    readFileSync(path.join(folder, name), 'utf8')
      .split(/^diff --git .*\n/m)
      .slice(1),
  );
  return files.every((file) => {
    const [, place] = /^\+\+\+ b\/(.+)$/m.exec(file);
    const installed = readFileSync(path.join(root, place), 'utf8');
    const changes = file.split(/^@@ .*\n/m).slice(1);
    return changes.every((change) => installed.includes(change.replace(/^-.*\n/gm, '').replace(/^[ +]/gm, '')));
  });
}
