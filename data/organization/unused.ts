// No screen uses these yet, but other programs may.
import { asQuery, del, emptyBody, get, getPage, patch, post, wholePayload } from '../core/calls';
import { actionOnly, defineDomain, setter } from '../core/domain';
import { handle_successPaged, on, reducer } from '../core/reducers';
import type { Id, PagedResult, Party, Result, User, UserFieldValue, UserRole } from '../records';
import type { ExpandQuery, PageQuery } from './api';
import { actions as used } from './actions';

/**
 * Leaves out the other properties of `PageQuery`, such as `PageSize`, because the query strings
 * for friends and followers have no place for them.
 */
type FriendsQuery = Pick<PageQuery, 'PageNumber' | 'Query'>;

// `core/calls.ts` explains the notation of query strings.
const friends = getPage<FriendsQuery | void, User>('/api/Friends', 'pageNumber=PageNumber query=Query');

/**
 * `getFriends` wraps `friends` to choose between two requests. Without a payload it passes
 * undefined, and the URL stays `/api/Friends`. With a payload it makes sure that there is a page:
 * {} becomes `?pageNumber=1`, and because of `||` a `PageNumber` of 0 becomes 1 too.
 * `saveTaxonomyFieldValues` splits its payload: `PartyUId` goes into the path, and the body is the
 * bare list of fields, not an object around it. `getCustomTaxonomyMembers` takes `expand` in lower
 * case, unlike the calls with `ExpandQuery`. `saveFriend` and `deleteFriend` share a path and
 * differ only in the HTTP method.
 */
export const api = {
  getParty: get<string, Party>('/api/Parties/{}'),
  getPartiesExistence: get<string, unknown>('/api/Parties/Existence', 'partyUType:COY partyCode={}!'),
  changePartyInfo: patch<unknown, unknown>('/api/Parties', wholePayload),
  getCurrentUserTeamMates: get<(ExpandQuery & { partyUType?: string }) | void, unknown>(
    '/api/Teammates',
    'relationPartyUType=partyUType expand=Expand',
  ),
  getUserGroups: getPage<PageQuery | void, Party>(
    '/api/Users/Current/Groups',
    'query=Query pageNumber=PageNumber pageSize=PageSize',
  ),
  saveUserGroupParty: post<unknown, Result>('/api/Users/Current/GroupParties', wholePayload),
  getTaxonomies: getPage<PageQuery & { UseStaging?: boolean; PartyUType?: string; OrderBy?: string }, Party>(
    '/api/Taxonomies',
    'useStaging=UseStaging~ pageNumber=PageNumber partyUType=PartyUType query=Query orderBy=OrderBy',
  ),
  getUserTaxonomies: getPage<
    (PageQuery & ExpandQuery & { PartyUType?: string; OnlyMember?: boolean; UseStaging?: boolean }) | void,
    Party
  >(
    '/api/Users/Current/Taxonomies',
    'partyUType=PartyUType pageNumber=PageNumber onlyMember=OnlyMember~ query=Query expand=Expand useStaging=UseStaging',
  ),
  saveTaxonomy: post<unknown, unknown>('/api/Users/Current/Taxonomies', wholePayload),
  saveTaxonomyParty: post<unknown, unknown>('/api/Users/Current/TaxonomyParty', wholePayload),
  getCustomTaxonomyDetail: get<ExpandQuery & { TaxonomyUId: string; UseStaging?: boolean }, unknown>(
    '/api/CustomTaxonomies/{TaxonomyUId}',
    'useStaging=UseStaging expand=Expand',
  ),
  getCustomTaxonomyParties: getPage<
    PageQuery & { TaxonomyUId: string; UseStaging?: boolean; ItemTypes?: string; Statuses?: string },
    Party
  >(
    '/api/CustomTaxonomies/{TaxonomyUId}/Parties',
    'useStaging=UseStaging~ itemTypes=ItemTypes pageNumber=PageNumber status=Statuses query=Query',
  ),
  joinCustomTaxonomy: post<string, unknown>('/api/CustomTaxonomies/{}/Join', emptyBody),
  leaveCustomTaxonomy: post<string, unknown>('/api/CustomTaxonomies/{}/Leave', emptyBody),
  getCustomTaxonomyFields: get<string, unknown>('/api/Taxonomies/{}/FieldValue'),
  saveTaxonomyFieldValues: post<{ PartyUId: string; FieldValues: UserFieldValue[] }, unknown>(
    '/api/Taxonomies/{PartyUId}/FieldValue',
    ({ FieldValues }) => FieldValues,
  ),
  getCustomTaxonomyMembers: getPage<(PageQuery & { PartyCode?: string; expand?: string }) | void, Party>(
    '/api/Taxonomies/Members',
    'partyCode=PartyCode expand pageNumber=PageNumber~ pageSize=PageSize query=Query',
  ),
  saveUserInfo: post<unknown, unknown>('/api/Users/Current', wholePayload),
  changeCurrentUserPassword: post<unknown, unknown>('/api/MyAuth/Accounts/PasswordChange', wholePayload),
  revokeUser: post<void, unknown>('/api/Users/Current/Revoke', emptyBody),
  getFriends: asQuery((payload: FriendsQuery | null | void) =>
    friends(payload ? { ...payload, PageNumber: payload.PageNumber || 1 } : undefined),
  ),
  getUserFollowers: getPage<FriendsQuery | void, User>(
    '/api/Users/Current/Followers',
    'pageNumber=PageNumber query=Query',
  ),
  getUserFriend: get<Id, unknown>('/api/Users/Current/Friends/{}'),
  saveFriend: post<Id, unknown>('/api/Friends/{}', emptyBody),
  deleteFriend: del<Id, unknown>('/api/Friends/{}'),
};

/**
 * Ties each action name to the request that it runs, so `api` has to be defined above.
 * `loadSearchTeamMembers` is the exception: it has no request here, only the types of its payload
 * and result. The setters in the second map carry a value without a request. The last map holds
 * names that differ from the action keys. `constants` and `epicNames` are keyed by the action, but
 * `types` by the capitalized constant name. The spellings `loadCutomTaxonomyMembers`,
 * `setAcountPasswordModal` and `LOADPARTIESEXITENCE` are part of the interface: a key renamed here
 * must also change in the override maps and in the slices that read it.
 */
const domain = defineDomain(
  'MYORGANIZATION',
  {
    loadParty: api.getParty,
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
    setActiveParty: setter<Party | null>(),
    setActiveManagerMode: setter<boolean>(),
    setActiveTeamUId: setter<string | null>(),
    setAcountPasswordModal: setter<boolean>(),
  },
  {
    constants: {
      loadCutomTaxonomyMembers: 'LoadCustomTaxonomyMembers',
      setAcountPasswordModal: 'UserAccountPasswordModal',
    },
    types: { LoadPartiesExistence: 'MYORGANIZATION/LOADPARTIESEXITENCE' },
    epicNames: {
      saveUserGroup: 'saveUserGroupParty',
      loadCutomTaxonomyMembers: 'loadCustomTaxonomyMembers',
    },
  },
);
/**
 * The index spreads these three over the exports of the same names from `./actions`, so a key that
 * exists in both would replace the one there.
 */
export const { consts, actions, epics } = domain;

/**
 * Stands for the actions defined above. Those from `./actions` are called `used` here, to keep the
 * two sets apart.
 */
const a = actions;

/**
 * `userRoles` is the only slice here fed by an action from `./actions`; the others listen to the
 * domain above, which must therefore be defined first. Each slice with a `PagedResult` uses
 * `handle_successPaged`, and a new paged list needs the same wrapper to be treated like them.
 * `allTaxonomies` and `taxonomies` hold the same type but come from different requests: the first
 * from `/api/Taxonomies`, the second from the current user's taxonomies. The index merges these
 * keys with those of `./reducers`, so a new key must not repeat one from there, or it would
 * replace that reducer.
 */
export const slices = {
  passwordModalStatus: reducer<boolean>(false, a.setAcountPasswordModal),
  userRoles: reducer<UserRole[] | null>(null, used.loadCurrentUserRoles),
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
