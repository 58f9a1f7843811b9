import { expect, it } from 'vitest';
import type { Mission, MissionNode } from '#/data/records';
import { levelToPass } from './levelToPass';
import {
  amount,
  gradeOf,
  inOrder,
  missionOfMonth,
  monthsBeside,
  predictedLevel,
  presentLevel,
  targetAmount,
} from './monthRules';

const part = (Name: string, Priority: number, Percentage?: number, Status = 'CON'): MissionNode => ({
  MissionNodeId: Name,
  Name,
  Priority,
  Stat: { Percentage, Status },
  Tasks: [{ MissionTaskId: Name, ThresholdValue: Priority * 50 }],
});
const node = (...Partitions: MissionNode[]): MissionNode => ({ MissionNodeId: 'n', Name: 'Node', Partitions });

it.each([
  [89.99, 'BS'],
  [90, 'BA'],
  [100, 'B1'],
  [110, 'B2'],
  [129.99, 'ÜB'],
  [130, 'OB'],
  [0, 'BS'],
  [undefined, ''],
])('grades %s percent at the end of a month as "%s"', (percentage, grade) => {
  expect(gradeOf(node(part('a', 1, percentage, 'CMP'), part('b', 2, 500)))).toBe(grade);
});

it('grades a ratio with the name of the highest completed level', () => {
  const rated = { ...node(part('silver', 2, 100, 'CMP'), part('bronze', 1, 100, 'CMP')), NodeUType: 'RAT' };
  expect(gradeOf(rated)).toBe('silver');
});

it('finds the current level and the predicted one', () => {
  const levels = node(part('c', 3), part('a', 1, 100, 'CMP'), part('b', 2));
  const far = (PredictionPercentage: number) => predictedLevel({ ...levels, Stat: { PredictionPercentage } });
  expect([presentLevel(levels), far(60), far(120), far(500)]).toEqual(['b', 'b', 'c', 'c']);
});

it('predicts a level from numbers that come as texts', () => {
  const level = (Name: string, ThresholdValue: string) => ({ Name, Tasks: [{ ThresholdValue }] });
  const Partitions = [level('a', '50'), level('b', '100'), level('c', '150')];
  const levels = { Partitions, Stat: { PredictionPercentage: '60' } };
  expect(predictedLevel(levels as unknown as MissionNode)).toBe('b');
});

it('shows negative results, but no negative targets', () => {
  expect([amount(-12.345), targetAmount(-12.345)]).toEqual(['-12.35', '0.00']);
});

it('sorts open tasks first, then by weight', () => {
  const task = (Name: string, Percentage: number, PercentageWeight: number) => ({
    MissionTaskId: Name,
    Name,
    Stat: { Percentage, PercentageWeight },
  });
  const names = inOrder([task('done', 100, 9), task('light', 40, 1), task('heavy', 99.5, 3)]).map(({ Name }) => Name);
  expect(names).toEqual(['heavy', 'light', 'done']);
});

it('stays at a level until it is passed and its conditions are met', () => {
  const level = (MissionNodeId: string, Priority: number, Percentage: number, TotalValue = 9) => ({
    MissionNodeId,
    Priority,
    Stat: { Percentage },
    Tasks: [{ MissionTaskId: 1, ConditionThreshold: 5, Stat: { TotalValue } }],
  });
  const current = (...Nodes: MissionNode[]) => levelToPass({ MissionId: 1, Nodes })?.MissionNodeId;
  expect([
    current(level('b', 2, 50), level('a', 1, 100)),
    current(level('b', 2, 50), level('a', 1, 101)),
    current(level('b', 2, 50), level('a', 1, 101, 4)),
    current(level('b', 2, 120), level('a', 1, 101)),
    current(),
  ]).toEqual(['a', 'b', 'a', 'b', undefined]);
});

it('leaves out missions for the same month as the shown one', () => {
  const mission = (MissionId: string, BeginTime: string) => ({ MissionId, BeginTime });
  const shown = mission('april', '2024-04-01');
  const ids = monthsBeside([mission('may', '2024-05-01'), shown, mission('twin', '2024-04-01')], shown);
  expect(ids.map(({ MissionId }) => MissionId)).toEqual(['may', 'april']);
});

it('finds the mission for the same month, or none', () => {
  const month = (MissionId: number, BeginTime?: string) => ({ MissionId, BeginTime }) as Mission;
  const ranked = [month(1, '2026-11-30T21:00:00'), month(2, '2026-10-31T21:00:00'), month(3)];
  expect(missionOfMonth(ranked, month(8, '2026-11-01T00:00:00'))?.MissionId).toBe(2);
  expect(missionOfMonth(ranked, month(9, '2026-09-01T00:00:00'))).toBeUndefined();
  expect(missionOfMonth(ranked, month(9))).toBeUndefined();
  expect(missionOfMonth(ranked, null)).toBeUndefined();
});
