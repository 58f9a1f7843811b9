import { Subject, of, throwError } from 'rxjs';
import { describe, expect, it, vi } from 'vitest';
import type { ActionRecord } from './actions';
import type { Call } from './calls';
import { clearingRecords } from './clearing';
import { createScreenStore, resetScreenStores } from './createScreenStore';
import { defineDomain, value } from './domain';
import { RequestError } from './ajax';
import { onSet, onSuccess } from './pipelines';
import { failedTriggers } from './retryRequests';
import { on, slice } from './slices';

type Answer = string | null;

/** A domain whose answers come when the test says so. */
function makeDomain() {
  const answers = new Map<string, Subject<Answer>>();
  const load = (id: string) => {
    const answer = new Subject<Answer>();
    answers.set(id, answer);
    return answer;
  };
  const fail = (_id: string) => throwError(() => new RequestError({ ErrorCode: '9010', ErrorMessages: ['x'] }));
  const crash = (payload: { Id: string }) => of(payload.Id.toUpperCase());
  interface Query {
    id: string;
    PageNumber?: number;
  }
  const rows = new Map<string, Subject<string[]>>();
  const ask = ({ id, PageNumber = 1 }: Query) => {
    const answer = new Subject<string[]>();
    rows.set(`${id}${PageNumber}`, answer);
    return answer;
  };
  const reading = (): Call<Query, string[]> => Object.assign((query: Query) => ask(query), { reads: true as const });
  const requests = { load, fail, crash, read: reading(), other: reading(), write: ask };
  const domain = defineDomain('TEST', requests, { choose: value<string | null>(), note: value<string>() });
  const answer = (id: string, given: Answer | string[]) => {
    const asked = (answers.get(id) ?? rows.get(id)) as Subject<typeof given> | undefined;
    asked?.next(given);
    asked?.complete();
  };
  const refuse = (id: string) => rows.get(id)?.error(new RequestError(null));
  return { ...domain, answer, refuse };
}

function makeStore(...more: Parameters<typeof createScreenStore>[1] & object) {
  const domain = makeDomain();
  const { load, fail, crash, choose, note } = domain.actions;
  const notes = on((state: string[], { payload }: ActionRecord<string>) => [...state, payload ?? ''], note);
  const slices = {
    loaded: slice<Answer>('', load, crash),
    chosen: slice<string | null>(null, choose),
    notes: slice<string[]>([], notes),
  };
  const store = createScreenStore({ currentInfo: slices, teammateInfo: slices }, [
    onSuccess(load, (answered, { meta }) => note.trigger(`answer ${answered}`, meta)),
    ...more,
  ]);
  const types: string[] = [];
  return { ...domain, store, fail, types, info: () => store.getState().currentInfo };
}

describe('a screen store', () => {
  it('keeps a request in its own slice, with its status from request to fulfil', () => {
    const { store, actions, answer, info } = makeStore();
    store.dispatch(actions.load.triggerWithName('currentInfo', 'a'));
    expect(info().actionStatuses['TEST/LOAD']).toMatchObject({ isFetching: true, hasError: false });
    answer('a', 'A');
    expect(info()).toMatchObject({ loaded: 'A', actionStatuses: {}, notes: ['answer A'] });
    expect(store.getState().teammateInfo).toMatchObject({ loaded: '', notes: [] });
  });

  it('goes on after a refused request and after one that cannot be built', () => {
    const { store, actions, answer, info } = makeStore();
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
    answer('c', 'C');
    expect(info().loaded).toBe('C');
  });

  it('drops the answer to what is no longer asked for', () => {
    const { store, actions, answer, info } = makeStore();
    store.dispatch(actions.load.trigger('old', { name: 'currentInfo', for: 'old' }));
    store.dispatch(actions.load.trigger('new', { name: 'currentInfo', for: 'new' }));
    answer('new', 'NEW');
    answer('old', 'OLD');
    expect(info()).toMatchObject({ loaded: 'NEW', notes: ['answer NEW'], actionStatuses: {} });
  });

  it('drops the answer of another request on the same topic, and ends its loading', () => {
    const one = makeDomain();
    const other = defineDomain('OTHER', { find: (id: string) => of(id.toUpperCase()) }, {});
    const { load } = one.actions;
    const { find } = other.actions;
    const store = createScreenStore({ currentInfo: { loaded: slice<Answer>('', load, find) } });
    store.dispatch(load.trigger('mine', { name: 'currentInfo', topic: 'missions', for: 'mine' }));
    store.dispatch(find.trigger('hers', { name: 'currentInfo', topic: 'missions', for: 'hers' }));
    one.answer('mine', 'MINE');
    expect(store.getState().currentInfo).toMatchObject({ loaded: 'HERS', actionStatuses: {} });
  });

  it('lets a request that reads answer for what was asked last, a further page included, and drops no other answer', () => {
    const domain = makeDomain();
    const { read, write } = domain.actions;
    const store = createScreenStore({
      currentInfo: { loaded: slice<string[] | null>(null, read), saved: slice<string[] | null>(null, write) },
    });
    const info = () => store.getState().currentInfo;
    const ask = (id: string, PageNumber = 1) => store.dispatch(read.triggerWithName('currentInfo', { id, PageNumber }));
    ask('old');
    ask('new');
    ask('new', 2);
    domain.answer('new1', ['n1']);
    domain.answer('old1', ['o']);
    expect(info().loaded).toEqual(['n1']);
    domain.answer('new2', ['n2']);
    expect(info()).toMatchObject({ loaded: ['n2'], actionStatuses: {} });
    for (const id of ['a', 'b']) store.dispatch(write.triggerWithName('currentInfo', { id, PageNumber: 1 }));
    domain.answer('b1', ['b']);
    domain.answer('a1', ['a']);
    expect(info().saved).toEqual(['a']);
  });

  it('keeps what asks again for a load that failed, until something else fills the same value', () => {
    const domain = makeDomain();
    const { read, other, write } = domain.actions;
    const store = createScreenStore({ currentInfo: { loaded: slice<string[] | null>(null, read, other, write) } });
    const info = () => store.getState().currentInfo;
    const types = [read.rootType, other.rootType, write.rootType];
    store.dispatch(read.triggerWithName('currentInfo', { id: 'a' }));
    domain.answer('a1', ['a']);
    store.dispatch(read.triggerWithName('currentInfo', { id: 'a' }));
    domain.refuse('a1');
    // What was there stays when the same could not be loaded again, and goes when it was something else.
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

  it('shows nothing of one person under the name of the next, if the request says so', () => {
    const { actions, answer } = makeDomain();
    const { read, other } = actions;
    const store = createScreenStore({ currentInfo: { loaded: slice<string[] | null>(null, read, other) } });
    const loaded = () => store.getState().currentInfo.loaded;
    const about = (uid: string) => ({ name: 'currentInfo', topic: 'badges', for: uid, startsAfresh: true as const });
    store.dispatch(read.trigger({ id: 'mine' }, about('me')));
    answer('mine1', ['mine']);
    store.dispatch(read.trigger({ id: 'mine' }, about('me')));
    expect(loaded()).toEqual(['mine']);
    store.dispatch(other.trigger({ id: 'hers' }, about('her')));
    expect(loaded()).toBeNull();
    answer('hers1', ['hers']);
    expect(loaded()).toEqual(['hers']);
  });

  it('runs no request twice', () => {
    const { epics } = makeDomain();
    expect(() => createScreenStore({}, [epics.load as never])).toThrow('twice');
  });

  it('empties a slice without any pipeline taking that for an answer', () => {
    const { store, actions, answer, info } = makeStore();
    store.dispatch(actions.load.triggerWithName('currentInfo', 'a'));
    answer('a', 'A');
    for (const record of clearingRecords([actions.load], 'currentInfo')) store.dispatch(record);
    expect(info()).toMatchObject({ loaded: null, notes: ['answer A'], actionStatuses: {} });
    store.dispatch(actions.load.triggerWithName('currentInfo', 'b'));
    answer('b', null);
    expect(info().notes).toEqual(['answer A', 'answer null']);
  });

  it('gives every pipeline each record before the records that follow from it', () => {
    const domain = makeDomain();
    const { choose, note } = domain.actions;
    const seen: string[] = [];
    const store = createScreenStore({ currentInfo: { chosen: slice<string | null>(null, choose) } }, [
      onSet(choose, (id) => (id === 'first' ? [choose.triggerWithName('currentInfo', 'second'), note.triggerWithName('currentInfo', 'n')] : null)),
      onSet(choose, (id, { state }) => void seen.push(`${id}/${(state as { currentInfo: { chosen: string } }).currentInfo.chosen}`)),
    ]);
    store.dispatch(choose.triggerWithName('currentInfo', 'first'));
    expect(seen).toEqual(['first/first', 'second/second']);
  });

  it('survives a step that throws', () => {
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

  it('hears the answer to what was sent before its page closed, and then nothing more', () => {
    const { store, actions, answer } = makeStore();
    const second = store.another();
    const notes = () => second.getState().currentInfo.notes;
    second.dispatch(actions.load.triggerWithName('currentInfo', 'bought'));
    second.end();
    answer('bought', 'YES');
    expect(notes()).toEqual(['answer YES']);
    second.dispatch(actions.load.triggerWithName('currentInfo', 'late'));
    answer('late', 'NO');
    expect(notes()).toEqual(['answer YES']);
  });

  it('is empty after the end of a session and takes no answer of that session any more', () => {
    const { store, actions, answer, info } = makeStore();
    store.dispatch(actions.choose.triggerWithName('currentInfo', 'somebody'));
    store.dispatch(actions.load.triggerWithName('currentInfo', 'a'));
    resetScreenStores();
    expect(info()).toMatchObject({ loaded: '', chosen: null, notes: [], actionStatuses: {} });
    answer('a', 'A');
    expect(info().loaded).toBe('');
    store.dispatch(actions.load.triggerWithName('currentInfo', 'b'));
    answer('b', 'B');
    expect(info().loaded).toBe('B');
  });
});
