/*
 * Signs in as several users and checks what each may see of other people's data. The table
 * compares the status of whole requests, while the other tests look for protected fields within
 * responses that succeed.
 */
import { expect, test } from 'vitest';
import type { PagedResult, User, UserReward } from '#/data/records';
import { runBackEnd } from './testClient';

const { get, send, signIn } = runBackEnd();

// Kemal manages the team of Ayşe (u1), but not those of u7 and u9.
test.each([
  ['ayse', '/api/Users/u1/RemainingBalance', 200],
  ['ayse', '/api/Users/u7/RemainingBalance', 403],
  ['ayse', '/api/Teammates/u7/RemainingBalance', 200],
  ['ayse', '/api/Users/u7/OrderTransactions/BRELLIUM', 403],
  ['ayse', '/api/Users/u7/Badges/Last', 200],
  ['ayse', '/api/Teams/t1/Members', 403],
  ['ayse', '/api/Apps/Current/Users', 403],
  ['ayse', '/api/Missions/1/NodeLeaderboard', 403],
  ['kemal', '/api/Users/u1/OrderTransactions/BRELLIUM', 200],
  ['kemal', '/api/Users/u9/OrderTransactions/BRELLIUM', 403],
  ['kemal', '/api/Teams/t1/Missions', 200],
  ['kemal', '/api/Teams/t3/Missions', 403],
  ['selin', '/api/Users/u9/OrderTransactions/BRELLIUM', 200],
])('answers the request of %s for %s with %i', async (userName, path, status) => {
  // The token decides who is asking, so the same path can have two results: the transactions of u9
  // are refused to kemal, but not to selin.
  expect((await send('GET', path, { token: await signIn(userName) })).status).toBe(status);
});

test('shows voucher codes only to their owner', async () => {
  const codesFor = async (userName: string) => {
    const { Data } = await get<PagedResult<UserReward>>('/api/Users/u1/Goods/Last', await signIn(userName));
    return Data.flatMap((reward) => reward.PurchaseSummaries ?? []);
  };
  // Proves that u1 has codes at all. Without this, the empty list for can would mean nothing.
  expect(await codesFor('ayse')).not.toEqual([]);
  expect(await codesFor('can')).toEqual([]);
});

test('shows phone numbers only to managers and their team', async () => {
  const numberFor = async (userName: string) => (await get<User>('/api/Users/u1', await signIn(userName))).Gsm;
  expect(await numberFor('kemal')).toMatch(/^\d{10}$/);
  // Passes only if the field is missing or undefined. A null would fail.
  expect(await numberFor('can')).toBeUndefined();
});
