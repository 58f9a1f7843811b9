/*
 * Checks which level counts as the current one and which texts its card shows, with levels reduced
 * to the fields that these rules read.
 */
import { expect, it } from 'vitest';
import type { MissionNode } from '#/data/records';
import { currentLevelIndex, levelTexts } from './levelRules';

const at = (Percentage: number, ConditionThreshold?: number, TotalValue?: number): MissionNode => ({
  MissionNodeId: Percentage,
  Name: 'Gümüş',
  Stat: { Percentage },
  Tasks: [{ MissionTaskId: 1, ConditionThreshold, ThresholdValue: 3000, CalcType: 'CNT', Stat: { TotalValue } }],
});

// Exactly 100 percent still counts as open. In the third case the level at 120 percent is open
// because its value of 20 is below the condition of 50. In the fourth, 60 meets it.
it.each([
  ['the first level that is not passed', [at(130), at(40), at(0)], 1],
  ['a level that just reaches its target', [at(100), at(40)], 0],
  ['a passed level that misses its condition', [at(130), at(120, 50, 20), at(110)], 1],
  ['the last level if all are passed', [at(130), at(120, 50, 60), at(110)], 2],
])('finds %s', (_which, levels, index) => {
  expect(currentLevelIndex(levels)).toBe(index);
});

// The percentage has two decimals because the task has no `CalcInfo`. Its `CalcType` of `CNT`
// plays no part in the format.
it('marks a level below 100 percent whose task has a condition as not approved', () => {
  expect(levelTexts(at(99.5, 10, 20))).toMatchObject({
    name: 'Onaysız Hesap',
    percentage: '%99.50',
    goal: '3000',
    value: '20',
  });
  expect(levelTexts(at(100, 10, 20)).name).toBe('Gümüş');
});

// Neither statistics nor tasks are given, so every figure comes from a fallback.
it('shows no goal for a level that has not started', () => {
  expect(levelTexts({ MissionNodeId: 1, Name: 'Gümüş' })).toMatchObject({ goal: null, percentage: '%0', value: '0' });
});
