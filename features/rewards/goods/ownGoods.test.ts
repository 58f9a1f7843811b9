import { expect, it, vi } from 'vitest';
import { type SliceApi, createScreenStore, focusedScreen } from '#/data/core';
import { mockFetch } from '#/data/core/mockFetch';
import { managerChoice } from '#/shell/manager/managerChoice';
import { openOwn } from './ownGoods';

it('of two kinds that somebody has pressed the second opens, whichever is there first', async () => {
  const answers: (() => void)[] = [];
  vi.stubGlobal('fetch', async (url: string) => {
    await new Promise<void>((resolve) => answers.unshift(resolve));
    const page = { PageNumber: 1, Data: [{ UserRewardId: url.split('/').at(-1) }] };
    return { status: 200, headers: new Headers(), text: async () => JSON.stringify(page) };
  });
  const store = createScreenStore({ currentInfo: {} });
  store.screen = focusedScreen();
  const opened: unknown[] = [];
  const press = (RewardUId: string) =>
    openOwn(store.in('currentInfo') as SliceApi, { RewardUId }, (own) => opened.push(own));
  const pressed = [press('cinema'), press('coffee')];
  for (const answer of answers) {
    answer();
    await new Promise((resolve) => setTimeout(resolve, 0));
  }
  await Promise.all(pressed);
  expect(opened).toEqual([[{ UserRewardId: 'coffee' }]]);
});

it('what a manager holds opens only as long as they look at themselves', async () => {
  mockFetch(200, '{"PageNumber":1,"Data":[{"UserRewardId":1}]}');
  const store = createScreenStore({ currentInfo: {} });
  store.screen = focusedScreen();
  const opened: unknown[] = [];
  const press = () => openOwn(store.in('currentInfo') as SliceApi, { RewardUId: 'cinema' }, (own) => opened.push(own));
  const pressed = press();
  managerChoice.set({ member: { PartyUId: 'u7' } });
  await pressed;
  expect(opened).toEqual([]);
  managerChoice.set({ member: null });
  await press();
  expect(opened).toEqual([[{ UserRewardId: 1 }]]);
});

it.each([
  ['whose code could not be loaded', 500],
  ['that has gone meanwhile', 200],
])('whoever has used something %s hears that it is used, and not that it failed', async (_case, status) => {
  mockFetch(status, '{"PageNumber":1,"Data":[]}');
  const store = createScreenStore({ currentInfo: {} });
  const showAlert = vi.fn();
  store.screen = Object.assign(focusedScreen(), { showAlert });
  const used = { text: { own: 'Used' } };
  await openOwn(store.in('currentInfo') as SliceApi, { RewardUId: 'cinema' }, () => undefined, used);
  expect(showAlert.mock.calls).toEqual([[used]]);
});
