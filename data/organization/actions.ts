import type { Party, User } from '../records';
import { defineDomain, uncalled, value } from '../core/domain';
import type { ActionRecord } from '../core/actions';
import { departs } from '../core/calls';
import { myCommonAction } from '../common/actions';
import { myOrganizationApi as api } from './api';

/** The new picture also shows in what the sign-in answered. */
const showNewPicture = (): ActionRecord[] => [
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
    loadPartiesExistence: api.getPartiesExistence,
    loadCurrentUserTeams: api.getCurrentUserTeams,
    loadTeamMembers: api.getTeamMembers,
    loadSearchTeamMembers: uncalled<unknown, Party[]>(),
    loadCurrentUserTeamMates: api.getCurrentUserTeamMates,
    loadTeamMates: api.getTeamMates,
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
    changeCurrentUserImage: departs(api.changeCurrentUserImage, { after: showNewPicture }),
    changeUserFields: api.changeUserFields,
    saveUserInfo: api.saveUserInfo,
    changeUserAccountPassword: api.changeCurrentUserPassword,
    revokeCurrentUser: api.revokeUser,
    signoutUser: api.signoutUser,
    loadFriends: api.getFriends,
    loadUserFollowers: api.getUserFollowers,
    loadUserFriendInfo: api.getUserFriend,
    saveFriend: api.saveFriend,
    deleteFriend: api.deleteFriend,
  },
  {
    setActiveUser: value<User | null>(),
    setActiveUserUId: value<string | null>(),
    setActiveParty: value<Party | null>(),
    setActiveManagerMode: value<boolean>(),
    setCurrentUserTeams: value<Party[] | null>(),
    setActiveTeamUId: value<string | null>(),
    setTeamMembers: value<Party[] | null>(),
    setAcountPasswordModal: value<boolean>(),
  },
  {
    constants: {
      loadCutomTaxonomyMembers: 'LoadCustomTaxonomyMembers',
      setAcountPasswordModal: 'UserAccountPasswordModal',
    },
    types: { LoadPartiesExistence: 'MYORGANIZATION/LOADPARTIESEXITENCE' },
    pipelines: { saveUserGroup: 'saveUserGroupParty', loadCutomTaxonomyMembers: 'loadCustomTaxonomyMembers' },
  },
);

export const myOrganizationConst = domain.consts;
export const myOrganizationAction = domain.actions;
export const myOrganizationEpic = domain.epics;
