/*
 * Checks which addresses the mission store requests, first for the leaderboards of a level and
 * then for the mission itself. Fetching is mocked, so the tests compare the recorded addresses and
 * need no server.
 */
import { afterEach, expect, it } from 'vitest';
import { mockFetch } from '#/data/core/mockFetch';
import { myMechanicAction } from '#/data/mechanic';
import type { Mission } from '#/data/records';
import { themeConst } from '#/ui-kit/theme/themeConst';
import { managerChoice } from '#/shell/manager/managerChoice';
import { missionDetailStore as store } from './missionDetailStore';
import { missionRequest } from './detailRequests';

// Manager choice, theme and store are shared by the whole module. Without this reset, one case
// would decide what the next one requests.
afterEach(() => {
  managerChoice.set({ isManagerMode: false });
  themeConst.AppTheme = '';
  store.reset();
});

const manager = { isManagerMode: true, team: { PartyUId: 't1' } };
const ofPersons: Partial<Mission> = { StatisticPartyUType: 'USR' };
const ofTeams: Partial<Mission> = { StatisticPartyUType: 'GRT', Stat: { PartyUId: 't7' } };

/**
 * Each row holds a title, the theme key, the manager's choice, extra mission fields and the
 * expected addresses in order.
 */
const rankings: [string, string, object, Partial<Mission>, string[]][] = [
  ['only the user’s own', 'Demo', manager, ofTeams, ['Users/Current/Missions/5/NodeLeaderboard?missionNodeId=8']],
  [
    'the user’s own and that of all teams if the tenant ranks both',
    'Orvik',
    {},
    ofPersons,
    [
      'Users/Current/Missions/5/NodeLeaderboard?missionNodeId=8',
      'Users/Current/Missions/5/OrganizationNodeLeaderboard?missionNodeId=8',
    ],
  ],
  [
    'the user’s own and that inside their team if teams compete',
    'Velmora',
    {},
    ofTeams,
    [
      'Users/Current/Missions/5/NodeLeaderboard?missionNodeId=8',
      'Missions/5/NodeLeaderboard?missionNodeId=8&partyUId=t7',
    ],
  ],
  [
    'that of all teams for a manager who views a team',
    'Dunmar',
    manager,
    { StatisticPartyUType: 'GRT' },
    ['Missions/5/NodeLeaderboard?missionNodeId=8'],
  ],
];

it.each(rankings)('requests these leaderboards for a level: %s', (_title, themeKey, choice, more, expected) => {
  themeConst.AppTheme = themeKey;
  managerChoice.set(choice);
  // Must come before the dispatch, or the requests would go out unrecorded.
  const sent = mockFetch();
  const mission = { MissionId: 5, Nodes: [{ MissionNodeId: 8 }], ...more };
  // Plays the answer of a finished request, so the list holds only what the store sends in
  // response. Level 8 is the mission's only one.
  store.dispatch(myMechanicAction.loadCurrentUserMissionDetail.successWithName('currentInfo', mission));
  expect(sent.map(({ url }) => url.split('/api/')[1])).toEqual(expected);
});

// The last row has both a team and a member and expects the member's address, so the member takes
// precedence.
it.each([
  ['the user', {}, 'Users/Current/Missions/5'],
  ['a team', manager, 'Teams/t1/Missions/5'],
  ['a member of a team', { ...manager, member: { PartyUId: 'u9' } }, 'Users/u9/Missions/5'],
])('requests a mission once for %s', (_title, choice, expected) => {
  managerChoice.set(choice);
  const sent = mockFetch();
  store.dispatch(missionRequest(5, { name: 'currentInfo' }));
  // Comparing the whole list also proves that there is exactly one request.
  expect(sent.map(({ url }) => url.split('/api/')[1])).toEqual([`${expected}?expand=Nodes`]);
});
