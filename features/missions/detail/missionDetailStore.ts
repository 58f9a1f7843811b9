import {
  type ActionMeta,
  createScreenStore,
  on,
  onSet,
  onSuccess,
  type EpicApi,
  reducer,
  type StateOf,
} from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationReducer } from '#/data/organization';
import type { Id, Mission } from '#/data/records';
import { findLevel, hasOwnPrizes, openingLevel, withSortedLevels } from '../levels/missionLevels';
import { ranksPersons } from '../missionRules';
import { tenant } from '#/ui-kit/theme/tenant';
import { managerChoice } from '#/shell/manager/managerChoice';
import { detailRequests } from './detailRequests';

const a = myMechanicAction;

const slices = {
  currentInfo: {
    user: myOrganizationReducer.user,
    activeUserUId: myOrganizationReducer.activeUserUId,
    activeMissionId: myMechanicReducer.activeMissionId,
    activeMissionNodeId: myMechanicReducer.activeMissionNodeId,
    activeMissionPartitionId: myMechanicReducer.activeMissionPartitionId,
    // Sort in the store, so the tasks tab and the level menu have the same order.
    missionDetail: reducer<Mission | null>(
      null,
      on((_mission, { payload }) => withSortedLevels(payload ?? null), ...detailRequests),
    ),
    leaderboard: myMechanicReducer.missionNodeLeaderboard,
  },
  teammateInfo: {
    organizationLeaderboard: myMechanicReducer.missionOrganizationLeaderboards,
  },
};
export type MissionDetailState = StateOf<typeof slices>;

const openMission = onSuccess(detailRequests, (_mission, { meta, state }: EpicApi<MissionDetailState>) => {
  const mission = state.currentInfo.missionDetail;
  const level = openingLevel(mission?.Nodes);
  return [
    !!mission && !!level && a.setActiveMissionId.trigger(mission.MissionId, meta),
    !!level && a.setActiveMissionNodeId.trigger(level.MissionNodeId, meta),
  ];
});

/** Returns the request for the team leaderboard, which some tenants show beside the personal one. */
function teamRanking(mission: Mission | null, missionId: Id, nodeId: Id) {
  const meta: ActionMeta = { name: 'teammateInfo' };
  if (mission && ranksPersons(mission)) {
    return a.loadCurrentUserMissionOrganizationNodeLeaderboard.trigger({ missionId, nodeId }, meta);
  }
  const partyUId = mission?.Stat?.PartyUId;
  return partyUId && a.loadMissionNodeLeaderboard.trigger({ partyUId, missionId, nodeId }, meta);
}

const showLevel = onSet(a.setActiveMissionNodeId, (nodeId, { meta, state }: EpicApi<MissionDetailState>) => {
  const { missionDetail, activeMissionId: missionId } = state.currentInfo;
  if (!nodeId || !missionId) return null;
  const level = findLevel(missionDetail?.Nodes, nodeId);
  const partition = hasOwnPrizes(level) ? undefined : level?.Partitions?.[0]?.MissionNodeId;

  const { ranksTeams } = tenant;
  const isForTeam = ranksTeams && !!managerChoice.get().team;
  const loadRanking = isForTeam ? a.loadMissionNodeLeaderboard : a.loadCurrentUserMissionNodeLeaderboard;
  return [
    a.setActiveMissionPartitionId.trigger(partition ?? '', meta),
    loadRanking.trigger({ missionId, nodeId }, meta),
    (ranksTeams && teamRanking(missionDetail, missionId, nodeId)) || null,
  ];
});

export const missionDetailStore = createScreenStore(slices, [openMission, showLevel]);
