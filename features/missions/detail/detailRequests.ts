import type { ActionMeta, ActionRecord } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Id } from '#/data/records';
import { systemConst } from '#/shell/systemConst';

const { loadCurrentUserMissionDetail, loadCurrentManagerTeamMissionDetailWithUser, loadCurrentManagerUserMissionDetail } =
  myMechanicAction;

/** Whoever's mission it is, one of these brings it. */
export const detailRequests = [
  loadCurrentUserMissionDetail,
  loadCurrentManagerTeamMissionDetailWithUser,
  loadCurrentManagerUserMissionDetail,
] as const;

/** For what is busy until the mission is there. */
export const detailTypes = detailRequests.map(({ rootType }) => rootType);

/** Asks for a mission as it stands for oneself, or for the member or the team that a manager has chosen. */
export function missionRequest(missionId: Id, meta: ActionMeta): ActionRecord {
  const { isManagerAccount, managerModeActive, teamUId, teamUserUId } = systemConst;
  const Expand = 'Nodes';
  if (isManagerAccount && managerModeActive) {
    if (teamUserUId) return loadCurrentManagerTeamMissionDetailWithUser.trigger({ id: teamUserUId, Expand, missionId }, meta);
    if (teamUId) return loadCurrentManagerUserMissionDetail.trigger({ id: teamUId, Expand, missionId }, meta);
  }
  return loadCurrentUserMissionDetail.trigger({ id: missionId, Expand }, meta);
}
