import { describe, expect, it } from 'vitest';
import type { MissionNode, MissionStat } from '#/data/records';
import { activePrizes, currentLevel, hasOwnPrizes, openingLevel, withSortedLevels } from './missionLevels';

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

describe('the level that a mission opens at', () => {
  const cases: [string, MissionNode[], string | undefined][] = [
    ['is the only one, whatever it is', [level('a', running, prerequisite)], 'a'],
    ['is no prerequisite', [level('a', running, prerequisite), level('b', running)], 'b'],
    [
      'is the first that is neither over nor without an end',
      [
        level('a', { ...running, Status: 'FIN' }),
        level('b', { Status: 'CON' }),
        level('c', { ...running, StatEndTime: earlier }),
        level('d', running),
      ],
      'd',
    ],
    ['is the first when all are over', [level('a', undefined, prerequisite), level('b'), level('c')], 'b'],
    [
      'is the first when there are prerequisites only',
      [level('a', running, prerequisite), level('b', running, prerequisite)],
      'a',
    ],
    ['is none without levels', [], undefined],
  ];
  it.each(cases)('%s', (_title, levels, id) => {
    expect(openingLevel(levels, now)?.MissionNodeId).toBe(id);
  });

  it('may be a prerequisite in the list of levels', () => {
    expect(currentLevel([level('a', running, prerequisite), level('b', running)], now)?.MissionNodeId).toBe('a');
  });
});

it('levels are sorted in a copy, so that the stored answer stays as it was', () => {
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

  it('are those of the chosen partition, else of the level', () => {
    expect(shown(12)).toEqual(['part']);
    expect(shown('')).toEqual(['own']);
    expect(shown('gone')).toEqual([]);
  });

  it('are those of its partitions where a level has none, however the server says so', () => {
    expect(
      [undefined, null, [], [prize('a')]].map((Prizes) => hasOwnPrizes(level('a', undefined, { Prizes }))),
    ).toEqual([false, false, false, true]);
  });
});
