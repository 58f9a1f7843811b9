/*
 * Holds the state of a competition and chains the steps that open it: a loaded mission selects its
 * first level, and a selected level loads its leaderboard. Each step passes on the `meta` it
 * received, so the follow-up actions go to the same slice.
 */
import { createScreenStore, onSet, onSuccess, type EpicApi, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationReducer } from '#/data/organization';
import { detailRequests } from './detailRequests';

const slices = {
  currentInfo: {
    user: myOrganizationReducer.user,
    activeUserUId: myOrganizationReducer.activeUserUId,
    activeMissionId: myMechanicReducer.activeMissionId,
    activeMissionNodeId: myMechanicReducer.activeMissionNodeId,
    activeMissionPartitionId: myMechanicReducer.activeMissionPartitionId,
    missionDetail: myMechanicReducer.userMissionDetail,
    leaderboard: myMechanicReducer.missionLeaderboards,
  },
};
export type CompetitionState = StateOf<typeof slices>;

const {
  setActiveMissionId,
  setActiveMissionNodeId,
  setActiveMissionPartitionId,
  loadCurrentUserMissionNodeLeaderboard,
} = myMechanicAction;

/** A competition opens at its first level, even if that is closed or a prerequisite. */
const openMission = onSuccess(detailRequests, (mission, { meta }) => {
  const first = mission?.Nodes?.[0];
  // A mission without levels selects nothing, so no leaderboard is requested. Otherwise the
  // mission's id must be set before the level's, because `showLevel` reads it from the state.
  if (!first) return null;
  return [
    setActiveMissionId.trigger(mission.MissionId, meta),
    setActiveMissionNodeId.trigger(first.MissionNodeId, meta),
  ];
});

const showLevel = onSet(setActiveMissionNodeId, (nodeId, { meta, state }: EpicApi<CompetitionState>) => {
  const missionId = state.currentInfo.activeMissionId;
  // The request needs both ids, so a cleared level or one set before its mission loads nothing.
  if (!nodeId || !missionId) return null;
  return [
    setActiveMissionPartitionId.trigger('', meta),
    loadCurrentUserMissionNodeLeaderboard.trigger({ missionId, nodeId }, meta),
  ];
});

export const competitionStore = createScreenStore(slices, [openMission, showLevel]);
