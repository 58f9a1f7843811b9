import { describe, expect, it } from 'vitest';
import type { Mission, PagedResult } from '#/data/records';
import { countMissions, missionRows, shownMissions } from './missionList';

const missions = (...codes: string[]): Mission[] => codes.map((Status, i) => ({ MissionId: `${Status}${i}`, Status }));
const page = (PageNumber: number, ...codes: string[]): PagedResult<Mission> => ({ PageNumber, Data: missions(...codes) });
const ids = (rows: readonly Mission[]) => rows.map(({ MissionId }) => MissionId);

describe('the missions of the active group and status', () => {
  const userMissions = [
    { Key: '7_CAL', Value: page(1, 'CAL', 'APV') },
    { Key: '8_CAL', Value: page(3, 'CAL') },
    { Key: '7_APV', Value: page(2, 'APV', 'FLR') },
    { Key: '7_', Value: null },
  ];
  const shown = (activeMissionGroupId: number | string, activeMissionStatuses: string | null) =>
    shownMissions({ activeMissionGroupId, activeMissionStatuses, userMissions });

  it('come from all pages of the group, and the last page tells whether there are more', () => {
    const { missions: rows, pageInfo } = shown(7, 'CAL,ADM,CRT,APV');
    expect(ids(rows)).toEqual(['CAL0', 'APV1', 'APV0']);
    expect(pageInfo?.PageNumber).toBe(2);
  });

  it.each([
    ['of no group', 0, 'CON', []],
    ['of another status', '7', 'CON', []],
    ['of any status', '8', null, ['CAL0']],
  ])('%s', (_case, group, statuses, expected) => {
    expect(ids(shown(group, statuses).missions)).toEqual(expected);
  });

  it('that somebody follows are running ones', () => {
    const running = [{ Key: '7_CON', Value: page(1, 'CON') }];
    const slice = { activeMissionGroupId: 7, activeMissionStatuses: 'VIEW', userMissions: running };
    expect(ids(shownMissions(slice).missions)).toEqual(['CON0']);
  });
});

const groups = [
  { MissionGroupId: 7, ChildrenInfo: { StatusCount: { CON: 3, CAL: 1, CRT: 5, APV: 2, END: 4, FIN: 1, FLR: 2, CNL: 1 } } },
  { MissionGroupId: 8 },
];

it('missions are counted by status group', () => {
  expect(countMissions(groups, '7')).toEqual([3, 3, 4]);
  expect(countMissions(groups, 8)).toEqual([0, 0, 0]);
});

describe('the rows of the list', () => {
  const rows = (activeStatuses: string | null, isLoading = false, hideStatus = false) =>
    missionRows({
      missions: missions('CON'),
      missionGroups: groups,
      activeMissionGroupId: 7,
      isLoading,
      hideStatus,
      activeStatuses,
    }).map((row) => ('status' in row ? `${row.status} ${row.count}` : (row.mission?.MissionId ?? 'placeholder')));

  it.each([
    ['CON', ['CON 3', 'CON0', 'CAL ADM CRT APV 3', 'END CNL FIN 4']],
    ['CAL,ADM,CRT,APV', ['CON 3', 'CAL ADM CRT APV 3', 'CON0', 'END CNL FIN 4']],
    ['END,CNL,FIN', ['CON 3', 'CAL ADM CRT APV 3', 'END CNL FIN 4', 'CON0']],
    [null, ['CON 3', 'CAL ADM CRT APV 3', 'END CNL FIN 4', 'CON0']],
  ])('stand under the header of %s', (statuses, expected) => {
    expect(rows(statuses)).toEqual(expected);
  });

  it('are placeholders while missions load', () => {
    expect(rows('CON', true, true)).toEqual(Array(6).fill('placeholder'));
  });
});
