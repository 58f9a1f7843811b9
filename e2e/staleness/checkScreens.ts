import { afterAll, beforeAll, it } from 'vitest';
import { day, minute } from '#/server/world/clock';
import { sendRequest } from './sendRequest';
import { differences } from './differences';
import {
  stopTestServer,
  consoleErrors,
  control,
  type TestUser,
  startTestServer,
  advanceTime,
  settled,
  resetApp,
} from './testServer';
import { allowedDifferences } from './allowedDifferences';
import type { TestScreen } from './TestScreen';
import { findScreens, type KnownScreen } from './screens';
import { mutations, untestedMutations } from './mutations';

const advice = `
What has happened changed this on the server, and nobody has told the page. Either the row of the request that writes
doesn't name it, invalidatesTags(post(…), 'balance'), or that of the request that reads it, providesTags(get(…), 'balance'), or the
page keeps it elsewhere. Where nobody sees it or misses it, e2e/staleness/allowedDifferences.ts says why.`;

interface Scenario {
  /** Completes the test's title: "… after a vote". */
  words: string;
  /** Runs before the screens open. The returned function runs while other screens cover them. */
  prepare: () => Promise<() => unknown>;
  /** Whether the user is in another tab meanwhile, instead of on a screen above. */
  isElsewhere?: boolean;
  /** Closes the screens before the scenario, and opens them again before it ends. */
  reopens?: boolean;
}

/** The allowed differences that have occurred. */
const seen = new Set<unknown>();

function isExpected(screen: string, value: string, place: string, after: string): boolean {
  const reasons = allowedDifferences.filter(
    (one) =>
      (!one.screen || one.screen === screen) &&
      (!one.values || one.values.includes(value)) &&
      (!one.fields || one.fields.some((field) => `${place}.`.includes(`.${field}.`))) &&
      (!one.after || one.after === after),
  );
  for (const reason of reasons) seen.add(reason);
  return reasons.length > 0;
}

/** Some stores also keep the last response of a list. They only use it to find out whether there are more pages. */
const isPageInfo = (name: string) => name.endsWith('PageInfo');

/** Returns the values that differ from those of a newly opened screen, with the first difference of each. */
function outdatedIn(screen: TestScreen, fresh: TestScreen, after: string): string[] {
  return Object.entries(screen.values).flatMap(([slice, values]) =>
    Object.keys(values).flatMap((name) => {
      if (isPageInfo(name)) return [];
      const [first, ...others] = differences(values[name], fresh.values[slice]?.[name], name).filter(
        ({ place }) => !isExpected(screen.name, name, place, after),
      );
      const more = others.length ? ` (and ${others.length} more)` : '';
      return first ? [`"${screen.name}" shows ${first.place} ${first.here}, not ${first.there}${more}`] : [];
    }),
  );
}

/** Scrolls all lists until their last page has loaded. */
async function scrollToEnd(screens: readonly TestScreen[]): Promise<void> {
  do await settled();
  while (screens.filter((screen) => screen.fetchMore()).length > 0);
}

/** Simulates what other users and the tenant do, so that each screen has something new. */
function othersGoOn(): void {
  control('everyday', { times: 6 });
  for (const user of ['ayse', 'kemal']) control('sell', { user });
  for (const kind of ['news', 'notification', 'announcement', 'tip', 'motto', 'document', 'faq']) {
    control('tell', { kind });
  }
  control('support');
  control('duel');
  control('play', { user: 'kemal' });
}

const nothing: Scenario = { words: 'nothing', prepare: async () => () => undefined };

const passing = (words: string, ms: number): Scenario => ({
  words,
  isElsewhere: true,
  prepare: async () => () => {
    othersGoOn();
    advanceTime(ms);
  },
});

const sent = mutations.map(({ words, request, prepare }): Scenario => ({
  words,
  async prepare() {
    const payload = (await prepare()) as never;
    return () => sendRequest(request, payload);
  },
}));

/** The server applies all mutations, but the app receives no response. */
const lost: Scenario = {
  words: 'answers that got lost',
  async prepare() {
    const ready: (() => unknown)[] = [];
    for (const { prepare } of sent) ready.push(await prepare());
    return async () => {
      for (const send of ready) {
        for (const method of ['POST', 'PATCH', 'DELETE']) control('dropResponse', { method });
        await Promise.resolve(send()).catch(() => undefined);
        control('clear');
      }
    };
  },
};

const nothingToBeHad: Scenario = {
  words: 'a time in which nothing could be loaded',
  reopens: true,
  prepare: async () => () => control('fail', { times: 1e6 }),
};

/** The scenarios that find most faults in the shortest time. */
export const few = [nothing, passing('six minutes', 6 * minute), lost];
export const all = [...few, nothingToBeHad, passing('a day', day), passing('a month', 31 * day), ...sent];

let screens: readonly KnownScreen[] = [];
/** The screens that have loaded data. */
const shown = new Set<string>();

/** A busy machine needs long for all screens. */
const patienceMs = 180_000;

beforeAll(async () => {
  await startTestServer();
  screens = await findScreens();
}, patienceMs);
afterAll(stopTestServer);

/**
 * Checks that no screen shows old data. Opens each screen, scrolls its lists, covers it and changes data on the server.
 * When the user is back on the screen, its store must contain the same as that of the same screen opened again.
 */
export function checkScreens(onlooker: TestUser, scenarios: readonly Scenario[]): void {
  const { username, views } = onlooker;
  const about = views ? `, who looks at a ${views},` : '';
  it.each(scenarios.map((one) => [one.words, one] as const))(
    `${username}${about} finds each page as if it were opened afresh after %s`,
    async (words, { prepare, isElsewhere, reopens }) => {
      await resetApp(onlooker);
      const happen = await prepare();
      const params = await Promise.all(screens.map((screen) => screen.findParams()));
      const open = async () => {
        const opened = screens.map((screen, i) => screen.open(params[i]));
        await scrollToEnd(opened);
        return opened;
      };

      let left = await open();
      for (const screen of left) if (screen.hasLoaded) shown.add(screen.name);
      for (const screen of left) {
        if (reopens) screen.close();
        else screen.blur(isElsewhere);
      }
      await happen();
      if (reopens) {
        left = await open();
        for (const screen of left) screen.blur(isElsewhere);
        control('clear');
      }
      await settled();
      for (const screen of left) screen.focus();
      await scrollToEnd(left);
      const fresh = await open();

      const outdated = left.flatMap((screen, i) => outdatedIn(screen, fresh[i] as TestScreen, words));
      for (const screen of [...fresh, ...left]) screen.close();
      await settled();
      if (consoleErrors.length) throw new Error(consoleErrors.splice(0).join('\n'));
      if (outdated.length) throw new Error(`\n${outdated.join('\n')}\n${advice}`);
    },
    patienceMs,
  );
}

/** Checks that the tables of mutations, route parameters and exceptions are up to date. Call it after `checkScreens`. */
export function checkTables(): void {
  it('Whatever can be sent is tried, or left out with a reason', () => {
    const missing = untestedMutations();
    if (missing.length) {
      throw new Error(`e2e/staleness/mutations.ts doesn't say what is sent with ${missing.join(', ')}.`);
    }
  });

  it('Each page has something to show, and what may differ still does', ({ skip }) => {
    // Only some of the tests are running.
    if (!shown.size) skip();
    const blank = screens.map(({ name }) => name).filter((name) => !shown.has(name));
    if (blank.length) {
      throw new Error(
        `${blank.join(', ')}: e2e/staleness/routeParams.ts has to say what they are opened with, or why not.`,
      );
    }
    const vain = allowedDifferences.filter((one) => !seen.has(one)).map(({ why }) => why);
    if (vain.length) throw new Error(`These can go from e2e/staleness/allowedDifferences.ts: ${vain.join('; ')}`);
  });
}
