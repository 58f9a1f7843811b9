/*
 * Runs `missionPages` inside a real screen store and reads the ids of all the pages that it keeps.
 * The first tests dispatch the answers themselves, always with the meta of a request that was
 * triggered before. The last one replaces `fetch` instead, so that it can decide when and in which
 * order the answers arrive.
 */
import { setImmediate } from 'node:timers/promises';
import { expect, it, vi } from 'vitest';
import { createScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Mission, PagedResult } from '#/data/records';
import { missionPages } from './missionPages';

const { loadUserMissions, loadCurrentUserViewMissions } = myMechanicAction;
const meta = (whose: string) => ({ name: 'currentInfo', topic: 'missions', for: whose });
/**
 * Odd ids get another status than even ones, so a page can mix statuses.
 */
const page = (PageNumber: number, ...ids: number[]): PagedResult<Mission> => ({
  PageNumber,
  Data: ids.map((MissionId) => ({ MissionId, MissionGroupId: 7, Status: MissionId % 2 ? 'END' : 'FIN' })),
});

function openList() {
  const store = createScreenStore({ currentInfo: { pages: missionPages } });
  const ids = () => store.getState().currentInfo.pages?.flatMap(({ Value }) => Value?.Data.map((one) => one.MissionId));
  const ask = () => store.dispatch(loadCurrentUserViewMissions.trigger(undefined, meta('mine'))).meta;
  // Asking again replaces this meta, and later answers then belong to the new request.
  let asked = ask();
  const answer = (rows: PagedResult<Mission>) => store.dispatch(loadCurrentUserViewMissions.success(rows, asked));
  answer(page(1, 1, 2));
  return { store, ids, ask: () => void (asked = ask()), answer };
}

it('further pages follow in the order in which they were scrolled to, whatever the statuses in them', () => {
  const { ids, answer } = openList();
  answer(page(2, 4));
  answer(page(3, 3));
  expect(ids()).toEqual([1, 2, 4, 3]);
});

it('a list ends with an empty page, whatever the server says about the next one', () => {
  const { store, ids, answer } = openList();
  // `HasNext` is true in the answer, but has to be stored as false because the page is empty.
  answer({ ...page(2), HasNext: true });
  expect(ids()).toEqual([1, 2]);
  expect(store.getState().currentInfo.pages?.at(-1)?.Value).toMatchObject({ PageNumber: 2, HasNext: false });
});

it('rows stay while the first page is loaded again, and go where that is the only one left', () => {
  const { ids, ask, answer } = openList();
  answer(page(2, 4));
  ask();
  expect(ids()).toEqual([1, 2, 4]);
  // Page 1 still has a successor, so page 2 with id 4 stays.
  answer({ ...page(1, 2), HasNext: true });
  expect(ids()).toEqual([2, 4]);
  // Now page 1 is the last one: page 2 goes, and page 3 is not added after it.
  answer(page(1, 2));
  answer(page(3, 5));
  expect(ids()).toEqual([2]);
  answer(page(1));
  expect(ids()).toEqual([]);
});

it('nobody finds the missions of somebody else, also when their own cannot be loaded or come late', async () => {
  const answers: ((status: number, rows: object) => void)[] = [];
  const fetch = () =>
    new Promise((resolve) => answers.push((status, rows) => resolve(new Response(JSON.stringify(rows), { status }))));
  // Each request adds a function that answers it, so the indexes below follow the order of the
  // requests.
  vi.stubGlobal('fetch', fetch);
  const store = createScreenStore({ currentInfo: { pages: missionPages } });
  const hasRows = () => !!store.getState().currentInfo.pages?.length;
  const askForMine = () => store.dispatch(loadCurrentUserViewMissions.trigger(undefined, meta('mine')));
  askForMine();
  answers[0]?.(200, page(1, 1, 2));
  await vi.waitFor(() => expect(hasRows()).toBe(true));
  askForMine();
  store.dispatch(loadUserMissions.trigger({ userUId: 'u9' }, meta('u9')));
  // The request for `u9` fails first, and the older one for the user's own missions succeeds
  // afterwards. Neither may leave rows behind.
  answers[2]?.(500, {});
  answers[1]?.(200, page(1, 1, 2));
  // Nothing visible marks the end of the late answer, so the test gives pending promises two turns
  // of the event loop before it looks.
  await setImmediate();
  await setImmediate();
  expect(hasRows()).toBe(false);
});
