import type { Observable } from 'rxjs';
import type { Party, User, UserFieldValue, UserRole } from '../records';
import { wrapCall, get, getList, getPage, patch, post, wholePayload } from '../core/calls';
import { invalidatesTags, providesTags } from '../core/tags';
import { shareBetweenStores } from '../core/shareBetweenStores';

export interface ExpandQuery {
  /** "GRP", "TIT", "TAX", "FieldValues", "OrganizationUnit", several joined with commas. */
  Expand?: string;
}
export interface PageQuery {
  PageNumber?: number;
  PageSize?: number;
  Query?: string;
}
type TeamMatesQuery = PageQuery & ExpandQuery & { partyUType?: string };
type ManagerQuery = ExpandQuery & { PartyUType: string; UserUId: string };

// `core/calls.ts` explains the notation of query strings.
const manager = get<ManagerQuery, User>('/api/OrganizationRelation/Manager/{PartyUType}/{UserUId}', 'expand=Expand');
const changeImage = invalidatesTags(patch<string, unknown>('/api/Users/Current/Image/{}'), 'profile');

export const api = {
  getCurrentUser: shareBetweenStores(
    providesTags(get<ExpandQuery | void, User>('/api/Users/Current', 'expand=Expand'), 'profile'),
  ),
  /** With the field values, such as the policies that the user has agreed to. */
  getCurrentUserFields: providesTags(get<void, User>('/api/Users/Current', 'expand:FieldValues'), 'profile'),
  getUser: get<ExpandQuery & { UserUId: string }, User>('/api/Users/{UserUId}', 'expand=Expand'),
  getTeammateUser: get<ExpandQuery & { UserUId: string; PartyUType?: string }, User>(
    '/api/Teammates/{UserUId}',
    'expand=Expand relationPartyUType=PartyUType',
  ),
  getCurrentUserRoles: getList<void, UserRole>('/api/Users/Current/Roles'),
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
  /** Like `saveUserFields`, for fields that other screens show, such as consents. */
  changeUserFields: invalidatesTags(
    post<UserFieldValue[], unknown>('/api/Users/Current/FieldValue', wholePayload),
    'profile',
  ),
  signoutUser: patch<void, unknown>('/api/Signout/User'),
};
