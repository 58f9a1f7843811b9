import { type EpicApi, isSameId, onFailure, onSet, onSuccess } from '#/data/core';
import { MissionStatus, myMechanicAction } from '#/data/mechanic';
import type { Id } from '#/data/records';
import { detailRequests, missionRequest } from '#/features/missions/detail/detailRequests';
import { findLevel } from '#/features/missions/levels/missionLevels';
import { progressKey } from '#/features/missions/levels/progressKey';
import { paramPages } from '#/features/missions/param-missions/paramPages';
import { viewedIdsOf } from '#/shell/manager/viewedParty';
import { isNeeded } from './blocks';
import { type HomeState, setRankedProgress } from './homeSlices';

const a = myMechanicAction;

const missionLoads = [
  a.loadMissionParam,
  a.loadUserMissionParam,
  a.loadMissionsExpandParam,
  a.loadUserMissionsExpandParam,
  a.loadTeamMissionsExpandParam,
];

const rankingLoads = [a.loadCurrentUserMissionNodeLeaderboard, a.loadMissionNodeLeaderboard];

/** Only the mission's details contain the prizes of its levels. */
const detailRequest = (missionId: Id) => isNeeded('missionDetail') && missionRequest(missionId, {});

/**
 * Keeps the visible level after a reload. Its ranking can be long, so it is only loaded again if the user's progress has
 * changed, or by the store when it is stale.
 */
const chooseLevel = onSuccess(missionLoads, (_response, { state }: EpicApi<HomeState>) => {
  if (!isNeeded('ranking')) return null;
  const { paramMission, paramMissions, activeMissionId, activeMissionNodeId, rankedProgress } = state.currentInfo;
  const pages = paramPages({ paramMission, paramMissions }).filter((page) => page.kind === 'level');
  const page = pages.find(({ level }) => findLevel([level], activeMissionNodeId)) ?? pages[0];
  if (!page) return null;
  const { MissionId } = page.mission;
  const { MissionNodeId } = page.level;
  const progress = pages.map(({ level }) => progressKey(level)).join();
  const isSameLevel = isSameId(MissionId, activeMissionId) && isSameId(MissionNodeId, activeMissionNodeId);
  if (isSameLevel && progress === rankedProgress) return detailRequest(MissionId);
  return [
    setRankedProgress.trigger(progress),
    a.setActiveMissionId.trigger(MissionId),
    a.setActiveMissionNodeId.trigger(MissionNodeId),
  ];
});

const loadRanking = onSet(a.setActiveMissionNodeId, (nodeId, { state }: EpicApi<HomeState>) => {
  const { activeMissionId: missionId } = state.currentInfo;
  if (!missionId || !nodeId) return null;
  const shown = viewedIdsOf(state.currentInfo);
  const query = { missionId, nodeId };
  return shown.userUId || shown.teamUId
    ? a.loadMissionNodeLeaderboard.trigger(query)
    : a.loadCurrentUserMissionNodeLeaderboard.trigger(query);
});

/** The next return loads the ranking again. */
const forgetProgress = onFailure(rankingLoads, () => setRankedProgress.trigger(''));

const loadDetail = onSet(a.setActiveMissionNodeId, (nodeId, { state }: EpicApi<HomeState>) => {
  const { activeMissionId } = state.currentInfo;
  return activeMissionId && nodeId ? detailRequest(activeMissionId) : null;
});

/** Shows the prizes of the last completed partition that pays points. */
const choosePartition = onSuccess(detailRequests, (mission, { state }: EpicApi<HomeState>) => {
  const level = findLevel(mission?.Nodes, state.currentInfo.activeMissionNodeId);
  const partition = level?.Partitions?.findLast(
    ({ Stat, Prizes }) =>
      Stat?.Status === MissionStatus.Completed && Prizes?.some(({ PrizeType }) => PrizeType === 'SCR'),
  );
  return a.setActiveMissionPartitionId.trigger(partition?.MissionNodeId ?? '');
});

export const missionEpics = [chooseLevel, loadRanking, forgetProgress, loadDetail, choosePartition];
