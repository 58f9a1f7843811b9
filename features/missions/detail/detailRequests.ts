import type { ActionMeta, ActionRecord } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Id } from '#/data/records';
import { managerChoice } from '#/shell/manager/managerChoice';

const {
  loadCurrentUserMissionDetail,
  loadCurrentManagerTeamMissionDetailWithUser,
  loadCurrentManagerUserMissionDetail,
} = myMechanicAction;

/** The requests that load a mission: for the user, for a member or for a team. */
export const detailRequests = [
  loadCurrentUserMissionDetail,
  loadCurrentManagerTeamMissionDetailWithUser,
  loadCurrentManagerUserMissionDetail,
] as const;

/** Returns the request for a mission with the progress of the user, or of the party that a manager views. */
export function missionRequest(missionId: Id, meta: ActionMeta): ActionRecord {
  const { member, team } = managerChoice.get();
  const Expand = 'Nodes';
  if (member) {
    return loadCurrentManagerTeamMissionDetailWithUser.trigger({ id: member.PartyUId, Expand, missionId }, meta);
  }
  if (team) return loadCurrentManagerUserMissionDetail.trigger({ id: team.PartyUId, Expand, missionId }, meta);
  return loadCurrentUserMissionDetail.trigger({ id: missionId, Expand }, meta);
}
