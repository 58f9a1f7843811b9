import { afterEach, expect, it } from 'vitest';
import { mockFetch } from '#/data/core/mockFetch';
import { myMechanicAction } from '#/data/mechanic';
import type { Mission } from '#/data/records';
import { themeConst } from '#/ui-kit/theme/themeConst';
import { managerChoice } from '#/shell/manager/managerChoice';
import { missionDetailStore as store } from './missionDetailStore';
import { missionRequest } from './detailRequests';

afterEach(() => {
  managerChoice.set({ isManagerMode: false });
  themeConst.AppTheme = '';
  store.reset();
});

const manager = { isManagerMode: true, team: { PartyUId: 't1' } };
const ofPersons: Partial<Mission> = { StatisticPartyUType: 'USR' };
const ofTeams: Partial<Mission> = { StatisticPartyUType: 'GRT', Stat: { PartyUId: 't7' } };

const rankings: [string, string, object, Partial<Mission>, string[]][] = [
  ['my own', 'Demo', manager, ofTeams, ['Users/Current/Missions/5/NodeLeaderboard?missionNodeId=8']],
  [
    'mine and the teams’ where firms rank both',
    'Orvik',
    {},
    ofPersons,
    [
      'Users/Current/Missions/5/NodeLeaderboard?missionNodeId=8',
      'Users/Current/Missions/5/OrganizationNodeLeaderboard?missionNodeId=8',
    ],
  ],
  [
    'the one inside my team where teams compete',
    'Velmora',
    {},
    ofTeams,
    [
      'Users/Current/Missions/5/NodeLeaderboard?missionNodeId=8',
      'Missions/5/NodeLeaderboard?missionNodeId=8&partyUId=t7',
    ],
  ],
  [
    'everybody’s for the manager of a team',
    'Dunmar',
    manager,
    { StatisticPartyUType: 'GRT' },
    ['Missions/5/NodeLeaderboard?missionNodeId=8'],
  ],
];

it.each(rankings)('a level brings %s', (_title, themeKey, choice, more, expected) => {
  themeConst.AppTheme = themeKey;
  managerChoice.set(choice);
  const sent = mockFetch();
  const mission = { MissionId: 5, Nodes: [{ MissionNodeId: 8 }], ...more };
  store.dispatch(myMechanicAction.loadCurrentUserMissionDetail.successWithName('currentInfo', mission));
  expect(sent.map(({ url }) => url.split('/api/')[1])).toEqual(expected);
});

it.each([
  ['oneself', {}, 'Users/Current/Missions/5'],
  ['a team', manager, 'Teams/t1/Missions/5'],
  ['its member', { ...manager, member: { PartyUId: 'u9' } }, 'Users/u9/Missions/5'],
])('a mission is asked for once, for %s', (_title, choice, expected) => {
  managerChoice.set(choice);
  const sent = mockFetch();
  store.dispatch(missionRequest(5, { name: 'currentInfo' }));
  expect(sent.map(({ url }) => url.split('/api/')[1])).toEqual([`${expected}?expand=Nodes`]);
});
