/*
 * Builds the reducers of the organization state, each from a start value and the actions that feed
 * it. A loaded current user reaches `user` through `keepDetails`, which merges it with the one
 * already held, while `userFields` takes just the field values from a query of its own.
 */
import type { PagedResult, Party, User, UserFieldValue } from '../records';
import type { ActionRecord } from '../core/actions';
import { handle_successPaged, on, onKeyed, reducer } from '../core/reducers';
import { actions as a } from './actions';

/**
 * Several queries load the same user with different `Expand` values. Keeps the details that a response lacks, so that
 * group, title and fields don't disappear.
 */
function keepDetails(state: User | null, { payload }: ActionRecord<User | null>): User | null {
  // Merges only two versions of the same user. Null clears the state, and another `PartyUId`
  // replaces it whole, so that no group of the previous user is left behind.
  if (!payload || !state || payload.PartyUId !== state.PartyUId) return payload ?? null;
  return {
    ...payload,
    Group: payload.Group ?? state.Group,
    Taxonomies: payload.Taxonomies ?? state.Taxonomies,
    FieldValues: payload.FieldValues ?? state.FieldValues,
  };
}

/**
 * In `userFields`, null stands for no user and an empty list for a user without `FieldValues`.
 */
export const slices = {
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
};
