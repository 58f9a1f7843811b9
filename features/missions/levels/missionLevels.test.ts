import { describe, expect, it } from 'vitest';
import type { MissionNode, MissionStat } from '#/data/records';
import { activePrizes, firstOpenLevel, hasOwnPrizes, openingLevel, withSortedLevels } from './missionLevels';

const now = Date.parse('2026-03-10T12:00:00Z');
const later = '2026-04-01T00:00:00Z';
const earlier = '2026-03-01T00:00:00Z';

const level = (id: string, stat?: MissionStat, more?: Partial<MissionNode>): MissionNode => ({
  MissionNodeId: id,
  NodeUType: 'LTD',
  Stat: stat,
  ...more,
});
const running = { Status: 'CON', StatEndTime: later };
const prerequisite = { NodeUType: 'PER' };

describe('openingLevel', () => {
  const cases: [string, MissionNode[], string | undefined][] = [
    ['returns the only level, even a prerequisite', [level('a', running, prerequisite)], 'a'],
    ['skips prerequisites', [level('a', running, prerequisite), level('b', running)], 'b'],
    [
      'returns the first level that has an end time and hasn’t ended',
      [
        level('a', { ...running, Status: 'FIN' }),
        level('b', { Status: 'CON' }),
        level('c', { ...running, StatEndTime: earlier }),
        level('d', running),
      ],
      'd',
    ],
    [
      'returns the first level after the prerequisites when none is running',
      [level('a', undefined, prerequisite), level('b'), level('c')],
      'b',
    ],
    [
      'returns the first level if all are prerequisites',
      [level('a', running, prerequisite), level('b', running, prerequisite)],
      'a',
    ],
    ['returns undefined without levels', [], undefined],
  ];
  it.each(cases)('%s', (_title, levels, id) => {
    expect(openingLevel(levels, now)?.MissionNodeId).toBe(id);
  });

  it('differs from `firstOpenLevel`, which may return a prerequisite', () => {
    expect(firstOpenLevel([level('a', running, prerequisite), level('b', running)], now)?.MissionNodeId).toBe('a');
  });
});

it('sorts a copy of the levels instead of the stored response', () => {
  const mission = {
    MissionId: 1,
    Nodes: [level('b', undefined, { Priority: 2 }), level('a', undefined, { Priority: 1 })],
  };
  expect(withSortedLevels(mission).Nodes.map((one) => one.MissionNodeId)).toEqual(['a', 'b']);
  expect(mission.Nodes[0]?.MissionNodeId).toBe('b');
});

describe('prizes', () => {
  const prize = (MissionPrizeId: string) => ({ MissionPrizeId });
  const part = level('12', undefined, { Prizes: [prize('part')] });
  const missionDetail = {
    MissionId: 1,
    Nodes: [level('7', undefined, { Prizes: [prize('own')], Partitions: [part] })],
  };
  const shown = (activeMissionPartitionId: string | number) =>
    activePrizes({ missionDetail, activeMissionNodeId: 7, activeMissionPartitionId }).map((one) => one.MissionPrizeId);

  it('come from the chosen partition, or else from the level', () => {
    expect(shown(12)).toEqual(['part']);
    expect(shown('')).toEqual(['own']);
    expect(shown('gone')).toEqual([]);
  });

  it('come from the partitions if the level has none', () => {
    expect(
      [undefined, null, [], [prize('a')]].map((Prizes) => hasOwnPrizes(level('a', undefined, { Prizes }))),
    ).toEqual([false, false, false, true]);
  });
});
