/*
 * Checks the two functions that the sales page takes its numbers from, without rendering anything.
 * `part` and `level` build mission trees with just the fields that `salesHint` reads, while
 * `staircase` needs only a number.
 */
import { expect, it } from 'vitest';
import type { MissionNode, MissionPrize } from '#/data/records';
import { salesHint } from './salesHint';
import { staircase } from './stepHeights';

// Up to 110 percent, the steps begin at 0, and the last one takes the value beyond 100 as its
// label. At 135, they are shifted: the first is 135 - 5 - 10 × 10 = 30, and the last shows 135
// itself.
it.each([
  [0, 0, 0, '0 10 20 30 40 50 60 70 80 90 100'],
  [55.4, 5, 5, '0 10 20 30 40 55 60 70 80 90 100'],
  [100, 10, 10, '0 10 20 30 40 50 60 70 80 90 100'],
  [105, 10, 10, '0 10 20 30 40 50 60 70 80 90 105'],
  [135, 10, 10, '30 40 50 60 70 80 90 100 110 120 135'],
])('at %d percent marks step %d as current, and all up to %d as reached', (reached, current, lastReached, labels) => {
  const steps = staircase(reached);
  expect(steps.map(({ label }) => label).join(' ')).toBe(labels);
  expect(steps.findIndex(({ isCurrent }) => isCurrent)).toBe(current);
  expect(steps.findLastIndex(({ isReached }) => isReached)).toBe(lastReached);
});

/**
 * `sold` decides both the status and the total: without it, the part is not completed and its
 * total is undefined.
 */
const part = (Name: string, ThresholdValue: number, sold?: number, prize?: Partial<MissionPrize>): MissionNode => ({
  MissionNodeId: Name,
  Name,
  Stat: { Status: sold === undefined ? 'CON' : 'CMP' },
  Tasks: [{ MissionTaskId: Name, ThresholdValue, Stat: { TotalValue: sold } }],
  Prizes: prize ? [{ MissionPrizeId: 1, ...prize }] : [],
});
/**
 * With a target of 2000, one percent is 20 TL.
 */
const level = (...Partitions: MissionNode[]): MissionNode => ({
  MissionNodeId: 1,
  Tasks: [{ MissionTaskId: 1, ThresholdValue: 2000 }],
  Partitions,
});
/**
 * Sold more than its threshold, so the gap to 100 percent counts from 85: 2000 × (100 - 85) / 100
 * = 300.
 */
const bronze = part('Bronz', 80, 85);

// 'MLT' gives 0.05 × 2000 × 100 / 100 = 100, 'FIX' the value itself. Without an 'SCR' prize the
// value falls back to 0, and the hint names the partition instead.
it.each([
  [
    'a share of the sales',
    { PrizeType: 'SCR', PrizeMechanism: 'MLT', PrizeValue: 0.05 },
    '300 TL daha satış yaparsan 100 prim kazanırsın.',
  ],
  [
    'a fixed prize',
    { PrizeType: 'SCR', PrizeMechanism: 'FIX', PrizeValue: 500 },
    '300 TL daha satış yaparsan 500 prim kazanırsın.',
  ],
  ['a level without points', { PrizeType: 'RWD' }, '300 TL daha satış yaparsan Gümüş seviyesine ulaşırsın.'],
])('tells how much to sell for %s', (_what, prize, hint) => {
  // The third partition must not matter: the hint is about the one right after the last completed.
  const given = level(bronze, part('Gümüş', 100, undefined, prize), part('Altın', 120));
  expect(salesHint(given)).toBe(hint);
  // The same for a manager who views somebody else.
  expect(salesHint(given, true)).toBe(hint.replace('yaparsan', 'yaparsa').replace('sın.', '.'));
});

// In the third row, 100 percent is sold and 100 needed, so the gap is 0.
it.each([
  ['no partition is completed', level(part('Bronz', 80), part('Gümüş', 100))],
  ['all partitions are completed', level(bronze, part('Gümüş', 100, 110))],
  ['enough has been sold already', level(part('Bronz', 80, 100), part('Gümüş', 100))],
  ['a partition has no task', level(bronze, { MissionNodeId: 2 })],
  ['there is no level', undefined],
])('returns no hint when %s', (_why, given) => {
  expect(salesHint(given)).toBeNull();
});
