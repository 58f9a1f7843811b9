/*
 * Links the organization calls to actions under the `MYORGANIZATION` prefix and exports the
 * resulting constants, actions and epics. A change of the user's picture is followed by two
 * further loads, one for the user with the organization unit and one for the login information, so
 * that neither keeps the old picture.
 */
import type { Party, User } from '../records';
import { defineDomain, setter } from '../core/domain';
import type { ActionRecord } from '../core/actions';
import { withOptions } from '../core/calls';
import { myCommonAction } from '../common';
import { api } from './api';

/** Both responses contain the picture. */
const refetchUser = (): ActionRecord[] => [
  domain.actions.loadCurrentUser.trigger({ Expand: 'OrganizationUnit' }),
  myCommonAction.loadAuthInfo.trigger(null),
];

/**
 * `refetchUser` above refers to this constant, which works because it runs only after a response,
 * when `domain` has long been set.
 */
const domain = defineDomain(
  'MYORGANIZATION',
  {
    loadCurrentUser: api.getCurrentUser,
    loadCurrentUserFields: api.getCurrentUserFields,
    loadUser: api.getUser,
    loadTeammateUser: api.getTeammateUser,
    loadCurrentUserRoles: api.getCurrentUserRoles,
    loadCurrentUserTeams: api.getCurrentUserTeams,
    loadTeamMembers: api.getTeamMembers,
    loadTeamMates: api.getTeamMates,
    changeCurrentUserImage: withOptions(api.changeCurrentUserImage, { thenDispatch: refetchUser }),
    changeUserFields: api.changeUserFields,
    signoutUser: api.signoutUser,
  },
  {
    setActiveUser: setter<User | null>(),
    setActiveUserUId: setter<string | null>(),

    // No screen sends the rest yet, but some of the screens' values listen to it.
    setCurrentUserTeams: setter<Party[] | null>(),
    setTeamMembers: setter<Party[] | null>(),
  },
);

export const { consts, actions, epics } = domain;
