import { type Observable, Subject, map, of, throwError } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { PagedResult } from '../../records';
import type { ActionRecord } from '../actions';
import type { Call } from '../calls';
import { clearingRecords } from '../clearing';
import { createScreenStore, resetScreenStores } from './createScreenStore';
import { defineDomain, setter } from '../domain';
import { invalidatesTags, invalidatesTagsWhen, providesTags } from '../tags';
import { RequestError } from '../ajax';
import { isSameList, setScrolledDown } from '../listPages';
import { ofType, onFailure, onSet, onSuccess } from '../epics';
import { staleTimeMs } from './queryCache';
import { failedTriggers } from '../failedTriggers';
import { handle_successPaged, on, onKeyed, reducer } from '../reducers';

// Stores of earlier tests would refetch, too.
beforeEach(resetScreenStores);

// `toMatchObject` accepts any object for `{}`.
const noRequests: unknown = expect.toSatisfy((statuses: object) => !Object.keys(statuses).length);

type Answer = string | null;

interface Query {
  id: string;
  PageNumber?: number;
  Query?: string;
  OrderBy?: string;
}

/** A domain whose responses the test sends when it wants. */
function makeDomain() {
  const responses = new Map<string, Subject<Answer>>();
  const load = (id: string) => {
    const response = new Subject<Answer>();
    responses.set(id, response);
    return response;
  };
  const fail = (_id: string) => throwError(() => new RequestError({ ErrorCode: '9010', ErrorMessages: ['x'] }));
  const crash = (payload: { Id: string }) => of(payload.Id.toUpperCase());
  const rows = new Map<string, Subject<string[]>>();
  const waiting: Subject<string[]>[] = [];
  const send = ({ id, PageNumber = 1 }: Query) => {
    const response = new Subject<string[]>();
    rows.set(`${id}${PageNumber}`, response);
    waiting.push(response);
    return response;
  };
  const reading = (): Call<Query, string[]> => Object.assign((query: Query) => send(query), { isQuery: true as const });
  const requests = {
    load,
    fail,
    crash,
    read: reading(),
    other: reading(),
    write: send,
    balance: providesTags(reading(), 'balance'),
    buy: invalidatesTagsWhen(
      (bought: string[]) => bought.length > 0,
      (query: Query) => send(query),
      'balance',
    ),
  };
  const domain = defineDomain('TEST', requests, { choose: setter<string | null>(), note: setter<string>() });
  const respond = (id: string, given: Answer | string[]) => {
    const pending = (responses.get(id) ?? rows.get(id)) as Subject<typeof given> | undefined;
    pending?.next(given);
    pending?.complete();
  };
  const refuse = (id: string) => rows.get(id)?.error(new RequestError(null));
  return { ...domain, respond, refuse, waiting };
}

function makeStore(...more: Parameters<typeof createScreenStore>[1] & object) {
  const domain = makeDomain();
  const { load, fail, crash, choose, note } = domain.actions;
  const notes = on((state: string[], { payload }: ActionRecord<string>) => [...state, payload ?? ''], note);
  const slices = {
    loaded: reducer<Answer>('', load, crash),
    chosen: reducer<string | null>(null, choose),
    notes: reducer<string[]>([], notes),
  };
  const store = createScreenStore({ currentInfo: slices, teammateInfo: slices }, [
    onSuccess(load, (response, { meta }) => note.trigger(`response ${response}`, meta)),
    ...more,
  ]);
  const types: string[] = [];
  return { ...domain, store, fail, types, info: () => store.getState().currentInfo };
}

describe('a screen store', () => {
  it('stores a response and the state of its request only in its own slice', () => {
    const { store, actions, respond, info } = makeStore();
    store.dispatch(actions.load.triggerWithName('currentInfo', 'a'));
    expect(info().actionStatuses['TEST/LOAD']).toMatchObject({ isFetching: true, hasError: false });
    respond('a', 'A');
    expect(info()).toMatchObject({ loaded: 'A', actionStatuses: {}, notes: ['response A'] });
    expect(store.getState().teammateInfo).toMatchObject({ loaded: '', notes: [] });
  });

  it('keeps working after a refused request and after one that throws', () => {
    const { store, actions, respond, info } = makeStore();
    const errors: unknown[] = [];
    const stop = store.subscribe(() => errors.push(Object.values(info().actionStatuses)[0]?.error));
    store.dispatch(actions.fail.triggerWithName('currentInfo', 'a'));
    stop();
    expect(errors).toContainEqual({ ErrorCode: '9010', ErrorMessages: ['x'] });
    store.dispatch(actions.crash.triggerWithName('currentInfo', null as never));
    expect(info()).toMatchObject({ actionStatuses: {}, loaded: '' });
    store.dispatch(actions.crash.triggerWithName('currentInfo', { Id: 'b' }));
    store.dispatch(actions.load.triggerWithName('currentInfo', 'c'));
    expect(info().loaded).toBe('B');
    respond('c', 'C');
    expect(info().loaded).toBe('C');
  });

  it('ignores late responses to earlier requests with `meta.for`', () => {
    const { store, actions, respond, info } = makeStore();
    store.dispatch(actions.load.trigger('old', { name: 'currentInfo', for: 'old' }));
    store.dispatch(actions.load.trigger('new', { name: 'currentInfo', for: 'new' }));
    respond('new', 'NEW');
    respond('old', 'OLD');
    expect(info()).toMatchObject({ loaded: 'NEW', notes: ['response NEW'], actionStatuses: noRequests });
  });

  it('ignores late responses to queries, but not to mutations', () => {
    const domain = makeDomain();
    const { read, write } = domain.actions;
    const store = createScreenStore({
      currentInfo: { loaded: reducer<string[] | null>(null, read), saved: reducer<string[] | null>(null, write) },
    });
    const info = () => store.getState().currentInfo;
    const send = (id: string, PageNumber = 1) =>
      store.dispatch(read.triggerWithName('currentInfo', { id, PageNumber }));
    send('old');
    send('new');
    send('new', 2);
    domain.respond('new1', ['n1']);
    domain.respond('old1', ['o']);
    expect(info().loaded).toEqual(['n1']);
    domain.respond('new2', ['n2']);
    expect(info()).toMatchObject({ loaded: ['n2'], actionStatuses: noRequests });
    for (const id of ['a', 'b']) store.dispatch(write.triggerWithName('currentInfo', { id, PageNumber: 1 }));
    domain.respond('b1', ['b']);
    domain.respond('a1', ['a']);
    expect(info().saved).toEqual(['a']);
  });

  it('remembers a failed query until another one loads the same value', () => {
    const domain = makeDomain();
    const { read, other, write } = domain.actions;
    const store = createScreenStore({ currentInfo: { loaded: reducer<string[] | null>(null, read, other, write) } });
    const info = () => store.getState().currentInfo;
    const types = [read.rootType, other.rootType, write.rootType];
    store.dispatch(read.triggerWithName('currentInfo', { id: 'a' }));
    domain.respond('a1', ['a']);
    store.dispatch(read.triggerWithName('currentInfo', { id: 'a' }));
    domain.refuse('a1');
    // Old data stays if its own refetch has failed, but not if the query was a different one.
    expect(info().loaded).toEqual(['a']);
    store.dispatch(read.triggerWithName('currentInfo', { id: 'b' }));
    domain.refuse('b1');
    expect(info().loaded).toBeNull();
    const [again] = failedTriggers(info(), types);
    store.dispatch(again!);
    expect(failedTriggers(info(), types)).toEqual([]);
    domain.refuse('b1');
    store.dispatch(other.triggerWithName('currentInfo', { id: 'c' }));
    expect(failedTriggers(info(), types)).toEqual([]);
    store.dispatch(write.triggerWithName('currentInfo', { id: 'd' }));
    domain.refuse('d1');
    expect(failedTriggers(info(), types)).toEqual([]);
  });

  it('resolves `sendRequest` when the response is stored', async () => {
    const { store, actions, respond, info } = makeStore();
    const settled: string[] = [];
    const pending = store.sendRequest(actions.load, 'a').then(() => settled.push(`a ${info().loaded}`));
    await Promise.resolve();
    expect(settled).toEqual([]);
    respond('a', 'A');
    await pending;
    expect(settled).toEqual(['a A']);
    store.in('teammateInfo').set(actions.choose, 'me');
    expect(store.getState().teammateInfo.chosen).toBe('me');
    // @ts-expect-error -- a slice that the store has not
    store.in('curentInfo');
    // The promise must settle although the session has ended.
    const late = store.sendRequest(actions.load, 'c');
    store.reset();
    await late;
  });

  it.each<[string, Query, Query, boolean]>([
    ['another person', { id: 'me' }, { id: 'her' }, false],
    ['another person without the search text', { id: 'me', Query: 'a' }, { id: 'her' }, false],
    ['the next page', { id: 'me' }, { id: 'me', PageNumber: 2 }, true],
    ['another search text', { id: 'me', Query: 'a' }, { id: 'me', Query: 'ab' }, true],
    ['another order', { id: 'me', OrderBy: 'name' }, { id: 'me', OrderBy: 'date' }, true],
  ])('clears old data only if the new payload is about something else: %s', (_what, before, after, stays) => {
    const { actions, respond } = makeDomain();
    const store = createScreenStore({ currentInfo: { loaded: reducer<string[] | null>(null, actions.read) } });
    void store.sendRequest(actions.read, before);
    respond(`${before.id}1`, ['before']);
    void store.sendRequest(actions.read, after);
    expect(store.getState().currentInfo.loaded).toEqual(stays ? ['before'] : null);
  });

  it('never replaces a newer response to the same payload with an older one', () => {
    const { actions, waiting } = makeDomain();
    const store = createScreenStore({ currentInfo: { loaded: reducer<string[] | null>(null, actions.read) } });
    const loaded = () => store.getState().currentInfo.loaded;
    const [first, , third, , fifth] = ['a', 'b', 'a', 'b', 'a'].map((id) => {
      void store.sendRequest(actions.read, { id });
      return waiting.at(-1)!;
    });
    first!.next(['first']);
    expect(loaded()).toEqual(['first']);
    fifth!.next(['fifth']);
    third!.next(['third']);
    for (const response of waiting) response.complete();
    expect(store.getState().currentInfo).toMatchObject({ loaded: ['fifth'], actionStatuses: noRequests });
  });

  it('clears and refetches data that a mutation invalidates', async () => {
    const { respond, actions, waiting, refuse } = makeDomain();
    const epicRuns: unknown[] = [];
    const read = {
      loaded: reducer<string[] | null>(null, actions.balance),
      sent: reducer<string[] | null>(null, actions.buy),
    };
    const store = createScreenStore({ currentInfo: read }, [
      onSuccess(actions.balance, (found) => void epicRuns.push(found)),
    ]);
    const unfocused = createScreenStore({ currentInfo: read });
    unfocused.setFocused(false);
    const info = () => store.getState().currentInfo;
    for (const each of [store, unfocused]) {
      void each.sendRequest(actions.balance, { id: 'me' });
      waiting.at(-1)!.next(['100']);
      waiting.at(-1)!.complete();
    }
    void store.sendRequest(actions.buy, { id: 'a car' });
    expect(info().loaded).toEqual(['100']);
    refuse('a car1');
    await Promise.resolve();
    expect(info()).toMatchObject({ loaded: null, actionStatuses: { 'TEST/BALANCE': { isFetching: true } } });
    const count = waiting.length;
    waiting.at(-1)!.next(['20']);
    // Automatic refetches run no epics.
    expect(info().loaded).toEqual(['20']);
    expect(epicRuns).toEqual([['100']]);
    // A store whose screen isn't focused refetches on its next focus.
    expect(unfocused.getState().currentInfo.loaded).toBeNull();
    unfocused.setFocused(true);
    await Promise.resolve();
    expect(waiting).toHaveLength(count + 1);
    refuse('me1');
    expect(failedTriggers(unfocused.getState().currentInfo)).toHaveLength(1);
    // An empty response invalidates nothing.
    void store.sendRequest(actions.buy, { id: 'air' });
    respond('air1', []);
    expect(info().loaded).toEqual(['20']);
    // Failed queries are only retried on focus.
    void store.sendRequest(actions.buy, { id: 'a bike' });
    respond('a bike1', ['bike']);
    const before = waiting.length;
    await Promise.resolve();
    expect(waiting).toHaveLength(before + 1);
    unfocused.setFocused(true);
    await Promise.resolve();
    expect(waiting).toHaveLength(before + 2);
  });

  it('keeps a row that a mutation has updated when an older response arrives', async () => {
    const { respond, actions, waiting } = makeDomain();
    const mark = (rows: string[] | null, { payload }: ActionRecord<string[]>) =>
      rows && rows.map((row) => (payload?.includes(row) ? `${row}!` : row));
    const store = createScreenStore({
      currentInfo: { rows: reducer<string[] | null>(null, actions.read, on(mark, actions.write)) },
    });
    const rows = () => store.getState().currentInfo.rows;
    void store.sendRequest(actions.read, { id: 'list' });
    respond('list1', ['a', 'b']);
    void store.sendRequest(actions.read, { id: 'list' });
    const [, older] = waiting;
    void store.sendRequest(actions.write, { id: 'vote' });
    respond('vote1', ['b']);
    older!.next(['a', 'b']);
    older!.complete();
    expect(rows()).toEqual(['a', 'b!']);
    await Promise.resolve();
    respond('list1', ['c', 'b!']);
    expect(store.getState().currentInfo).toMatchObject({ rows: ['c', 'b!'], actionStatuses: noRequests });
  });

  it('runs epics after the refetch if the first response was already stale', async () => {
    const { respond, actions } = makeDomain();
    const epicRuns: unknown[] = [];
    const store = createScreenStore({ currentInfo: { loaded: reducer<string[] | null>(null, actions.balance) } }, [
      onSuccess(actions.balance, (found) => void epicRuns.push(found)),
    ]);
    void store.sendRequest(actions.balance, { id: 'her' });
    store.setFocused(false);
    void store.sendRequest(actions.buy, { id: 'a car' });
    respond('a car1', ['car']);
    respond('her1', ['100']);
    expect(store.getState().currentInfo.loaded).toBeNull();
    store.setFocused(true);
    await Promise.resolve();
    respond('her1', ['20']);
    expect(store.getState().currentInfo.loaded).toEqual(['20']);
    expect(epicRuns).toEqual([['20']]);
  });

  it('stores only the response to the latest query that fills a value', () => {
    const { respond, actions } = makeDomain();
    const { read, other } = actions;
    const store = createScreenStore({ currentInfo: { loaded: reducer<string[] | null>(null, read, other) } });
    const loaded = () => store.getState().currentInfo.loaded;
    void store.sendRequest(read, { id: 'january' });
    respond('january1', ['January']);
    void store.sendRequest(read, { id: 'february' });
    expect(loaded()).toBeNull();
    void store.sendRequest(other, { id: 'march' });
    respond('march1', ['March']);
    respond('february1', ['February']);
    expect(loaded()).toEqual(['March']);
  });

  it('retries a failed request from a press only if it is named', () => {
    const { actions, waiting, refuse } = makeDomain();
    const store = createScreenStore({ currentInfo: { loaded: reducer<string[] | null>(null, actions.read) } });
    void store.sendRequest(actions.read, { id: 'list' });
    void store.sendRequest(actions.other, { id: 'voucher' });
    refuse('list1');
    refuse('voucher1');
    store.retry('currentInfo');
    expect(waiting).toHaveLength(3);
    store.retry('currentInfo', [actions.other]);
    expect(waiting).toHaveLength(4);
  });

  it('retries the failed queries of all slices', () => {
    const { actions, waiting, refuse } = makeDomain();
    const loaded = reducer<string[] | null>(null, actions.read);
    const store = createScreenStore({ currentInfo: { loaded }, rewardInfo: { loaded } });
    void store.sendRequest(actions.read, { id: 'month' });
    void store.in('rewardInfo').sendRequest(actions.read, { id: 'prizes' });
    refuse('month1');
    refuse('prizes1');
    store.retry('currentInfo');
    expect(waiting).toHaveLength(4);
  });

  it('keeps old data and shows no error when a refetch fails', () => {
    const { respond, actions, refuse } = makeDomain();
    const epicRuns: unknown[] = [];
    const store = createScreenStore({ currentInfo: { loaded: reducer<string[] | null>(null, actions.read) } }, [
      onSuccess(actions.read, (found) => void epicRuns.push(found)),
      onFailure(actions.read, () => void epicRuns.push('failed')),
    ]);
    const send = () => void store.sendRequest(actions.read, { id: 'me' });
    const silent = { loaded: ['old'], actionStatuses: noRequests, failedRequests: noRequests };
    send();
    respond('me1', ['old']);
    send();
    expect(store.getState().currentInfo).toMatchObject(silent);
    refuse('me1');
    expect(store.getState().currentInfo).toMatchObject(silent);
    send();
    respond('me1', ['new']);
    expect(store.getState().currentInfo).toMatchObject({ ...silent, loaded: ['new'] });
    expect(epicRuns).toEqual([['old'], 'failed', ['new']]);
  });

  it('joins identical running queries, and runs no epics after automatic refetches', async () => {
    const { respond, actions, waiting } = makeDomain();
    const epicRuns: string[] = [];
    const store = createScreenStore({ currentInfo: { loaded: reducer<string[] | null>(null, actions.read) } }, [
      onSet(actions.choose, () => [1, 2].map(() => actions.read.trigger({ id: 'me' }))),
      onSuccess(actions.read, (found) => void epicRuns.push(String(found))),
    ]);
    store.set(actions.choose, 'me');
    const pending = store.sendRequest(actions.read, { id: 'me' });
    expect(waiting).toHaveLength(1);
    respond('me1', ['first']);
    await pending;
    const now = vi.spyOn(Date, 'now');
    for (const isSentByScreen of [false, true]) {
      now.mockReturnValue(Date.now() + staleTimeMs + 1);
      store.setFocused(true);
      await Promise.resolve();
      if (isSentByScreen) void store.sendRequest(actions.read, { id: 'me' });
      respond('me1', [isSentByScreen ? 'sent' : 'refetched']);
      expect(store.getState().currentInfo.loaded).toEqual([isSentByScreen ? 'sent' : 'refetched']);
    }
    now.mockRestore();
    expect(waiting).toHaveLength(3);
    expect(epicRuns).toEqual(['first', 'sent']);
  });

  describe('a list', () => {
    /** Loads a list with two rows a page. The test can change the server's rows and let a page fail. */
    function openList() {
      const server = { rows: [1, 2, 3, 4, 5, 6, 7], failsAt: 0, queries: [] as Query[] };
      const load = (query: Query): Observable<PagedResult<number>> => {
        server.queries.push(query);
        const { PageNumber = 1 } = query;
        if (server.failsAt === PageNumber) return throwError(() => new RequestError(null));
        const Data = server.rows.slice(2 * PageNumber - 2, 2 * PageNumber);
        return of({ Data, PageNumber, HasNext: server.rows.length > 2 * PageNumber });
      };
      const requests = {
        load: providesTags(Object.assign(load, { isQuery: true as const }), 'sales'),
        sell: () => of(1),
      };
      const { actions } = defineDomain('LIST', { ...requests, sell: invalidatesTags(requests.sell, 'sales') }, {});
      const rows = reducer<PagedResult<number> | null>(null, on(handle_successPaged, actions.load));
      const store = createScreenStore({ currentInfo: { rows } });
      const info = () => store.getState().currentInfo;
      const next = () => void store.fetchNextPage(info().rows!);
      const send = (id: string) => void store.sendRequest(actions.load, { id, Query: 'x' });
      send('a');
      const sell = async () => {
        await store.sendRequest(actions.sell);
        await Promise.resolve();
      };
      return { server, store, info, send, next, sell, rows: () => info().rows?.Data };
    }

    it('loads further pages with the same search text, up to the last one', () => {
      const { server, next, rows } = openList();
      for (const _page of [2, 3, 4, 5]) next();
      expect(rows()).toEqual([1, 2, 3, 4, 5, 6, 7]);
      expect(server.queries.at(-1)).toEqual({ id: 'a', Query: 'x', PageNumber: 4 });
    });

    it.each([
      [true, [0, 1, 3, 4], [0, 1, 3, 4, 5, 6]],
      [false, [0, 1], [0, 1, 3, 4]],
    ])('refetches as many pages as the user needs (scrolled down: %s)', async (isFurtherDown, all, more) => {
      const { server, info, next, sell, rows } = openList();
      setScrolledDown(info().rows!, true);
      next();
      setScrolledDown(info().rows!, isFurtherDown);
      server.rows = [0, 1, 3, 4, 5, 6, 7];
      await sell();
      expect(rows()).toEqual(all);
      next();
      expect(rows()).toEqual(more);
    });

    it('keeps the rows of several pages until the refetch has settled', async () => {
      const { server, store, info, next, sell, rows } = openList();
      next();
      server.failsAt = 2;
      store.setFocused(false);
      await sell();
      expect(rows()).toEqual([1, 2, 3, 4]);
      store.setFocused(true);
      await Promise.resolve();
      expect(info().rows).toBeNull();
      server.failsAt = 0;
      for (const trigger of failedTriggers(info())) store.dispatch(trigger);
      expect(rows()).toEqual([1, 2]);
    });

    it('is the same list after a refetch, but not after other queries', async () => {
      const { info, send, sell } = openList();
      const first = info().rows!;
      await sell();
      expect(isSameList(first, info().rows!)).toBe(true);
      for (const id of ['b', 'a']) send(id);
      expect(isSameList(first, info().rows!)).toBe(false);
    });

    it('keeps its rows when the next page fails', () => {
      const { server, info, next, rows } = openList();
      server.failsAt = 2;
      next();
      expect(rows()).toEqual([1, 2]);
      expect(failedTriggers(info())).toMatchObject([{ payload: { id: 'a', Query: 'x' } }]);
    });
  });

  it.each([
    ['stale data', staleTimeMs + 1],
    ['the clock was set back', -1],
  ])('refetches on focus, also after a failed refetch: %s', async (_what, later) => {
    const { respond, actions, waiting, refuse } = makeDomain();
    const store = createScreenStore({ currentInfo: { loaded: reducer<string[] | null>(null, actions.read) } });
    const now = vi.spyOn(Date, 'now').mockReturnValue(0);
    void store.sendRequest(actions.read, { id: 'me' });
    respond('me1', ['old']);
    now.mockReturnValue(later);
    store.setFocused(true);
    await Promise.resolve();
    refuse('me1');
    expect(store.getState().currentInfo).toMatchObject({ loaded: ['old'], failedRequests: noRequests });
    store.setFocused(true);
    await Promise.resolve();
    // No further request: one is still running.
    store.setFocused(true);
    await Promise.resolve();
    now.mockRestore();
    expect(waiting).toHaveLength(3);
  });

  it('refetches failed queries and all parts of a keyed value on focus', async () => {
    const { respond, actions, waiting, refuse } = makeDomain();
    const addAll = (known: string[], { payload }: ActionRecord<string[]>) => [...known, ...(payload ?? [])];
    const store = createScreenStore({
      currentInfo: {
        loaded: reducer<string[] | null>(null, actions.read),
        keyed: reducer<string[]>([], onKeyed(addAll, actions.balance)),
      },
    });
    const info = () => store.getState().currentInfo;
    for (const id of ['first', 'second']) {
      void store.sendRequest(actions.balance, { id });
      respond(`${id}1`, [id]);
    }
    void store.sendRequest(actions.read, { id: 'list' });
    refuse('list1');
    store.setFocused(false);
    void store.sendRequest(actions.buy, { id: 'a boat' });
    respond('a boat1', ['boat']);
    expect(info().keyed).toEqual(['first', 'second']);
    const before = waiting.length;
    store.setFocused(true);
    await Promise.resolve();
    expect(waiting).toHaveLength(before + 3);
    respond('list1', ['found']);
    expect(info().loaded).toEqual(['found']);
  });

  it('sends a query again if the running one is older than a mutation', async () => {
    const { respond, actions, waiting } = makeDomain();
    const store = createScreenStore({ currentInfo: { loaded: reducer<string[] | null>(null, actions.read) } });
    void store.sendRequest(actions.read, { id: 'me' });
    const other = createScreenStore({ currentInfo: { sent: reducer<string[] | null>(null, actions.buy) } });
    void other.sendRequest(actions.buy, { id: 'a car' });
    respond('a car1', ['car']);
    await Promise.resolve();
    // The automatic refetch has joined the first request.
    expect(waiting).toHaveLength(2);
    const [before] = waiting;
    void store.sendRequest(actions.read, { id: 'me' });
    for (const one of [before!, waiting.at(-1)!]) one.next([one === before ? 'before' : 'after']);
    expect(store.getState().currentInfo.loaded).toEqual(['after']);
  });

  it('joins an identical mutation only if it is the latest running one', async () => {
    const { respond, actions, waiting } = makeDomain();
    const store = createScreenStore({ currentInfo: { sent: reducer<string[] | null>(null, actions.write) } });
    const send = (id: string) => store.sendRequest(actions.write, { id });
    const presses = [send('on'), send('on')];
    expect(waiting).toHaveLength(1);
    respond('on1', ['on']);
    await Promise.all(presses);
    for (const wish of ['on', 'off', 'on']) void send(wish);
    expect(waiting).toHaveLength(4);
    // Two photos look the same in JSON.
    for (const picture of [new Blob(['a']), new Blob(['b'])]) {
      void store.sendRequest(actions.write, { id: 'on', picture } as Query);
    }
    expect(waiting).toHaveLength(6);
  });

  it('resets a value and loads it like the first time', () => {
    const { respond, actions, waiting } = makeDomain();
    const epicRuns: unknown[] = [];
    const slices = {
      loaded: reducer<string[] | null>(null, actions.read),
      others: reducer<string[] | null>(null, actions.other),
    };
    const store = createScreenStore({ currentInfo: slices }, [
      onSuccess(actions.read, (found) => void epicRuns.push(found)),
    ]);
    void store.sendRequest(actions.other, { id: 'b' });
    respond('b1', ['b']);
    void store.sendRequest(actions.read, { id: 'a', PageNumber: 1 });
    respond('a1', ['odd']);
    store.resetQueries('currentInfo', ['loaded']);
    expect(store.getState().currentInfo).toMatchObject({ loaded: null, others: ['b'] });
    expect(waiting).toHaveLength(3);
    respond('a1', ['good']);
    expect(epicRuns).toEqual([['odd'], ['good']]);
  });

  it('resets all parts of a keyed value', () => {
    const { respond, actions, waiting } = makeDomain();
    const addAll = (known: string[], { payload }: ActionRecord<string[]>) => (payload ? [...known, ...payload] : []);
    const store = createScreenStore({ currentInfo: { keyed: reducer<string[]>([], onKeyed(addAll, actions.read)) } });
    const load = (id: string) => void store.sendRequest(actions.read, { id });
    for (const id of ['first', 'second']) load(id);
    for (const id of ['first', 'second']) respond(`${id}1`, ['odd']);
    store.resetQueries('currentInfo', ['keyed']);
    expect(waiting).toHaveLength(4);
    for (const id of ['first', 'second']) respond(`${id}1`, [id]);
    expect(store.getState().currentInfo.keyed).toEqual(['first', 'second']);
  });

  it('runs epics after a query that has joined a refetch, also if a mutation makes it start again', async () => {
    const { respond, actions } = makeDomain();
    const epicRuns: unknown[] = [];
    const store = createScreenStore({ currentInfo: { loaded: reducer<string[] | null>(null, actions.balance) } }, [
      onSuccess(actions.balance, (found) => void epicRuns.push(found)),
    ]);
    const load = () => void store.sendRequest(actions.balance, { id: 'me' });
    const buy = async () => {
      void store.sendRequest(actions.buy, { id: 'a boat' });
      respond('a boat1', ['boat']);
      await Promise.resolve();
    };
    load();
    respond('me1', ['first']);
    await buy();
    load();
    await buy();
    respond('me1', ['second']);
    expect(epicRuns).toEqual([['first'], ['second']]);
  });

  it('stays disposed when the user signs out during its last mutation', () => {
    const { actions } = makeDomain();
    const chosen: unknown[] = [];
    const store = createScreenStore({ currentInfo: { sent: reducer<string[] | null>(null, actions.write) } }, [
      onSet(actions.choose, (id) => void chosen.push(id)),
    ]);
    void store.sendRequest(actions.write, { id: 'a' });
    store.dispose();
    resetScreenStores();
    store.set(actions.choose, 'b');
    expect(chosen).toEqual([]);
  });

  it('dispatches what an epic emits to the same slice, unless it names another one', () => {
    const domain = makeDomain();
    const { choose, note } = domain.actions;
    const slices = { chosen: reducer<string | null>(null, choose), noted: reducer<string>('', note) };
    const store = createScreenStore({ currentInfo: slices, teammateInfo: slices }, [
      onSet(choose, (id) => [note.trigger(`mine ${id}`), note.triggerWithName('currentInfo', `other ${id}`)]),
    ]);
    store.in('teammateInfo').set(choose, 'a');
    expect(store.getState()).toMatchObject({ currentInfo: { noted: 'other a' }, teammateInfo: { noted: 'mine a' } });
    // An epic without `onSet` doesn't say which record it reacts to.
    const byHand = createScreenStore({ currentInfo: slices }, [
      (record$) =>
        record$.pipe(
          ofType(choose.Type),
          map(() => note.trigger('by hand')),
        ),
    ]);
    byHand.set(choose, 'a');
    expect(byHand.getState().currentInfo.noted).toBe('by hand');
  });

  it('refuses request epics, which would send requests twice', () => {
    const { epics } = makeDomain();
    expect(() => createScreenStore({}, [epics.load as never])).toThrow('request epics');
  });

  it('runs no epics when a slice is cleared', () => {
    const { store, actions, respond, info } = makeStore();
    store.dispatch(actions.load.triggerWithName('currentInfo', 'a'));
    respond('a', 'A');
    for (const record of clearingRecords([actions.load], 'currentInfo')) store.dispatch(record);
    expect(info()).toMatchObject({ loaded: null, notes: ['response A'], actionStatuses: noRequests });
    store.dispatch(actions.load.triggerWithName('currentInfo', 'b'));
    respond('b', null);
    expect(info().notes).toEqual(['response A', 'response null']);
  });

  it('ignores late responses after a slice was cleared', () => {
    const { actions, respond } = makeDomain();
    const store = createScreenStore({ currentInfo: { rows: reducer<string[] | null>(null, actions.read) } });
    const send = () => store.dispatch(actions.read.triggerWithName('currentInfo', { id: 'a' }));
    send();
    for (const record of clearingRecords([actions.read], 'currentInfo')) store.dispatch(record);
    respond('a1', ['late']);
    expect(store.getState().currentInfo.rows).toBeNull();
    send();
    respond('a1', ['new']);
    expect(store.getState().currentInfo.rows).toEqual(['new']);
  });

  it('passes an action to all epics before the actions that follow from it', () => {
    const domain = makeDomain();
    const { choose, note } = domain.actions;
    const seen: string[] = [];
    const store = createScreenStore({ currentInfo: { chosen: reducer<string | null>(null, choose) } }, [
      onSet(choose, (id) =>
        id === 'first'
          ? [choose.triggerWithName('currentInfo', 'second'), note.triggerWithName('currentInfo', 'n')]
          : null,
      ),
      onSet(
        choose,
        (id, { state }) => void seen.push(`${id}/${(state as { currentInfo: { chosen: string } }).currentInfo.chosen}`),
      ),
    ]);
    store.dispatch(choose.triggerWithName('currentInfo', 'first'));
    expect(seen).toEqual(['first/first', 'second/second']);
  });

  it('keeps an epic running when its handler throws', () => {
    const silent = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const domain = makeDomain();
    const { choose } = domain.actions;
    const seen: (string | null)[] = [];
    const store = createScreenStore({ currentInfo: {} }, [
      onSet(choose, (id) => {
        if (id === 'bad') throw new Error('bad');
        seen.push(id);
      }),
    ]);
    for (const id of ['bad', 'good']) store.dispatch(choose.trigger(id));
    expect(seen).toEqual(['good']);
    silent.mockRestore();
  });

  it('handles the response to a running mutation after its screen is closed', () => {
    const { store, actions, respond } = makeStore();
    const second = store.createInstance();
    const notes = () => second.getState().currentInfo.notes;
    second.dispatch(actions.load.triggerWithName('currentInfo', 'bought'));
    second.dispose();
    respond('bought', 'YES');
    expect(notes()).toEqual(['response YES']);
    second.dispatch(actions.load.triggerWithName('currentInfo', 'late'));
    respond('late', 'NO');
    expect(notes()).toEqual(['response YES']);
  });

  it('refetches nothing after its screen is closed', async () => {
    const { actions, respond, waiting } = makeDomain();
    const store = createScreenStore({ currentInfo: { loaded: reducer<string[] | null>(null, actions.balance) } });
    void store.sendRequest(actions.balance, { id: 'me' });
    respond('me1', ['first']);
    void store.sendRequest(actions.buy, { id: 'a boat' });
    store.dispose();
    respond('a boat1', ['boat']);
    await Promise.resolve();
    expect(waiting).toHaveLength(2);
  });

  it('is reset when the session ends, and ignores late responses', () => {
    const { store, actions, respond, info } = makeStore();
    store.dispatch(actions.choose.triggerWithName('currentInfo', 'somebody'));
    store.dispatch(actions.load.triggerWithName('currentInfo', 'a'));
    resetScreenStores();
    expect(info()).toMatchObject({ loaded: '', chosen: null, notes: [], actionStatuses: noRequests });
    respond('a', 'A');
    expect(info().loaded).toBe('');
    store.dispatch(actions.load.triggerWithName('currentInfo', 'b'));
    respond('b', 'B');
    expect(info().loaded).toBe('B');
  });
});
