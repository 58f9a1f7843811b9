import dayjs from 'dayjs';
import { expect, it } from 'vitest';
import type { UserReward } from '#/data/records';
import { actionFor } from './itemRules';

const now = dayjs();
const voucher = { UserRewardId: 1, RewardUId: 'v', Name: 'Voucher', CurrentStatus: 'ERN', IsManual: true };

it.each([
  ['without a last day', {}, 'use'],
  ['on its last day', { PrizeUseEndTime: now.startOf('day').format() }, 'use'],
  ['after its last day', { PrizeUseEndTime: now.subtract(1, 'day').format() }, null],
  ['that is used and has a code', { CurrentStatus: 'DST', PurchaseSummaries: [{ Value: 'A1' }] }, 'code'],
  ['that the server uses by itself', { IsManual: false }, null],
] as const)('returns the action for a voucher %s', (_what, details, action) => {
  expect(actionFor({ ...voucher, ...details } as UserReward)).toBe(action);
});
