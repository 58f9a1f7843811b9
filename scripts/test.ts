/*
 * Runs the project's checks and tests, or only those named on the command line, and sums up the
 * result in the exit code. Each tool runs as its own process through run, which prints one line
 * when it ends. Quick checks, unit tests and phone tests overlap with the builds, while the
 * browser tests wait until everything else is done. Failures are collected in shared lists and
 * totals, which main prints at the end.
 */
import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { findBrowser } from './browser';
import { ended, root, runTool } from './processes';
import { forPhones } from './services';

const steps = ['types', 'format', 'lint', 'unit', 'bundles', 'phones', 'e2e'] as const;
type Step = (typeof steps)[number];

// `npm test -- e2e missions` runs the browser tests with "missions" in their file names.
const words = process.argv.slice(2);
/**
 * "e2e missions" gives the step "e2e" and the file word "missions". Words that aren't steps go to
 * Vitest as filters for file names.
 */
const namedSteps = steps.filter((step) => words.includes(step));
const files = words.filter((word) => !(steps as readonly string[]).includes(word));

// Both the bundles and the tests in Node.js read this.
process.env.EXPO_PUBLIC_IS_TEST = '1';

/**
 * Holds the builds and the JSON reports of this run, and is deleted on exit.
 */
const scratch = mkdtempSync(path.join(tmpdir(), 'brellium-test-'));
const browserBuild = path.join(scratch, 'browser');
const phoneBuild = path.join(scratch, 'phones');

const totals = { passed: 0, failed: 0 };
const problems: string[] = [];
/** Prints a problem immediately, because the whole run takes minutes. Its summary only lists the titles. */
function reportProblem(title: string, reason = '') {
  problems.push(title);
  console.log(`\n${title}\n${reason && `${reason}\n`}`);
}
/** Tests that only passed the second time. */
const flaky: string[] = [];

/**
 * Named steps win. Without them, "missions" alone runs only the unit and browser tests, since the
 * other steps don't need a file name, and no words at all run everything.
 */
function isWanted(step: Step): boolean {
  const isTest = step === 'unit' || step === 'e2e';
  return namedSteps.length ? namedSteps.includes(step) : isTest || !files.length;
}

async function main() {
  process.on('exit', () => rmSync(scratch, { recursive: true, force: true }));
  // Exits explicitly so that the exit handlers run, which delete the scratch folder and kill the
  // tools. The codes follow the shell's custom of 128 plus the signal's number: 2 for SIGINT, 15
  // for SIGTERM.
  process.on('SIGINT', () => process.exit(130));
  process.on('SIGTERM', () => process.exit(143));

  // Not awaited yet, so that an installation can go on beside the checks.
  const browser = isWanted('e2e') ? provideBrowser() : null;
  // These start at once, and a step that isn't wanted leaves false, which Promise.all accepts.
  const checks: (Promise<unknown> | false)[] = [
    isWanted('types') && check('types', ['node_modules/typescript/bin/tsc', '--noEmit', '--pretty', 'false']),
    isWanted('format') && check('format', ['node_modules/prettier/bin/prettier.cjs', '--check', '.']),
    isWanted('lint') && check('lint', ['node_modules/eslint/bin/eslint.js', '.', '--max-warnings', '0']),
    isWanted('unit') && test('unit'),
  ];
  // The phone tests read the bundles, so they start only if the build succeeded. The browser build
  // begins after the phone build has ended.
  if (isWanted('phones') && (await bundleForPhones())) {
    checks.push(test('phones', { BRELLIUM_BUNDLES: phoneBuild }));
  }
  const hasPages = (isWanted('bundles') || isWanted('e2e')) && (await bundleForBrowsers());
  await Promise.all(checks);
  // Beside other checks, a test would take several times as long, and could fail on a busy machine.
  if (hasPages && (await browser)) await test('e2e', { BRELLIUM_PAGES: browserBuild });

  // Vitest is told to accept a run without tests, so a mistyped file name would otherwise look
  // like a success.
  if (!problems.length && files.length && !totals.passed) {
    reportProblem(`No test file has "${files.join('" or "')}" in its name.`);
  }
  console.log(problems.length ? `\nFailed:\n${problems.join('\n')}\n` : '');
  if (flaky.length) console.log(`Flaky: ${flaky.join('; ')}`);
  if (totals.passed || totals.failed) console.log(`${totals.passed} passed, ${totals.failed} failed`);
  // Flaky tests are listed but don't fail the run.
  process.exit(problems.length ? 1 : 0);
}

async function check(title: string, args: string[], env?: Record<string, string>): Promise<boolean> {
  const { isGood, output } = await run(title, args, env);
  if (!isGood) {
    reportProblem(title, shorten(output));
  }
  return isGood;
}

function bundle(title: string, args: string[], env?: Record<string, string>): Promise<boolean> {
  return check(title, ['node_modules/expo/bin/cli', 'export', ...args], env);
}

const bundleForBrowsers = () =>
  bundle('browser bundle', ['--platform', 'web', '--output-dir', browserBuild], { EXPO_PUBLIC_GALLERY: '1' });

/** The phone tests run this JavaScript in Node.js. One of them compiles it with Hermes, as phones need it. */
const bundleForPhones = () =>
  // Without a tenant in the bundles, each test chooses its own.
  bundle('phone bundles', forPhones(phoneBuild, 'android', 'ios'), { APP_THEME: '' });

interface TestReport {
  numPassedTests: number;
  numFailedTests: number;
  testResults: {
    name: string;
    status: string;
    message: string;
    assertionResults: { status: string; fullName: string; failureMessages: string[] }[];
  }[];
}

/**
 * Takes the results from Vitest's JSON file rather than its output, to name each failed test.
 * Reports problems itself and returns nothing, so callers only wait for it.
 */
async function test(project: 'unit' | 'e2e' | 'phones', env?: Record<string, string>): Promise<void> {
  const file = path.join(scratch, `${project}.json`);
  const reporting = ['--reporter=json', `--outputFile=${file}`, '--passWithNoTests'];
  const args = ['node_modules/vitest/vitest.mjs', 'run', '--project', project, ...reporting, ...files];
  const { isGood, output } = await run(`${project} tests`, args, env);
  const report = readReport(file);
  // Without a readable report, the raw output is all there is to show.
  if (!report) {
    reportProblem(`${project} tests`, shorten(output));
    return;
  }
  totals.passed += report.numPassedTests;
  totals.failed += report.numFailedTests;
  // Compared at the end to see whether the report explained a failure. Nothing is awaited in
  // between, so checks that run alongside can't add their problems to this count.
  const before = problems.length;
  for (const { name, status, message, assertionResults } of report.testResults) {
    for (const { fullName, failureMessages } of assertionResults.filter((result) => result.status === 'passed')) {
      // A passed test that still has failure messages failed at first and passed when it was
      // repeated.
      if (!failureMessages.length) continue;
      const title = `${path.relative(root, name)}: ${fullName}`;
      flaky.push(title);
      console.log(`\nFlaky: ${title}\n${shorten(failureMessages.join('\n'), 20)}`);
    }
    const failed = assertionResults.filter((result) => result.status === 'failed');
    for (const { fullName, failureMessages } of failed) {
      reportProblem(`${path.relative(root, name)}: ${fullName}`, shorten(failureMessages.join('\n'), 20));
    }
    if (status === 'failed' && !failed.length) {
      // The file itself has failed, before or after its tests.
      totals.failed += 1;
      reportProblem(path.relative(root, name), shorten(message, 12));
    }
  }
  // Vitest has failed although no test or file in the report did, so its output is shown instead
  // of passing over the failure.
  if (!isGood && problems.length === before) {
    reportProblem(`${project} tests`, shorten(output));
  }
}

/**
 * Returns null both for a missing file and for one that isn't valid JSON.
 */
function readReport(file: string): TestReport | null {
  try {
    // After a timeout, Vitest's JSON report contains this placeholder instead of the message.
    const text = readFileSync(file, 'utf8').replaceAll('STACK_TRACE_ERROR', 'The test or its setup took too long');
    return JSON.parse(text) as TestReport;
  } catch {
    return null;
  }
}

async function run(title: string, args: string[], env?: Record<string, string>) {
  const start = Date.now();
  const { isGood, output } = await runTool(args, env);
  console.log(`${isGood ? 'ok    ' : 'FAILED'}  ${title} (${Math.round((Date.now() - start) / 1000)} s)`);
  return { isGood, output };
}

/**
 * Cuts only if at least two lines would go, as the note takes up a line itself: 41 lines stay
 * whole, while 42 become 40 and "… and 2 more lines".
 */
function shorten(text: string, lines = 40): string {
  const all = text.trim().split('\n');
  const rest = all.length - lines;
  return rest > 1 ? [...all.slice(0, lines), `… and ${rest} more lines`].join('\n') : all.join('\n');
}

/** Installs Chromium if it is missing and this runs as root on Debian. Resolves to false without a browser. */
async function provideBrowser(): Promise<boolean> {
  if (findBrowser()) {
    return true;
  }
  // Windows has no getuid, hence the optional call.
  if (process.platform === 'linux' && process.getuid?.() === 0) {
    console.log('Installing a browser …');
    const command =
      'apt-get update && apt-get install -y --no-install-recommends chromium-headless-shell fonts-liberation';
    // The command needs a shell for its "&&", unlike the tools that runTool starts.
    const install = spawn(command, {
      shell: true,
      stdio: 'ignore',
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    });
    // The exit code isn't used; whether a browser can now be found decides.
    await ended(install);
    if (findBrowser()) {
      return true;
    }
  }
  reportProblem('The browser tests need Chromium, Chrome or Edge. Install one, or set BROWSER_PATH to its path.');
  return false;
}

main().catch((error: Error) => {
  console.error(error);
  process.exit(1);
});
