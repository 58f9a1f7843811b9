import { expect, it } from 'vitest';
import type { Mission } from '#/data/records';
import { levelCards, rankText, reachedText } from './levelCards';

const mission = (MissionId: number, Ordinal: number, ...levels: string[]): Mission => ({
  MissionId,
  Name: `M${MissionId}`,
  Ordinal,
  Nodes: levels.map((Name) => ({ MissionNodeId: Name, Name })),
});
const titles = (...given: Parameters<typeof levelCards>) => levelCards(...given).map(({ title, level }) => `${level.Name}: ${title}`);

const listed = [mission(1, 2, 'C'), mission(2, 1, 'D', 'E')];

it('levels of the mission in front are named for themselves, all others for their mission', () => {
  expect(titles({ paramMission: mission(9, 1, 'A', 'B'), paramMissions: listed })).toEqual([
    'A: A',
    'B: B',
    'C: M1',
    'D: M2',
    'E: M2',
  ]);
});

it('without a mission in front the others stand in their order, or the last first', () => {
  expect(titles({ paramMissions: listed })).toEqual(['D: M2', 'E: M2', 'C: M1']);
  expect(titles({ paramMissions: listed }, true)).toEqual(['C: M1', 'D: M2', 'E: M2']);
});

it('a mission that is named twice has each level once', () => {
  expect(titles({ paramMission: mission(1, 2, 'C'), paramMissions: listed })).toEqual(['C: M1', 'D: M2', 'E: M2']);
});

it.each([
  ['CNT', 150, 1234, '1234'],
  ['CNT', 12.5, 1234.5, '1.234,5'],
  ['UNT', 150, 1234, '1.234'],
])('a task that counts in %s up to %d shows %d as %s', (CalcInfoType, ThresholdValue, TotalValue, text) => {
  const task = { MissionTaskId: 1, ThresholdValue, CalcInfo: { CalcInfoType }, Stat: { TotalValue } };
  expect(reachedText({ MissionNodeId: 1, Tasks: [task] })).toBe(text);
});

it.each([
  [4, 'u1', '4'],
  [-1, 'u1', '-'],
  [4, 'u2', '-'],
  [4, '', '-'],
])('rank %d of u1 for %s reads %s', (Rank, partyUId, text) => {
  expect(rankText([{ Rank, Party: { PartyUId: 'u1' } }], partyUId)).toBe(text);
});
