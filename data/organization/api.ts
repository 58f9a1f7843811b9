import type { Observable } from 'rxjs';
import type { Id, Party, Result, User, UserFieldValue, UserRole } from '../records';
import { wrapCall, del, get, getList, getPage, emptyBody, patch, post, asQuery, wholePayload } from '../core/calls';
import { invalidatesTags, providesTags } from '../core/tags';
import { dedupe } from '../core/dedupe';

interface ExpandQuery {
  /** "GRP", "TIT", "TAX", "FieldValues", "OrganizationUnit", several joined with commas. */
  Expand?: string;
}
interface PageQuery {
  PageNumber?: number;
  PageSize?: number;
  Query?: string;
}
type TeamMatesQuery = PageQuery & ExpandQuery & { partyUType?: string };
type FriendsQuery = Pick<PageQuery, 'PageNumber' | 'Query'>;
type ManagerQuery = ExpandQuery & { PartyUType: string; UserUId: string };

// `core/calls.ts` explains the notation of query strings.
const friends = getPage<FriendsQuery | void, User>('/api/Friends', 'pageNumber=PageNumber query=Query');
const manager = get<ManagerQuery, User>('/api/OrganizationRelation/Manager/{PartyUType}/{UserUId}', 'expand=Expand');
const changeImage = invalidatesTags(patch<string, unknown>('/api/Users/Current/Image/{}'), 'profile');

export const myOrganizationApi = {
  getCurrentUser: dedupe(providesTags(get<ExpandQuery | void, User>('/api/Users/Current', 'expand=Expand'), 'profile')),
  /** With the field values, such as the policies that the user has agreed to. */
  getCurrentUserFields: providesTags(get<void, User>('/api/Users/Current', 'expand:FieldValues'), 'profile'),
  getUser: get<ExpandQuery & { UserUId: string }, User>('/api/Users/{UserUId}', 'expand=Expand'),
  getTeammateUser: get<ExpandQuery & { UserUId: string; PartyUType?: string }, User>(
    '/api/Teammates/{UserUId}',
    'expand=Expand relationPartyUType=PartyUType',
  ),
  getCurrentUserRoles: getList<void, UserRole>('/api/Users/Current/Roles'),
  getParty: get<string, Party>('/api/Parties/{}'),
  /** The manager of a user or of a team. */
  getOrganizationManager: (payload: ManagerQuery): Observable<User> =>
    manager(payload.PartyUType === 'USR' ? payload : { ...payload, Expand: undefined }),
  getCurrentUserTeams: getList<void, Party>('/api/Teams'),
  getTeamMembers: getList<ExpandQuery & { ManagedPartyUId: string }, Party>(
    '/api/Teams/{ManagedPartyUId}/Members',
    'expand=Expand',
  ),
  getTeamMates: getPage<TeamMatesQuery | void, User>(
    '/api/Users/Current/Teammates',
    'relationPartyUType=partyUType expand=Expand PageNumber PageSize Query',
  ),
  /** The payload is the id of an uploaded picture, or null to remove the picture. */
  changeCurrentUserImage: wrapCall(changeImage, (imageId: string | null) => changeImage(imageId ?? 'null')),
  changeUserFields: invalidatesTags(
    post<UserFieldValue[], unknown>('/api/Users/Current/FieldValue', wholePayload),
    'profile',
  ),
  signoutUser: patch<void, unknown>('/api/Signout/User'),

  // No screen uses the rest of this list yet.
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
