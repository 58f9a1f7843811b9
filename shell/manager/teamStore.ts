import { createScreenStore, type StateOf } from '#/data/core';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { Party } from '#/data/records';

const { teams, teamMembers } = myOrganizationReducer;
const slices = { currentInfo: { teams, teamMembers } };
export type TeamState = StateOf<typeof slices>;

/** The teams and members that a manager can choose, shared by all screens. */
export const teamStore = createScreenStore(slices);

export function loadMembers(team: Party | null): void {
  if (team) {
    void teamStore.sendRequest(myOrganizationAction.loadTeamMembers, { ManagedPartyUId: team.PartyUId, Expand: 'TAX' });
  }
}
