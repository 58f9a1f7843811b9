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
  /** As in "After …". */
  words: string;
  /** Before the pages are opened. What it returns happens while they lie behind others. */
  prepare: () => Promise<() => unknown>;
  /** Meanwhile somebody is on another tab, not on a page above. */
  isElsewhere?: boolean;
  /** The pages are closed before it, and opened again while it goes on. */
  reopens?: boolean;
}

/** What may differ, and has. */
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

/** Beside some lists stands how they came last, which only tells whether they go on. */
const isPageInfo = (name: string) => name.endsWith('PageInfo');

/** What a page holds and would not hold if it were opened afresh: of each value the first difference. */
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

/** As people do: each list asks for its next page until there is none. */
async function scrollToEnd(screens: readonly TestScreen[]): Promise<void> {
  do await settled();
  while (screens.filter((screen) => screen.fetchMore()).length > 0);
}

/** Colleagues, managers and the firm do whatever some page has to do with. */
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

/** All of it gets through, and nobody here hears of it. */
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

/** What tells most in the shortest time. */
export const few = [nothing, passing('six minutes', 6 * minute), lost];
export const all = [...few, nothingToBeHad, passing('a day', day), passing('a month', 31 * day), ...sent];

let screens: readonly KnownScreen[] = [];
/** Pages that have shown something. */
const shown = new Set<string>();

/** A machine that does much else besides takes its time for all pages. */
const patienceMs = 180_000;

beforeAll(async () => {
  await startTestServer();
  screens = await findScreens();
}, patienceMs);
afterAll(stopTestServer);

/**
 * Whatever somebody does, a page is what it would be if it were opened afresh: each page is opened, its lists are
 * scrolled on, and it lies behind while something happens. Once it is in front again, the same page is opened beside it,
 * and both have to hold the same.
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

/** What the tables leave out has to stay true. Comes last: it counts what has been seen by then. */
export function checkTables(): void {
  it('Whatever can be sent is tried, or left out with a reason', () => {
    const missing = untestedMutations();
    if (missing.length) {
      throw new Error(`e2e/staleness/mutations.ts doesn't say what is sent with ${missing.join(', ')}.`);
    }
  });

  it('Each page has something to show, and what may differ still does', ({ skip }) => {
    // Somebody runs a part of the tests.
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
