import { expect, it } from 'vitest';
import type { MissionNode } from '#/data/records';
import { currentLevelIndex, levelTexts } from './levelRules';

const at = (Percentage: number, ConditionThreshold?: number, TotalValue?: number): MissionNode => ({
  MissionNodeId: Percentage,
  Name: 'Gümüş',
  Stat: { Percentage },
  Tasks: [{ MissionTaskId: 1, ConditionThreshold, ThresholdValue: 3000, CalcType: 'CNT', Stat: { TotalValue } }],
});

it.each([
  ['the first that is not passed', [at(130), at(40), at(0)], 1],
  ['one that just reaches its target', [at(100), at(40)], 0],
  ['a passed one whose condition is missing', [at(130), at(120, 50, 20), at(110)], 1],
  ['the last of those that are all passed', [at(130), at(120, 50, 60), at(110)], 2],
])('the current level is %s', (_which, levels, index) => {
  expect(currentLevelIndex(levels)).toBe(index);
});

it('a level whose sales are still to be approved is named so', () => {
  expect(levelTexts(at(99.5, 10, 20))).toMatchObject({
    name: 'Onaysız Hesap',
    percentage: '%99.50',
    goal: '3000',
    value: '20',
  });
  expect(levelTexts(at(100, 10, 20)).name).toBe('Gümüş');
});

it('a level that nobody has begun has no goal yet', () => {
  expect(levelTexts({ MissionNodeId: 1, Name: 'Gümüş' })).toMatchObject({ goal: null, percentage: '%0', value: '0' });
});
