import type { ActionMeta, ActionRecord } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Id } from '#/data/records';
import { managerChoice } from '#/shell/manager/managerChoice';

const {
  loadCurrentUserMissionDetail,
  loadCurrentManagerTeamMissionDetailWithUser,
  loadCurrentManagerUserMissionDetail,
} = myMechanicAction;

/** Whoever's mission it is, one of these brings it. */
export const detailRequests = [
  loadCurrentUserMissionDetail,
  loadCurrentManagerTeamMissionDetailWithUser,
  loadCurrentManagerUserMissionDetail,
] as const;

/** Asks for a mission as it stands for oneself, or for the member or the team that a manager has chosen. */
export function missionRequest(missionId: Id, meta: ActionMeta): ActionRecord {
  const { member, team } = managerChoice.get();
  const Expand = 'Nodes';
  if (member) {
    return loadCurrentManagerTeamMissionDetailWithUser.trigger({ id: member.PartyUId, Expand, missionId }, meta);
  }
  if (team) return loadCurrentManagerUserMissionDetail.trigger({ id: team.PartyUId, Expand, missionId }, meta);
  return loadCurrentUserMissionDetail.trigger({ id: missionId, Expand }, meta);
}
