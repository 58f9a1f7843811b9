import { expect, it } from 'vitest';
import { type Asking, createScreenStore, pageInFront } from '#/data/core';
import { recordRequests } from '#/data/core/recordRequests';
import { managerChoice } from '#/shell/manager/managerChoice';
import { openOwn } from './ownGoods';

it('what a manager holds opens only as long as they look at themselves', async () => {
  recordRequests(200, '{"PageNumber":1,"Data":[{"UserRewardId":1}]}');
  const store = createScreenStore({ currentInfo: {} });
  store.page = pageInFront();
  const opened: unknown[] = [];
  const press = () => openOwn(store.in('currentInfo') as Asking, { RewardUId: 'cinema' }, (own) => opened.push(own));
  const pressed = press();
  managerChoice.set({ member: { PartyUId: 'u7' } });
  await pressed;
  expect(opened).toEqual([]);
  managerChoice.set({ member: null });
  await press();
  expect(opened).toEqual([[{ UserRewardId: 1 }]]);
});
