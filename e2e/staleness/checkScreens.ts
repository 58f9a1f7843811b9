import { afterAll, beforeAll, expect, it } from 'vitest';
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
These screens show old data, because their queries were not refetched. Usually a tag is missing in data/:
  invalidatesTags(post(…), 'balance') for the mutation, and
  providesTags(get(…), 'balance') for the query.
Otherwise, check whether the screen keeps its own copy of the data. If users can't notice the difference, add it with a
reason to e2e/staleness/allowedDifferences.ts.`;

interface Scenario {
  /** Completes the test's title: "… after a vote". */
  title: string;
  /** Runs before the screens open. The returned function runs while other screens cover them. */
  prepare: () => Promise<() => unknown>;
  /** Whether the user is in another tab meanwhile, instead of on a screen above. */
  isElsewhere?: boolean;
  /** Closes the screens before the scenario, and opens them again before it ends. */
  reopens?: boolean;
}

/** The allowed differences that have occurred. */
const usedExceptions = new Set<unknown>();

function isExpected(screen: string, value: string, path: string, after: string): boolean {
  const reasons = allowedDifferences.filter(
    (one) =>
      (!one.screen || one.screen === screen) &&
      (!one.values || one.values.includes(value)) &&
      (!one.fields || one.fields.some((field) => `${path}.`.includes(`.${field}.`))) &&
      (!one.after || one.after === after),
  );
  for (const reason of reasons) usedExceptions.add(reason);
  return reasons.length > 0;
}

/** Some stores also keep the last response of a list. They only use it to find out whether there are more pages. */
const isPageInfo = (name: string) => name.endsWith('PageInfo');

type StoreContent = Pick<TestScreen, 'name' | 'values'>;

/** Returns the values that differ from those of a newly opened screen, with the first difference of each. */
function staleValuesIn(screen: StoreContent, fresh: StoreContent, after: string): string[] {
  return Object.entries(screen.values).flatMap(([slice, values]) =>
    Object.keys(values).flatMap((name) => {
      if (isPageInfo(name)) return [];
      const [first, ...others] = differences(values[name], fresh.values[slice]?.[name], name).filter(
        ({ path }) => !isExpected(screen.name, name, path, after),
      );
      const more = others.length ? ` (and ${others.length} more)` : '';
      return first ? [`${screen.name}, ${first.path}: ${first.actual} instead of ${first.expected}${more}`] : [];
    }),
  );
}

/** Scrolls all lists until their last page has loaded. */
async function scrollToEnd(screens: readonly TestScreen[]): Promise<void> {
  do await settled();
  while (screens.filter((screen) => screen.fetchMore()).length > 0);
}

/** Simulates what other users and the tenant do, so that each screen has something new. */
function simulateOthers(): void {
  control('everyday', { times: 6 });
  for (const user of ['ayse', 'kemal']) control('sell', { user });
  for (const kind of ['news', 'notification', 'announcement', 'tip', 'motto', 'document', 'faq']) {
    control('sendMessage', { kind });
  }
  control('support');
  control('duel');
  control('play', { user: 'kemal' });
}

const noChange: Scenario = { title: 'no change', prepare: async () => () => undefined };

const passing = (title: string, ms: number): Scenario => ({
  title,
  isElsewhere: true,
  prepare: async () => () => {
    simulateOthers();
    advanceTime(ms);
  },
});

const mutationScenarios = mutations.map(({ title, request, prepare }): Scenario => ({
  title,
  async prepare() {
    const payload = (await prepare()) as never;
    return () => sendRequest(request, payload);
  },
}));

/** The server applies all mutations, but the app receives no response. */
const lostResponses: Scenario = {
  title: 'mutations whose responses were lost',
  async prepare() {
    const ready: (() => unknown)[] = [];
    for (const { prepare } of mutationScenarios) ready.push(await prepare());
    return async () => {
      for (const send of ready) {
        for (const method of ['POST', 'PATCH', 'DELETE']) control('dropResponse', { method });
        await Promise.resolve(send()).catch(() => undefined);
        control('clear');
      }
    };
  },
};

/** The server applies all mutations, and confirms them without a body. */
const emptyResponses: Scenario = {
  title: 'mutations without a result',
  async prepare() {
    const ready: (() => unknown)[] = [];
    for (const { prepare } of mutationScenarios) ready.push(await prepare());
    return async () => {
      for (const send of ready) {
        for (const method of ['POST', 'PATCH', 'DELETE']) control('confirm', { method });
        await send();
        control('clear');
      }
    };
  },
};

const outage: Scenario = {
  title: 'an outage',
  reopens: true,
  prepare: async () => () => control('fail', { times: 1e6 }),
};

/** The scenarios that find most faults in the shortest time. */
export const few = [noChange, passing('six minutes', 6 * minute), lostResponses];
export const all = [
  ...few,
  emptyResponses,
  outage,
  passing('a day', day),
  passing('a month', 31 * day),
  ...mutationScenarios,
];

let screens: readonly KnownScreen[] = [];
/** The screens that have loaded data. */
const loadedScreens = new Set<string>();

/** A busy machine needs long for all screens. */
const timeoutMs = 180_000;

beforeAll(async () => {
  await startTestServer();
  screens = await findScreens();
}, timeoutMs);
afterAll(stopTestServer);

/**
 * Checks that no screen shows old data. Opens each screen, scrolls its lists, covers it and changes data on the server.
 * When the user is back on the screen, its store must contain the same as that of the same screen opened again.
 */
export function checkScreens(testUser: TestUser, scenarios: readonly Scenario[]): void {
  const { username, views } = testUser;
  const user = views ? `${username} (viewing a ${views})` : username;
  it.each(scenarios.map((one) => [one.title, one] as const))(
    `shows current data to ${user} on every screen after %s`,
    async (title, { prepare, isElsewhere, reopens }) => {
      await resetApp(testUser);
      const happen = await prepare();
      const params = await Promise.all(screens.map((screen) => screen.findParams()));
      const open = async () => {
        const opened = screens.map((screen, i) => screen.open(params[i]));
        await scrollToEnd(opened);
        return opened;
      };

      let left = await open();
      for (const screen of left) if (screen.hasLoaded) loadedScreens.add(screen.name);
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

      const outdated = left.flatMap((screen, i) => staleValuesIn(screen, fresh[i] as TestScreen, title));
      for (const screen of [...fresh, ...left]) screen.close();
      await settled();
      if (consoleErrors.length) throw new Error(consoleErrors.splice(0).join('\n'));
      if (outdated.length) throw new Error(`\n${outdated.join('\n')}\n${advice}`);
    },
    timeoutMs,
  );
}

/** Checks that every store holds the same if the server sends null or the status 204 instead of an empty list. */
export function checkEmptyLists(testUser: TestUser): void {
  const open = async (as: string, all: string) => {
    await resetApp(testUser);
    const params = await Promise.all(screens.map((screen) => screen.findParams()));
    control('emptyLists', { as, all });
    const opened = screens.map((screen, i) => screen.open(params[i]));
    await scrollToEnd(opened);
    // Closing a screen empties its store.
    const contents = opened.map(({ name, values }) => ({ name, values }));
    for (const screen of opened) screen.close();
    return contents;
  };
  it.each([
    ['null', 'where there are no rows', 'false'],
    ['null', 'for every list', 'true'],
    ['204', 'where there are no rows', 'false'],
    ['204', 'for every list', 'true'],
  ])(
    `shows the same to ${testUser.username} on every screen if the server sends %s %s`,
    async (as, _where, all) => {
      const expected = await open('[]', all);
      const actual = await open(as, all);
      expect(actual.flatMap((screen, i) => staleValuesIn(screen, expected[i]!, 'empty lists'))).toEqual([]);
      expect(consoleErrors.splice(0)).toEqual([]);
    },
    timeoutMs,
  );
}

/** Checks that the tables of mutations, route parameters and exceptions are up to date. Call it after `checkScreens`. */
export function checkTables(): void {
  it('lists all mutations', () => {
    const missing = untestedMutations();
    if (missing.length) {
      throw new Error(`Add these mutations to e2e/staleness/mutations.ts: ${missing.join(', ')}`);
    }
  });

  it('has data for every screen, and no unnecessary exceptions', ({ skip }) => {
    // Only some of the tests are running.
    if (!loadedScreens.size) skip();
    const blank = screens.map(({ name }) => name).filter((name) => !loadedScreens.has(name));
    if (blank.length) {
      throw new Error(
        `No data loaded by ${blank.join(', ')}. Add their route parameters to e2e/staleness/routeParams.ts, or the reason ` +
          'why they need none.',
      );
    }
    const unused = allowedDifferences.filter((one) => !usedExceptions.has(one)).map(({ reason }) => reason);
    if (unused.length) {
      throw new Error(
        `Remove these unnecessary exceptions from e2e/staleness/allowedDifferences.ts: ${unused.join('; ')}`,
      );
    }
  });
}
