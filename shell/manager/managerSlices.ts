import type { StateOf } from '#/data/core';
import { myOrganizationReducer } from '#/data/organization';
import { systemReducer } from '../systemActions';

/** What the slice "currentInfo" of such a screen holds for its manager. */
export const managerSlices = {
  isManagerMode: myOrganizationReducer.activeManagerMode,
  teams: myOrganizationReducer.teams,
  teamMembers: myOrganizationReducer.teamMembers,
  activeTeamUId: myOrganizationReducer.activeTeamUId,
  activeUserUId: myOrganizationReducer.activeUserUId,
  /** The page asks whom to show. */
  showTeamMembers: systemReducer.showTeamMembers,
};

export type ManagerState = StateOf<{ currentInfo: typeof managerSlices }>;
