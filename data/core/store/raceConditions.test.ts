import { Subject } from 'rxjs';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import type { PagedResult } from '../../records';
import { RequestError } from '../ajax';
import type { ActionRecord } from '../actions';
import type { Call } from '../calls';
import { createScreenStore } from './createScreenStore';
import { defineDomain } from '../domain';
import { invalidatesTags, providesTags } from '../tags';
import { staleTimeMs } from './queryCache';
import { handle_successPaged, on, onKeyed, reducer } from '../reducers';

// A screen may send queries and mutations, lose and gain focus in any order, and responses may be late, fail or get
// lost. Once everything has settled and the screen is focused, it must show the same as a newly opened one. A failure
// lists the fewest steps that cause it. Set SEED and RUNS to search further.
const runs = Number(process.env.RUNS ?? 8000);
const firstSeed = Number(process.env.SEED ?? 1);

const pageSize = 2;
const lastPage = 4;

interface Query {
  id: string;
  Query?: string;
  PageNumber?: number;
}

/** Kind, id, search text and number of a sale. The latest sale comes first and moves all others down. */
type Row = `${string}|${string}|${string}|${number}`;

/** A server that responds when the test says so. */
function openServer() {
  let sales = 0;
  const pending: { respond(): void; fail(isRefused: boolean): void; timeOut(): void }[] = [];
  const wait = <A>(make: () => A) => {
    const reply = new Subject<A>();
    const leave = () => void pending.splice(pending.indexOf(one), 1);
    const one = {
      respond() {
        leave();
        reply.next(make());
        reply.complete();
      },
      fail(isRefused: boolean) {
        leave();
        // After a lost response the server may have applied the mutation.
        if (!isRefused) make();
        reply.error(isRefused ? new RequestError({ ErrorCode: '1' }, 400) : new Error('lost'));
      },
      // After a timeout the server still applies it, only later.
      timeOut() {
        leave();
        setTimeout(make, 10_000);
        reply.error(new Error('late'));
      },
    };
    pending.push(one);
    return reply;
  };
  // The response shows the state at the time of the request, the oldest that is possible.
  const reading = <P, A>(make: (payload: P) => A): Call<P, A> =>
    providesTags(
      Object.assign(
        (payload: P) => {
          const response = make(payload);
          return wait(() => response);
        },
        { isQuery: true as const },
      ),
      'sales',
    );
  const listOf = (kind: string) =>
    reading(({ id, Query = '', PageNumber = 1 }: Query): PagedResult<Row> => {
      const first = sales - (PageNumber - 1) * pageSize;
      const rowAt = (_: unknown, i: number): Row => `${kind}|${id}|${Query}|${first - i}`;
      return { PageNumber, HasNext: PageNumber < lastPage, Data: Array.from({ length: pageSize }, rowAt) };
    });
  const sell: Call<null, null> = Object.assign(() => wait(() => void sales++ as unknown as null), {
    isMutation: true as const,
  });
  const requests = {
    own: listOf('own'),
    member: listOf('member'),
    group: reading((id: string) => ({ id, sales })),
    sell: invalidatesTags(sell, 'sales'),
  };
  return { pending, sales: () => sales, ...defineDomain('DISORDER', requests, {}).actions };
}

type Step = readonly [does: string, which: number];

/** Runs the steps and returns what is wrong afterwards, or null. */
async function faultAfter(steps: readonly Step[]): Promise<string | null> {
  const { pending, sales, own, member, group, sell } = openServer();
  const merge = (known: Record<string, number>, { payload }: ActionRecord<{ id: string; sales: number }>) =>
    payload ? { ...known, [payload.id]: payload.sales } : {};
  const store = createScreenStore({
    currentInfo: {
      rows: reducer<PagedResult<Row> | null>(null, on(handle_successPaged, own, member)),
      groups: reducer<Record<string, number>>({}, onKeyed(merge, group)),
    },
  });
  const info = () => store.getState().currentInfo;
  const now = vi.spyOn(Date, 'now').mockReturnValue(1e12);
  const later = async () => {
    for (let turn = 0; turn < 6; turn++) await Promise.resolve();
  };
  let latest = null as { kind: string; query: Query } | null;
  const groups = new Set<string>();
  let isFocused = true;
  const load = (kind: 'own' | 'member', query: Query) => {
    latest = { kind, query };
    void store.sendRequest(kind === 'own' ? own : member, query);
  };
  const one = <T>(list: readonly T[], which: number) => list[which % list.length];
  const does: Record<string, (which: number) => unknown> = {
    load: (which) => load(which % 3 ? 'own' : 'member', { id: one(['a', 'b'], which >> 2)! }),
    search: (which) =>
      latest && load(latest.kind as 'own', { id: latest.query.id, Query: one(['x', 'xy', ''], which) }),
    group(which) {
      const id = one(['g', 'h'], which)!;
      groups.add(id);
      void store.sendRequest(group, id);
    },
    nextPage: () => info().rows && void store.fetchNextPage(info().rows!),
    sell: () => void store.sendSilently(sell, null),
    respond: (which) => one(pending, which)?.respond(),
    fail: (which) => one(pending, which)?.fail(true),
    loseResponse: (which) => one(pending, which)?.fail(false),
    timeOut: (which) => one(pending, which)?.timeOut(),
    blur: () => store.setFocused((isFocused = false)),
    focus: () => store.setFocused((isFocused = true)),
    wait: () => now.mockReturnValue(Date.now() + staleTimeMs + 1),
    retry: () => store.retry('currentInfo'),
  };
  const settle = async () => {
    for (let i = 0; pending.length && i < 100; i++) {
      pending[0]!.respond();
      await later();
    }
  };

  try {
    for (const [name, which] of steps) {
      does[name]!(which);
      await later();
      const wrongRow = info().rows?.Data.find(
        (row) => !latest || !row.startsWith(`${latest.kind}|${latest.query.id}|`),
      );
      if (wrongRow) return `shows ${wrongRow} for ${latest?.kind} ${latest?.query.id}`;
      if (isFocused && !pending.length && Object.keys(info().actionStatuses).length) {
        return 'shows a loading state without a pending request';
      }
    }
    await settle();
    vi.runAllTimers();
    await later();
    await settle();
    const rowAt = (i: number): Row => `${latest?.kind}|${latest?.query.id}|${latest?.query.Query ?? ''}|${sales() - i}`;
    const isTrue = () => !!info().rows?.Data.length && info().rows!.Data.every((row, i) => row === rowAt(i));
    const fault = () => {
      const { rows, groups: known, actionStatuses, failedRequests } = info();
      const left = Object.keys({ ...actionStatuses, ...failedRequests });
      if (left.length) return `${left.join()} never settles`;
      for (const id of groups) {
        if (known[id] !== sales()) return `shows group ${id} at sale ${known[id]} instead of ${sales()}`;
      }
      return latest && !isTrue() ? `shows ${rows?.Data.join(' ') ?? 'nothing'} instead of ${rowAt(0)}` : null;
    };
    // Late responses alone must never leave old data, even before the next focus.
    const hadOnlyLateResponses = steps.every(([name]) => !['fail', 'loseResponse', 'timeOut', 'blur'].includes(name));
    if (hadOnlyLateResponses && fault()) return `${fault()} before the next focus`;

    store.setFocused(false);
    store.setFocused(true);
    await later();
    await settle();
    // Failed later pages are only loaded again by the retry button.
    store.retry('currentInfo');
    await settle();
    if (fault() || !latest) return fault();
    const { rows } = info();
    if (!rows?.HasNext) return null;
    const count = rows.Data.length;
    void store.fetchNextPage(rows);
    await settle();
    return isTrue() && info().rows!.Data.length === count + pageSize ? null : 'loads no further page';
  } finally {
    now.mockRestore();
    vi.clearAllTimers();
    store.dispose();
  }
}

const weights = {
  load: 3,
  search: 2,
  group: 2,
  nextPage: 3,
  sell: 2,
  respond: 10,
  fail: 3,
  loseResponse: 1,
  timeOut: 1,
  blur: 1,
  focus: 2,
};
const names = Object.entries({ ...weights, wait: 1, retry: 1 }).flatMap(([name, count]) =>
  Array<string>(count).fill(name),
);

function stepsOf(seed: number): Step[] {
  let state = seed * 2654435761;
  const next = (below: number) => {
    state = (Math.imul(state ^ (state >>> 15), 2246822519) + 0x9e3779b9) | 0;
    return ((state ^ (state >>> 13)) >>> 0) % below;
  };
  const steps = Array.from({ length: 3 + next(12) }, () => [names[next(names.length)]!, next(12)] as const);
  // Most faults of lists need a second page.
  return next(2) ? steps : [['load', 1], ['respond', 0], ['nextPage', 0], ['respond', 0], ...steps];
}

/** Removes the steps that the fault doesn't need. */
async function minimize(steps: Step[]): Promise<Step[]> {
  for (let i = 0; i < steps.length; i++) {
    const fewer = steps.toSpliced(i, 1);
    if (await faultAfter(fewer)) return minimize(fewer);
  }
  return steps;
}

beforeAll(() => {
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
});
afterAll(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it(
  'ends up with the same data as a newly opened screen, whatever happens',
  async () => {
    const faults = new Map<string, string>();
    for (let seed = firstSeed; seed < firstSeed + runs && faults.size < 5; seed++) {
      const steps = stepsOf(seed);
      if (!(await faultAfter(steps))) continue;
      const minimal = await minimize(steps);
      faults.set(
        minimal.map(([name, which]) => `${name} ${which}`).join(', '),
        `${await faultAfter(minimal)} (SEED=${seed})`,
      );
    }
    expect(Object.fromEntries(faults)).toEqual({});
  },
  // Slow machines need more time.
  300_000 + 20 * runs,
);
