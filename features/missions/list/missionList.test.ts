/*
 * Checks how missions are filtered by status, counted by group and mixed with headers. The
 * missions are generated from status codes, so the expected ids show both the status and the
 * original position.
 */
import { describe, expect, it } from 'vitest';
import type { Mission, PagedResult } from '#/data/records';
import { countMissions, missionRows, shownMissions } from './missionList';

/**
 * The position is part of the id: `CAL1` is the second mission of its list.
 */
const missions = (...codes: string[]): Mission[] => codes.map((Status, i) => ({ MissionId: `${Status}${i}`, Status }));
const page = (PageNumber: number, ...codes: string[]): PagedResult<Mission> => ({
  PageNumber,
  Data: missions(...codes),
});
const ids = (rows: readonly Mission[]) => rows.map(({ MissionId }) => MissionId);

it.each([
  ['missions with an active status', 'CAL,ADM,CRT,APV', ['CAL1', 'APV2']],
  ['every mission if no status is active', null, ['CON0', 'CAL1', 'APV2', 'FLR3']],
  ['followed missions, which are in progress', 'VIEW', ['CON0']],
])('lists %s', (_case, activeMissionStatuses, expected) => {
  const userMissions = page(1, 'CON', 'CAL', 'APV', 'FLR');
  expect(ids(shownMissions({ activeMissionStatuses, userMissions }).missions)).toEqual(expected);
});

const groups = [
  {
    MissionGroupId: 7,
    ChildrenInfo: { StatusCount: { CON: 3, CAL: 1, CRT: 5, APV: 2, END: 4, FIN: 1, FLR: 2, CNL: 1 } },
  },
  { MissionGroupId: 8 },
  // Some servers send numbers as texts.
  { MissionGroupId: 9, ChildrenInfo: { StatusCount: { CAL: '1', ADM: '2' } as unknown as Record<string, number> } },
];

it('counts missions by status group', () => {
  // The text "7" finds the group with the number 7. Waiting missions are CAL 1 + APV 2 = 3,
  // without CRT, and completed ones are FIN 1 + FLR 2 + CNL 1 = 4, without END.
  expect(countMissions(groups, '7')).toEqual([3, 3, 4]);
  expect(countMissions(groups, 8)).toEqual([0, 0, 0]);
  // The texts "1" and "2" have to add up to 3 and not to "12".
  expect(countMissions(groups, 9)).toEqual([0, 3, 0]);
});

describe('the rows of the list', () => {
  // Writes headers as codes with their count, and missions as ids, so that a whole list can be
  // compared at once.
  const rows = (activeStatuses: string | null, isLoading = false, hideStatus = false) =>
    missionRows({
      missions: missions('CON'),
      missionGroups: groups,
      activeMissionGroupId: 7,
      isLoading,
      hideStatus,
      activeStatuses,
    }).map((row) => ('status' in row ? `${row.status} ${row.count}` : (row.mission?.MissionId ?? 'placeholder')));

  // The mission stays directly below the open header, whatever its own status is. With no open
  // group it comes last.
  it.each([
    ['CON', ['CON 3', 'CON0', 'CAL ADM CRT APV 3', 'END CNL FIN 4']],
    ['CAL,ADM,CRT,APV', ['CON 3', 'CAL ADM CRT APV 3', 'CON0', 'END CNL FIN 4']],
    ['END,CNL,FIN', ['CON 3', 'CAL ADM CRT APV 3', 'END CNL FIN 4', 'CON0']],
    [null, ['CON 3', 'CAL ADM CRT APV 3', 'END CNL FIN 4', 'CON0']],
  ])('are below the header of %s', (statuses, expected) => {
    expect(rows(statuses)).toEqual(expected);
  });

  it('are placeholders while missions load', () => {
    // The given mission is ignored while loading, and `hideStatus` removes the headers.
    expect(rows('CON', true, true)).toEqual(Array(6).fill('placeholder'));
  });
});
