import { expect, it } from 'vitest';
import type { MissionNode } from '#/data/records';
import { currentLevelIndex, ringColor, ringProgress } from './goalRules';
import { amountsOf, prizeTexts, progressAmong } from './levelTexts';

const levels = (...statuses: (string | undefined)[]): MissionNode[] =>
  statuses.map((Status, MissionNodeId) => ({ MissionNodeId, Stat: Status ? { Status } : null }));

it.each([
  ['the first level in progress', levels('CMP', 'CON', 'CON'), 1],
  ['the last level when none is in progress', levels('CMP', 'CMP', undefined), 2],
])('opens a goal at %s', (_case, all, index) => {
  expect(currentLevelIndex(all)).toBe(index);
});

it('shows a ring only for levels with a percentage', () => {
  const level = { MissionNodeId: 1, Stat: { Percentage: 40 } };
  expect(['LTD', 'PRT', 'REC'].map((NodeUType) => ringProgress({ ...level, NodeUType }))).toEqual([40, 40, null]);
  expect(ringProgress({ MissionNodeId: 1, NodeUType: 'LTD' })).toBe(0);
});

it.each([
  [20, ['a', 'a']],
  [50, ['a', 'b']],
  [80, ['a', 'b', 'c']],
])('at %i percent colors a ring with %j', (progress, colors) => {
  const stops = ringColor(progress, { Progress: 'plain', ProgressStart: 'a', ProgressMiddle: 'b', ProgressEnd: 'c' });
  expect(typeof stops === 'string' ? stops : stops.map(({ color }) => color)).toEqual(colors);
});

const measured = (TotalValue?: number, ThresholdValue?: number, Percentage?: number): MissionNode => ({
  MissionNodeId: 1,
  Stat: { Percentage },
  Tasks: [{ MissionTaskId: 1, ThresholdValue, Stat: { TotalValue } }],
});

it('shows amounts with short decimals, and missing ones as 0.00', () => {
  expect(amountsOf(measured(12.5, 1200))).toBe('12,5/1.200');
  expect(amountsOf(measured(12.345))).toBe('12/0.00');
});

it.each([
  ['its own values', measured(15, 40, 37.5), 1, '15/40', 37.5],
  ['0 before any progress', measured(undefined, 120), 1, '0/120', 0],
  ['the number of reached levels if it has no values', { MissionNodeId: 1 }, 2, '3/4', 75],
  ['0/0 if only the first level is reached', { MissionNodeId: 1 }, 0, '0/0', 0],
])('shows for one of four levels %s', (_case, level, reachedIndex, amounts, percentage) => {
  expect(progressAmong(level, 4, reachedIndex)).toEqual({ amounts, percentage });
});

it('describes a prize with its number of points', () => {
  const ScoreType = { ScoreTypeId: 1, Name: 'Puan' };
  expect(prizeTexts({ MissionPrizeId: 1, PrizeValue: 150, ScoreType })).toEqual({
    title: 'Puan',
    description: '150 Puan hesabına eklenecektir.',
  });
  const share = { MissionPrizeId: 1, PrizeMechanism: 'MLT', PrizeValue: 0.07, ScoreType };
  expect(prizeTexts(share).description).toBe('%7 Puan hesabına eklenecektir.');
  expect(prizeTexts(undefined)).toEqual({ title: '', description: '' });
});
