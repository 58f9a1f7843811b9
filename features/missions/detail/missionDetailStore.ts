import {
  type ActionMeta,
  clearingRecords,
  createScreenStore,
  hasFailed,
  on,
  onFailure,
  onSet,
  onSuccess,
  type Run,
  slice,
  type StateOf,
} from '#/data/core';
import { myMechanicAction, myMechanicEpic, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationReducer } from '#/data/organization';
import type { Id, Mission } from '#/data/records';
import { findLevel, hasOwnPrizes, openingLevel, withSortedLevels } from '../levels/missionLevels';
import { ranksPersons } from '../missionRules';
import { isTeamRanking } from '../tenantRules';
import { themeConst } from '#/ui-kit/theme/themeConst';
import { systemConst } from '#/shell/systemConst';
import { detailEpics, detailRequests } from './detailRequests';

const a = myMechanicAction;
const rankings = [
  a.loadCurrentUserMissionNodeLeaderboard,
  a.loadMissionNodeLeaderboard,
  a.loadCurrentUserMissionOrganizationNodeLeaderboard,
];

const slices = {
  currentInfo: {
    user: myOrganizationReducer.user,
    activeUserUId: myOrganizationReducer.activeUserUId,
    activeMissionId: myMechanicReducer.activeMissionId,
    activeMissionNodeId: myMechanicReducer.activeMissionNodeId,
    activeMissionPartitionId: myMechanicReducer.activeMissionPartitionId,
    // Sorted where it is kept, so that levels and level picker agree.
    missionDetail: slice<Mission | null>(
      null,
      on((_mission, { payload }) => withSortedLevels(payload ?? null), ...detailRequests),
    ),
    hasMissionFailed: hasFailed(...detailRequests),
    leaderboard: myMechanicReducer.missionNodeLeaderboard,
    hasRankingFailed: hasFailed(...rankings),
  },
  teammateInfo: {
    organizationLeaderboard: myMechanicReducer.missionOrganizationLeaderboards,
    hasRankingFailed: hasFailed(...rankings),
  },
};
export type MissionDetailState = StateOf<typeof slices>;

const openMission = onSuccess(detailRequests, (_mission, { meta, state }: Run<MissionDetailState>) => {
  const mission = state.currentInfo.missionDetail;
  const level = openingLevel(mission?.Nodes);
  return [
    !!mission && !!level && a.setActiveMissionId.trigger(mission.MissionId, meta),
    !!level && a.setActiveMissionNodeId.trigger(level.MissionNodeId, meta),
  ];
});

/** The ranking of a whole team beside the personal one. */
function teamRanking(mission: Mission | null, missionId: Id, nodeId: Id) {
  const meta: ActionMeta = { name: 'teammateInfo', for: nodeId };
  if (mission && ranksPersons(mission)) {
    return a.loadCurrentUserMissionOrganizationNodeLeaderboard.trigger({ missionId, nodeId }, meta);
  }
  const partyUId = mission?.Stat?.PartyUId;
  return partyUId && a.loadMissionNodeLeaderboard.trigger({ partyUId, missionId, nodeId }, meta);
}

const showLevel = onSet(a.setActiveMissionNodeId, (nodeId, { meta, state }: Run<MissionDetailState>) => {
  const { missionDetail, activeMissionId: missionId } = state.currentInfo;
  if (!nodeId || !missionId) return null;
  const level = findLevel(missionDetail?.Nodes, nodeId);
  const partition = hasOwnPrizes(level) ? undefined : level?.Partitions?.[0]?.MissionNodeId;

  const hasTeams = isTeamRanking(themeConst.AppTheme);
  const isForTeam = hasTeams && systemConst.isManagerAccount && !!systemConst.teamUId;
  const loadRanking = isForTeam ? a.loadMissionNodeLeaderboard : a.loadCurrentUserMissionNodeLeaderboard;
  return [
    a.setActiveMissionPartitionId.trigger(partition ?? '', meta),
    loadRanking.trigger({ missionId, nodeId }, { ...meta, for: nodeId }),
    (hasTeams && teamRanking(missionDetail, missionId, nodeId)) || null,
  ];
});

/** Otherwise the ranking of the level before would stay under the name of this one. */
const emptyRanking = onFailure(rankings, (_error, { meta }) => clearingRecords(rankings, meta.name ?? ''));

export const missionDetailStore = createScreenStore(slices, [
  ...detailEpics,
  myMechanicEpic.loadMissionNodeLeaderboard,
  myMechanicEpic.loadCurrentUserMissionOrganizationNodeLeaderboard,
  openMission,
  showLevel,
  emptyRanking,
]);
