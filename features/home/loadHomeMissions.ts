import { myCommonReducer } from '#/data/common';
import type { ActionRecord, Run, StateOf } from '#/data/core';
import { clearingRecords, onSet, onSuccess } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import { findLevel } from '#/features/missions/levels/missionLevels';
import { tenant } from '#/ui-kit/theme/tenant';
import { currentRoot } from '#/shell/routes/currentRoot';
import { managerSlices } from '#/shell/manager/managerSlices';

/** What the home's slice holds for the missions that the tenant puts there. */
export const homeMissionSlices = {
  ...managerSlices,
  paramMission: myMechanicReducer.paramMission,
  paramLeaderboard: myMechanicReducer.missionLeaderboards,
  activeMissionId: myMechanicReducer.activeMissionId,
  activeMissionNodeId: myMechanicReducer.activeMissionNodeId,
  evaluations: myMechanicReducer.userEvaluations,
  params: myCommonReducer.params,
};
export type HomeState = StateOf<{ currentInfo: typeof homeMissionSlices }>;

/** The name under which a tenant keeps the missions of its home; null where the home shows none in pages. */
export const currentMissionKey = () => (currentRoot === 'T' ? tenant.homeMissions : null);

const name = 'currentInfo';
const {
  loadMissionParam,
  loadUserMissionParam,
  loadCurrentUserEvaluations,
  loadUserEvaluations,
  loadCurrentUserMissionNodeLeaderboard,
  loadMissionNodeLeaderboard,
  setActiveMissionId,
  setActiveMissionNodeId,
  setMissionParam,
} = myMechanicAction;

const withoutEvaluations = () => clearingRecords([loadUserEvaluations], name);

/** Asks for the missions and figures of oneself or of a chosen member. A team has none of its own here. */
function missionsRequests({ activeUserUId, activeTeamUId }: HomeState['currentInfo']): ActionRecord[] {
  const key = currentMissionKey();
  if (!key) return [];
  const about = (topic: string) => ({ name, topic, for: activeUserUId || activeTeamUId || 'own' });
  if (activeUserUId) {
    return [
      loadUserMissionParam.trigger({ userUId: activeUserUId, referenceKey: key }, about('mission')),
      loadUserEvaluations.trigger(activeUserUId, about('evaluations')),
    ];
  }
  if (activeTeamUId) return [setMissionParam.triggerWithName(name, null), ...withoutEvaluations()];
  return [
    loadMissionParam.trigger(key, about('mission')),
    loadCurrentUserEvaluations.trigger(undefined, about('evaluations')),
  ];
}

const loadMissions = onSet(myOrganizationAction.setActiveTeamUId, (_teamUId, { state }: Run<HomeState>) =>
  missionsRequests(state.currentInfo),
);

const missionLoads = [loadMissionParam, loadUserMissionParam];

const showLevel = onSuccess(missionLoads, (mission, { state }: Run<HomeState>) => {
  const levels = mission?.Nodes ?? [];
  // After a reload the pages stand where they stood before.
  const level = findLevel(levels, state.currentInfo.activeMissionNodeId) ?? levels[0];
  if (!mission || !level) return null;
  return [
    setActiveMissionId.triggerWithName(name, mission.MissionId),
    setActiveMissionNodeId.triggerWithName(name, level.MissionNodeId),
  ];
});

const loadRanking = onSet(setActiveMissionNodeId, (nodeId, { state }: Run<HomeState>) => {
  const { activeMissionId: missionId, activeUserUId } = state.currentInfo;
  if (!missionId || !nodeId) return null;
  const asked = { name, topic: 'ranking', for: `${activeUserUId ?? ''} ${nodeId}` };
  const query = { missionId, nodeId };
  return activeUserUId
    ? loadMissionNodeLeaderboard.trigger(query, asked)
    : loadCurrentUserMissionNodeLeaderboard.trigger(query, asked);
});

export const homeMissionSteps = [loadMissions, showLevel, loadRanking];
