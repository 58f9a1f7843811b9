import dayjs from 'dayjs';
import { afterEach, expect, it, vi } from 'vitest';
import type { UserReward } from '#/data/records';
import { actionFor } from './itemRules';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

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

it.each(['America/New_York', 'Europe/Istanbul', 'Asia/Tokyo'])(
  "in %s, a voucher expires at the tenant's midnight",
  (zone) => {
    vi.stubEnv('TZ', zone);
    const actionAt = (time: string) => {
      vi.useFakeTimers({ now: new Date(time) });
      return actionFor({ ...voucher, PrizeUseEndTime: '2026-12-05T00:00:00+03:00' } as UserReward);
    };
    expect(actionAt('2026-12-05T23:59:00+03:00')).toBe('use');
    expect(actionAt('2026-12-06T00:01:00+03:00')).toBeNull();
  },
);
