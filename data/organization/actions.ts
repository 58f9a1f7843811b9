import type { Party, User } from '../records';
import { defineDomain, actionOnly, setter } from '../core/domain';
import type { ActionRecord } from '../core/actions';
import { withOptions } from '../core/calls';
import { myCommonAction } from '../common/actions';
import { myOrganizationApi as api } from './api';

/** Both responses contain the picture. */
const refetchUser = (): ActionRecord[] => [
  domain.actions.loadCurrentUser.trigger({ Expand: 'OrganizationUnit' }),
  myCommonAction.loadAuthInfo.trigger(null),
];

const domain = defineDomain(
  'MYORGANIZATION',
  {
    loadCurrentUser: api.getCurrentUser,
    loadCurrentUserFields: api.getCurrentUserFields,
    loadUser: api.getUser,
    loadTeammateUser: api.getTeammateUser,
    loadCurrentUserRoles: api.getCurrentUserRoles,
    loadParty: api.getParty,
    loadCurrentUserTeams: api.getCurrentUserTeams,
    loadTeamMembers: api.getTeamMembers,
    loadTeamMates: api.getTeamMates,
    changeCurrentUserImage: withOptions(api.changeCurrentUserImage, { thenDispatch: refetchUser }),
    changeUserFields: api.changeUserFields,
    signoutUser: api.signoutUser,

    // No screen uses the rest of this list yet.
    loadPartiesExistence: api.getPartiesExistence,
    loadSearchTeamMembers: actionOnly<unknown, Party[]>(),
    loadCurrentUserTeamMates: api.getCurrentUserTeamMates,
    loadUserGroups: api.getUserGroups,
    saveUserGroup: api.saveUserGroupParty,
    loadTaxonomies: api.getTaxonomies,
    loadCurrentUserTaxonomies: api.getUserTaxonomies,
    saveCurrentUserTaxonomy: api.saveTaxonomy,
    saveCurrentUserTaxonomyParty: api.saveTaxonomyParty,
    loadCustomTaxonomyDetail: api.getCustomTaxonomyDetail,
    loadCustomTaxonomyParties: api.getCustomTaxonomyParties,
    joinCustomTaxonomy: api.joinCustomTaxonomy,
    leaveCustomTaxonomy: api.leaveCustomTaxonomy,
    loadCustomTaxonomyFields: api.getCustomTaxonomyFields,
    saveCustomTaxonomyFields: api.saveTaxonomyFieldValues,
    loadCutomTaxonomyMembers: api.getCustomTaxonomyMembers,
    saveUserInfo: api.saveUserInfo,
    changeUserAccountPassword: api.changeCurrentUserPassword,
    revokeCurrentUser: api.revokeUser,
    loadFriends: api.getFriends,
    loadUserFollowers: api.getUserFollowers,
    loadUserFriendInfo: api.getUserFriend,
    saveFriend: api.saveFriend,
    deleteFriend: api.deleteFriend,
  },
  {
    setActiveUser: setter<User | null>(),
    setActiveUserUId: setter<string | null>(),

    // No screen uses the rest of this list yet.
    setActiveParty: setter<Party | null>(),
    setActiveManagerMode: setter<boolean>(),
    setCurrentUserTeams: setter<Party[] | null>(),
    setActiveTeamUId: setter<string | null>(),
    setTeamMembers: setter<Party[] | null>(),
    setAcountPasswordModal: setter<boolean>(),
  },
  // These constants, types and epics have names that don't follow from those above. Keep them, typos included.
  {
    constants: {
      loadCutomTaxonomyMembers: 'LoadCustomTaxonomyMembers',
      setAcountPasswordModal: 'UserAccountPasswordModal',
    },
    types: { LoadPartiesExistence: 'MYORGANIZATION/LOADPARTIESEXITENCE' },
    epicNames: { saveUserGroup: 'saveUserGroupParty', loadCutomTaxonomyMembers: 'loadCustomTaxonomyMembers' },
  },
);

export const myOrganizationConst = domain.consts;
export const myOrganizationAction = domain.actions;
export const myOrganizationEpic = domain.epics;
