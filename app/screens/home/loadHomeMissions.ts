import {
  myCommonAction,
  myCommonEpic,
  myCommonReducer,
  myMechanicAction,
  myMechanicEpic,
  myMechanicReducer,
  myOrganizationReducer,
} from '../../../data';
import type { ActionRecord, Run, StateOf } from '../../../data/core';
import { onFailure, onSet, onSuccess, tenantIdClaim } from '../../../data/core';
import { findLevel } from '../../../ui-kit/missions/missionLevels';
import { themeConst } from '../../../ui-kit/theme/themeConst';
import { currentRoot } from '../../routes/currentRoot';

/** What the home's slice holds for the missions that the tenant puts there. */
export const homeMissionSlices = {
  activeUserUId: myOrganizationReducer.activeUserUId,
  paramMission: myMechanicReducer.paramMission,
  paramMissions: myMechanicReducer.paramMissions,
  paramLeaderboard: myMechanicReducer.missionLeaderboards,
  activeMissionId: myMechanicReducer.activeMissionId,
  activeMissionNodeId: myMechanicReducer.activeMissionNodeId,
  evaluations: myMechanicReducer.userEvaluations,
  params: myCommonReducer.params,
};

// These have other things on their home, or cards of their own for their missions.
const tenantsWithout = [370, 380, 390, 480, 550];

/** The name under which a tenant keeps the missions of its home; null where the home shows none in pages. */
export function homeMissionKey(root: string, themeKey: string, tenantId: number | null): string | null {
  if (root !== 'T' || themeKey === 'Lumbek' || tenantsWithout.includes(tenantId ?? 0)) return null;
  return tenantId === 470 ? 'HomeMissions' : 'HomeMission';
}

export const currentMissionKey = () => homeMissionKey(currentRoot, themeConst.AppTheme, tenantIdClaim());

export function loadHomeMissions(dispatch: (record: ActionRecord) => unknown, name: string): void {
  const key = currentMissionKey();
  if (!key) return;
  dispatch(myMechanicAction.loadMissionParam.triggerWithName(name, key));
  dispatch(myMechanicAction.loadCurrentUserEvaluations.triggerWithName(name));
  dispatch(myCommonAction.loadCurrentUserParams.triggerWithName(name, { ReferenceType: 'UIConfiguration' }));
}

type State = StateOf<{ currentInfo: typeof homeMissionSlices }>;

const showLevel = onSuccess(myMechanicAction.loadMissionParam, (mission, { meta, state }: Run<State>) => {
  const levels = mission?.Nodes ?? [];
  // After a reload the pages stand where they stood before.
  const level = findLevel(levels, state.currentInfo.activeMissionNodeId) ?? levels[0];
  return (
    level && [
      myMechanicAction.setActiveMissionId.trigger(mission!.MissionId, meta),
      myMechanicAction.setActiveMissionNodeId.trigger(level.MissionNodeId, meta),
    ]
  );
});

const showNoMission = onFailure(myMechanicAction.loadMissionParam, (_error, { meta }) =>
  myMechanicAction.setMissionParam.trigger(null, meta),
);

const loadRankingOfLevel = onSet(myMechanicAction.setActiveMissionNodeId, (nodeId, { meta, state }: Run<State>) => {
  const { activeMissionId: missionId } = state.currentInfo;
  if (!missionId || !nodeId) return undefined;
  // A ranking that comes after the person has turned to another level is dropped.
  const asked = { ...meta, for: nodeId };
  return myMechanicAction.loadCurrentUserMissionNodeLeaderboard.trigger({ missionId, nodeId }, asked);
});

export const homeMissionEpics = [
  myMechanicEpic.loadMissionParam,
  myMechanicEpic.loadCurrentUserEvaluations,
  myMechanicEpic.loadCurrentUserMissionNodeLeaderboard,
  myCommonEpic.loadCurrentUserParams,
  showLevel,
  showNoMission,
  loadRankingOfLevel,
];
