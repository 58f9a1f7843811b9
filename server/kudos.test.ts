/*
 * Checks the kudos ranking and the simulated activity of colleagues against a running back end.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Commessage, KudosCondition, KudosPerformance, PagedResult } from '#/data/records';
import { runBackEnd } from './testClient';

const { get, control, signIn } = runBackEnd();

let token: string;
// The simulation adds posts, so each test starts from a reset world. The sign-in follows the
// reset, so its token belongs to the new state.
beforeEach(async () => {
  await control('reset');
  token = await signIn();
});

test('ranks the kudos of the period around the requested time', async () => {
  // Keeps the 19 characters up to the seconds, without the fraction and the "Z".
  const now = new Date().toISOString().slice(0, 19);
  const best = await get<KudosPerformance[]>(`/api/Rewards/Kudos/Performance?beginTime=${now}&rewardUId=k1`, token);
  expect(best.length).toBeGreaterThanOrEqual(3);
  expect(best[0]).toMatchObject({ Rank: 1, RewardUId: 'k1' });
  expect(await get<KudosCondition[]>('/api/Users/Current/KudosConditions', token)).toEqual([
    { ThresholdValue: 3, SendableMaxCount: 3 },
  ]);
});

test('simulates posts and kudos of colleagues, with notifications', async () => {
  // The large page size lets the length of one page serve as the total count.
  const path = '/api/Users/Current/NewsFeeds?owner=false&pageSize=1000';
  const news = async () => (await get<PagedResult<Commessage>>(path, token)).Data.length;
  const before = await news();
  await control('everyday?times=60');
  // 60 simulated rounds have to add exactly 20 entries.
  expect(await news()).toBe(before + 20);
  const fresh = await get<Commessage[]>('/api/Users/Current/NewNotifications', token);
  expect(fresh.map(({ ReferenceKey }) => ReferenceKey)).toContain('kudos');
});
