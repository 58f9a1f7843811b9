/*
 * Checks the order and titles of the cards, the number formats of a level's figures and the text
 * of a rank. All functions under test are pure, so small literal records suffice and nothing is
 * mocked.
 */
import { expect, it } from 'vitest';
import type { Mission } from '#/data/records';
import { levelCards, levelFigures, rankText } from './levelCards';

/**
 * Each level's name is also its node id, so the names within a test must differ for the cards to
 * have distinct keys.
 */
const mission = (MissionId: number, Ordinal: number, ...levels: string[]): Mission => ({
  MissionId,
  Name: `M${MissionId}`,
  Ordinal,
  Nodes: levels.map((Name) => ({ MissionNodeId: Name, Name })),
});
const titles = (...given: Parameters<typeof levelCards>) =>
  levelCards(...given).map(({ title, level }) => `${level.Name}: ${title}`);

/**
 * The order of the list is the reverse of the ordinals, which makes it visible whether sorting
 * took place.
 */
const listed = [mission(1, 2, 'C'), mission(2, 1, 'D', 'E')];

// Mission 9 isn't in the list, so its cards come first. The others keep their given order, C
// before D, because the list is only sorted without a `paramMission`.
it('titles the cards of `paramMission` with their levels, and others with their missions', () => {
  expect(titles({ paramMission: mission(9, 1, 'A', 'B'), paramMissions: listed })).toEqual([
    'A: A',
    'B: B',
    'C: M1',
    'D: M2',
    'E: M2',
  ]);
});

it('sorts missions by ordinal in either direction if there is no `paramMission`', () => {
  expect(titles({ paramMissions: listed })).toEqual(['D: M2', 'E: M2', 'C: M1']);
  expect(titles({ paramMissions: listed }, true)).toEqual(['C: M1', 'D: M2', 'E: M2']);
});

// The listed record replaces the `paramMission` with the same id. That is why the title is the
// mission's name `M1` and not the level's name `C`.
it('adds the levels of a mission only once if it is in both parameters', () => {
  expect(titles({ paramMission: mission(1, 2, 'C'), paramMissions: listed })).toEqual(['C: M1', 'D: M2', 'E: M2']);
});

// The second case shows that a count with a short decimal as its target gets separators after all.
// In the last one, only the target follows the English format, while the value reached keeps the
// point for thousands.
it.each([
  ['CNT', 1500, 1234, false, '1234 / 1500'],
  ['CNT', 12.5, 1234.5, false, '1.234,5 / 12,5'],
  ['UNT', 1500, 1234, false, '1.234 / 1.500'],
  ['UNT', 1500.5, 1234, true, '1.234 / 1,500.5'],
])(
  'formats a task of type %s with the target %d and the value %d (English: %s) as %s',
  (CalcInfoType, ThresholdValue, TotalValue, isEnglish, text) => {
    const task = {
      MissionTaskId: 1,
      CalcType: 'SUM',
      ThresholdValue,
      CalcInfo: { CalcInfoType },
      Stat: { TotalValue },
    };
    const { target, reached } = levelFigures({ MissionNodeId: 1, Tasks: [task] }, isEnglish);
    expect(`${reached} / ${target}`).toBe(text);
  },
);

// Covers a negative rank, a party that isn't listed and an empty party id. Each of them gives the
// same dash as a missing rank.
it.each([
  [4, 'u1', '4'],
  [-1, 'u1', '-'],
  [4, 'u2', '-'],
  [4, '', '-'],
])('when u1 has rank %d, returns for the party "%s" the rank %s', (Rank, partyUId, text) => {
  expect(rankText([{ Rank, Party: { PartyUId: 'u1' } }], partyUId)).toBe(text);
});
