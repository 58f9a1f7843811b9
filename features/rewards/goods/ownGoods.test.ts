import { expect, it, vi } from 'vitest';
import { type SliceApi, createScreenStore, focusedScreen } from '#/data/core';
import { mockFetch } from '#/data/core/mockFetch';
import { managerChoice } from '#/shell/manager/managerChoice';
import { openOwnItems } from './ownGoods';

it('opens the goods pressed last, whichever response arrives first', async () => {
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
    openOwnItems(store.in('currentInfo') as SliceApi, { RewardUId }, (own) => opened.push(own));
  const pressed = [press('cinema'), press('coffee')];
  for (const answer of answers) {
    answer();
    await new Promise((resolve) => setTimeout(resolve, 0));
  }
  await Promise.all(pressed);
  expect(opened).toEqual([[{ UserRewardId: 'coffee' }]]);
});

it("does not open a manager's own goods while they view a member", async () => {
  mockFetch(200, '{"PageNumber":1,"Data":[{"UserRewardId":1}]}');
  const store = createScreenStore({ currentInfo: {} });
  store.screen = focusedScreen();
  const opened: unknown[] = [];
  const press = () =>
    openOwnItems(store.in('currentInfo') as SliceApi, { RewardUId: 'cinema' }, (own) => opened.push(own));
  const pressed = press();
  managerChoice.set({ member: { PartyUId: 'u7' } });
  await pressed;
  expect(opened).toEqual([]);
  managerChoice.set({ member: null });
  await press();
  expect(opened).toEqual([[{ UserRewardId: 1 }]]);
});

it.each([
  ['if its code fails to load', 500],
  ['if it no longer exists', 200],
])('reports that an item has been used, even %s', async (_case, status) => {
  mockFetch(status, '{"PageNumber":1,"Data":[]}');
  const store = createScreenStore({ currentInfo: {} });
  const showAlert = vi.fn();
  store.screen = Object.assign(focusedScreen(), { showAlert });
  const used = { text: { literal: 'Used' } };
  await openOwnItems(store.in('currentInfo') as SliceApi, { RewardUId: 'cinema' }, () => undefined, used);
  expect(showAlert.mock.calls).toEqual([[used]]);
});
