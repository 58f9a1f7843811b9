import { expect, it } from 'vitest';
import { keyValueStore } from '#/platform/keyValueStore';
import { isNewBestOfMonth } from './isNewBestOfMonth';
import { systemConst } from './systemConst';

const bestOfMonth = (BeginTime: string, TotalRecordCount = 3) => ({
  Data: [{ MostValuableParties: [{ Rank: 1, BeginTime }] }],
  TotalRecordCount,
  PageNumber: 1,
});

it("announces each month's winners once, even if the number of groups stays the same", async () => {
  const results = [];
  for (const month of ['2026-11-01', '2026-11-01', '2026-12-01', '2026-12-01']) {
    results.push(await isNewBestOfMonth(bestOfMonth(month)));
  }
  expect(results).toEqual([true, false, true, false]);
  expect(await isNewBestOfMonth(null)).toBe(false);
  expect(await isNewBestOfMonth(bestOfMonth('2026-12-01'))).toBe(false);
});

it("doesn't repeat an announcement from before the app stored the month", async () => {
  await keyValueStore.remove(systemConst.MostValuableMonth);
  expect(await isNewBestOfMonth(bestOfMonth('2026-12-01'))).toBe(false);
  expect(await isNewBestOfMonth(bestOfMonth('2027-01-01'))).toBe(true);
});
