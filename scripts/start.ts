/*
 * Starts the bundler and the local back end for development, prints how to sign in, and keeps
 * running until one of the two ends or a signal arrives. If another start is still running, it
 * only prints that one's address. The bundler comes first because the back end needs its address,
 * and the environment is set before both because they copy it when they start. Output of the
 * services stays hidden until the introduction is printed.
 */
import { chooseTenant, tenantKeys } from '../config/tenants';
import { defaultPassword } from '../server/world/people';
import { inLanguage } from '../server/world/texts';
import { knownPeople, worldOf } from '../server/worlds';
import { ended, freePort } from './processes';
import { prebuildScreens, findRunning, storeRunning, startBundler, startServer, warmUp } from './services';

const firstTheme = 'Demo';

// The language of the system, or that in `npm start tr`.
const languages = { en: 'English', tr: 'Turkish' };
/**
 * "tr" and "tr-TR" give Turkish; anything else, such as "de-DE", gives English.
 */
const wanted = process.argv[2] ?? Intl.DateTimeFormat().resolvedOptions().locale;
const language = wanted.startsWith('tr') ? 'tr' : 'en';
const other = language === 'tr' ? 'en' : 'tr';

// Phones expect the back end and Metro at these ports by default.
const defaultPorts = { server: 8090, bundler: 8081 };

async function main() {
  const running = await findRunning();
  if (running) {
    console.log(
      `Brellium already runs in ${running.language}, as process ${running.pid}: ${running.url}/${firstTheme}/`,
    );
    if (running.language !== languages[language]) console.log('To change the language, stop it first.');
    return;
  }
  // Without a handler, a signal would end Node.js without its exit event. Exit handlers kill the
  // child processes and delete the record of the running start.
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit(0));

  process.env.EXPO_PUBLIC_LANGUAGE = language;

  const port = await freePort(defaultPorts.server);
  // Tells the app about the other port, unless the developer has already set an address.
  if (port !== defaultPorts.server) process.env.EXPO_PUBLIC_APP_SERVER ??= `http://localhost:${port}`;

  // Hides the output of the services until the introduction is printed.
  let isIntroduced = false;
  const onOutput = (text: string) => isIntroduced && process.stdout.write(text);
  console.log('Starting the bundler and the local back end …');
  // Also hides Metro's lines about screens that `prebuildScreens` builds in advance.
  let isWarm = false;
  const bundler = await startBundler({
    port: defaultPorts.bundler,
    onOutput: (text) => onOutput(isWarm ? text : text.replace(/^Web Bundled .*\n/gm, '')),
  });
  const server = await startServer({
    port,
    metro: bundler.url,
    watch: true,
    // Simulated colleagues post and thank each other. Tests leave this off.
    env: { BRELLIUM_EVERYDAY: '1' },
    onOutput,
  });
  // "localhost" is the only name for which browsers allow encryption without HTTPS.
  const url = server.url.replace('0.0.0.0', 'localhost');
  // From here on, other commands can find this start and use its Metro. The record is deleted on
  // exit.
  storeRunning({ pid: process.pid, url, bundler: bundler.url, language: languages[language] });

  console.log('Building the app for the browser …');
  const { problem, screens } = await warmUp(bundler.url);
  // A problem in the app's code doesn't end the start: both services keep running, and the
  // introduction still follows.
  if (problem) {
    console.log(`\n${problem}\n\nThe app opens as soon as you have fixed this.`);
  }
  introduce(url);
  const services = [
    ['the local back end', defaultPorts.server, port],
    ['the bundler', defaultPorts.bundler, Number(new URL(bundler.url).port)],
  ] as const;
  // Keeps only services that didn't get their usual port, for example a back end on 8091 instead
  // of 8090.
  const moved = services.filter(([, usual, now]) => now !== usual);
  for (const [name, usual, now] of moved) console.log(`Port ${usual} is in use, so ${name} uses port ${now}.`);
  if (moved.length) console.log('To use a phone, end the other program, and start again.\n');
  isIntroduced = true;
  // Not awaited, so that the race below watches the services during this work. Once all screens
  // are loaded, Metro's lines about bundles are shown again.
  void prebuildScreens(screens).then(() => (isWarm = true));

  // Neither service is expected to end by itself, so the first to do so ends the whole start. The
  // exit then kills the other one.
  const stopped = await Promise.race([
    ended(bundler.process).then(() => 'The bundler'),
    ended(server.process).then(() => 'The local back end'),
  ]);
  console.error(`${stopped} has stopped. See its last output above.`);
  process.exit(1);
}

/**
 * The first known person is the suggested sign-in, and the rest become the table of other users.
 * Someone without an own password gets the default one, and someone who isn't in the first
 * tenant's world gets an empty phone column.
 */
function introduce(url: string) {
  const { all } = worldOf(firstTheme).people;
  const people = knownPeople.map(({ userName, password, note }) => {
    const phone = all.find((person) => person.userName === userName)?.phone ?? '';
    return [userName, password ?? defaultPassword, phone, inLanguage(note, language)];
  });
  const others = tenantKeys
    .filter((key) => key !== firstTheme)
    .map((key) => [`${url}/${key}/`, chooseTenant(key).block.App ? '' : '(no server configured)']);
  console.log(`
  Open      ${url}/${firstTheme}/
  Sign in   ${people[0]?.[0]}, password ${people[0]?.[1]}
  Language  ${languages[language]} (for ${languages[other]}: npm start ${other})

Other users
${columns(people.slice(1))}

To play a duel, sign in as another user in a private window.

Other tenants
${columns(others)}

Some tenants ask for a phone number (${all[0]?.phone}), an e-mail address
(${all[0]?.email}) or a national id (${all[0]?.nationalId}). This window then
shows the one-time code.
"${people[0]?.[0]}@370" signs in to tenant 370. Its tabs differ, like those of 380, 390, 470, 480, 520, 550 and 600.

The browser updates when you save a file. Press Ctrl-C to stop.
`);
}

/**
 * Pads each cell to the longest in its column, with two spaces between columns. "ayse" above
 * "kemal" gets one space of padding. The first row sets the number of columns measured, and no
 * rows give an empty string.
 */
function columns(rows: string[][]): string {
  const widths = rows[0]?.map((_, i) => Math.max(...rows.map((row) => row[i]?.length ?? 0))) ?? [];
  return rows.map((row) => `  ${row.map((cell, i) => cell.padEnd(widths[i] ?? 0)).join('  ')}`.trimEnd()).join('\n');
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
