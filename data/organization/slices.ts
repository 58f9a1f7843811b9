/*
 * Defines the organization state as one object of slices, each with a start value and the actions
 * that feed it. Paged lists go through `handle_successPaged`, the current user goes through
 * `keepDetails`, and the fields of the user are cut out of a whole user record. Several slices
 * listen to more than one action, such as a load and a setter, which then share one state.
 */
import type { PagedResult, Party, User, UserFieldValue, UserRole } from '../records';
import type { ActionRecord } from '../core/actions';
import { handle_successPaged, on, onKeyed, slice } from '../core/slices';
import { myOrganizationAction as a } from './actions';

/**
 * Several queries load the same user with different `Expand` values. Keeps the details that a response lacks, so that
 * group, title and fields don't disappear.
 */
function keepDetails(state: User | null, { payload }: ActionRecord<User | null>): User | null {
  // The merge needs a user on both sides with the same `PartyUId`. Otherwise the payload stands
  // alone, and a missing one becomes null, never undefined.
  if (!payload || !state || payload.PartyUId !== state.PartyUId) return payload ?? null;
  // Just these three details survive a response without them; any other property that the response
  // lacks is gone. `??` falls back on null and undefined but not on an empty list: held fields [A]
  // and a response with [] give [].
  return {
    ...payload,
    Group: payload.Group ?? state.Group,
    Taxonomies: payload.Taxonomies ?? state.Taxonomies,
    FieldValues: payload.FieldValues ?? state.FieldValues,
  };
}

/**
 * `userFields` receives a whole `User` but stores only its fields: a user without `FieldValues`
 * gives [], a null payload gives null. The state is therefore separate from `user.FieldValues`,
 * and loading one doesn't update the other.
 */
export const myOrganizationReducer = {
  user: slice<User | null>(null, onKeyed(keepDetails, a.loadCurrentUser)),
  userFields: slice<UserFieldValue[] | null>(
    null,
    on(
      (_state, { payload }: ActionRecord<User | null>) => (payload ? (payload.FieldValues ?? []) : null),
      a.loadCurrentUserFields,
    ),
  ),
  teams: slice<Party[] | null>(null, a.loadCurrentUserTeams, a.setCurrentUserTeams),
  activeUser: slice<User | null>(null, a.setActiveUser, a.loadUser, a.loadTeammateUser),
  activeUserUId: slice<string | null>('', a.setActiveUserUId),
  teamMembers: slice<Party[] | null>(null, a.loadTeamMembers, a.setTeamMembers),
  teamMatesUser: slice<PagedResult<User> | null>(null, on(handle_successPaged, a.loadTeamMates)),

  // No screen uses the rest of this list yet.
  passwordModalStatus: slice<boolean>(false, a.setAcountPasswordModal),
  userRoles: slice<UserRole[] | null>(null, a.loadCurrentUserRoles),
  activeManagerMode: slice<boolean>(false, a.setActiveManagerMode),
  activeTeamUId: slice<string | null>(null, a.setActiveTeamUId),
  partiesExistence: slice<unknown>(null, a.loadPartiesExistence),
  teamMates: slice<unknown>(null, a.loadCurrentUserTeamMates),
  activeParty: slice<Party | null>(null, a.setActiveParty),
  allTaxonomies: slice<PagedResult<Party> | null>(null, on(handle_successPaged, a.loadTaxonomies)),
  taxonomies: slice<PagedResult<Party> | null>(null, on(handle_successPaged, a.loadCurrentUserTaxonomies)),
  taxonomy: slice<unknown>(null, a.loadCustomTaxonomyDetail),
  taxonomyParties: slice<PagedResult<Party> | null>(null, on(handle_successPaged, a.loadCustomTaxonomyParties)),
  taxonomyFields: slice<unknown>(null, a.loadCustomTaxonomyFields),
  userGroups: slice<PagedResult<Party> | null>(null, on(handle_successPaged, a.loadUserGroups)),
  userFriendInfo: slice<unknown>(null, a.loadUserFriendInfo),
  customTaxonomyMembers: slice<PagedResult<Party> | null>(null, on(handle_successPaged, a.loadCutomTaxonomyMembers)),
  party: slice<Party | null>(null, a.loadParty),
  searchParties: slice<Party[] | null>(null, a.loadSearchTeamMembers),
  friends: slice<PagedResult<User> | null>(null, on(handle_successPaged, a.loadFriends)),
  followers: slice<PagedResult<User> | null>(null, on(handle_successPaged, a.loadUserFollowers)),
};
