import type { PagedResult, Party, User, UserFieldValue, UserRole } from '../records';
import type { ActionRecord } from '../core/actions';
import { handle_successPaged, on, onKeyed, reducer } from '../core/reducers';
import { myOrganizationAction as a } from './actions';

/**
 * Several queries load the same user with different `Expand` values. Keeps the details that a response lacks, so that
 * group, title and fields don't disappear.
 */
function keepDetails(state: User | null, { payload }: ActionRecord<User | null>): User | null {
  if (!payload || !state || payload.PartyUId !== state.PartyUId) return payload ?? null;
  return {
    ...payload,
    Group: payload.Group ?? state.Group,
    Taxonomies: payload.Taxonomies ?? state.Taxonomies,
    FieldValues: payload.FieldValues ?? state.FieldValues,
  };
}

export const myOrganizationReducer = {
  user: reducer<User | null>(null, onKeyed(keepDetails, a.loadCurrentUser)),
  userFields: reducer<UserFieldValue[] | null>(
    null,
    on(
      (_state, { payload }: ActionRecord<User | null>) => (payload ? (payload.FieldValues ?? []) : null),
      a.loadCurrentUserFields,
    ),
  ),
  teams: reducer<Party[] | null>(null, a.loadCurrentUserTeams, a.setCurrentUserTeams),
  activeUser: reducer<User | null>(null, a.setActiveUser, a.loadUser, a.loadTeammateUser),
  activeUserUId: reducer<string | null>('', a.setActiveUserUId),
  teamMembers: reducer<Party[] | null>(null, a.loadTeamMembers, a.setTeamMembers),
  teamMatesUser: reducer<PagedResult<User> | null>(null, on(handle_successPaged, a.loadTeamMates)),

  // No screen uses the rest of this list yet.
  passwordModalStatus: reducer<boolean>(false, a.setAcountPasswordModal),
  userRoles: reducer<UserRole[] | null>(null, a.loadCurrentUserRoles),
  activeManagerMode: reducer<boolean>(false, a.setActiveManagerMode),
  activeTeamUId: reducer<string | null>(null, a.setActiveTeamUId),
  partiesExistence: reducer<unknown>(null, a.loadPartiesExistence),
  teamMates: reducer<unknown>(null, a.loadCurrentUserTeamMates),
  activeParty: reducer<Party | null>(null, a.setActiveParty),
  allTaxonomies: reducer<PagedResult<Party> | null>(null, on(handle_successPaged, a.loadTaxonomies)),
  taxonomies: reducer<PagedResult<Party> | null>(null, on(handle_successPaged, a.loadCurrentUserTaxonomies)),
  taxonomy: reducer<unknown>(null, a.loadCustomTaxonomyDetail),
  taxonomyParties: reducer<PagedResult<Party> | null>(null, on(handle_successPaged, a.loadCustomTaxonomyParties)),
  taxonomyFields: reducer<unknown>(null, a.loadCustomTaxonomyFields),
  userGroups: reducer<PagedResult<Party> | null>(null, on(handle_successPaged, a.loadUserGroups)),
  userFriendInfo: reducer<unknown>(null, a.loadUserFriendInfo),
  customTaxonomyMembers: reducer<PagedResult<Party> | null>(null, on(handle_successPaged, a.loadCutomTaxonomyMembers)),
  party: reducer<Party | null>(null, a.loadParty),
  searchParties: reducer<Party[] | null>(null, a.loadSearchTeamMembers),
  friends: reducer<PagedResult<User> | null>(null, on(handle_successPaged, a.loadFriends)),
  followers: reducer<PagedResult<User> | null>(null, on(handle_successPaged, a.loadUserFollowers)),
};
