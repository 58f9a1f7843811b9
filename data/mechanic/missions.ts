/*
 * Declares the requests for missions and their leaderboards, makes actions and epics of them, and
 * keeps the responses in slices. The payload of an action fills the braces in the path and the
 * query string, and the response goes to each slice that lists the action. Many slices listen to
 * several actions and hold whichever response came last. Loading the mission of another party can
 * also change the active user, through `withActiveUser`.
 */
import { withOptions, get, getOrNull, getList, getPage } from '../core/calls';
import { defineDomain, setter } from '../core/domain';
import { providesTags } from '../core/tags';
import { reducer } from '../core/reducers';
import { myOrganizationAction } from '../organization';
import type { Id, LeaderboardEntry, Mission, MissionBehaviour, MissionGroup } from '../records';
import { missionNames } from './irregularNames';

/**
 * Filters for the lists of missions, all of them optional. The requests for the current user
 * accept no payload at all, while those for another user or a team also need `userUId` for the
 * path.
 */
export interface MissionsQuery {
  /**
   * Can be null, just like the slice `activeMissionGroupId`.
   */
  groupId?: Id | null;
  /** Codes joined by commas. */
  statuses?: string | null;
  PageNumber?: number;
  expand?: string;
  /**
   * Not available for the missions of a team, whose request leaves it out of both the type and the
   * query string.
   */
  forceStatusByEndTime?: boolean;
}
// `core/calls.ts` explains the notation of query strings.
export const missionsQuery = 'groupId status=statuses pageNumber=PageNumber expand forceStatusByEndTime';

/**
 * Serves requests for one mission as well as for a list. `referenceKey` becomes part of the path,
 * so it is required, and the variants for users and teams add the id of the party.
 */
interface ParamQuery {
  /** The name of a place in the app, such as "DailyQuiz". The server knows which missions belong there. */
  referenceKey: string;
  /**
   * Written with a small "e" here, but with a capital one in `MissionQuery`. The query strings
   * name the field exactly, so the two spellings are not interchangeable.
   */
  expand?: string;
}

/**
 * For the current user, `id` is the id of the mission. `PartyMissionQuery` inherits the field but
 * gives it another meaning.
 */
export interface MissionQuery {
  id: Id;
  Expand?: string;
}
/**
 * Both ids have the type `Id`, so the compiler can't notice if they are swapped. With `id` "u9"
 * and `missionId` 5, the path for a user is "/api/Users/u9/Missions/5".
 */
interface PartyMissionQuery extends MissionQuery {
  /** Here, `id` is the id of the party. */
  missionId: Id;
}

/**
 * `missionId` goes into the path, while `nodeId` is sent as the parameter `missionNodeId`.
 */
export interface NodeQuery {
  missionId: Id;
  nodeId: Id;
}
/**
 * A task is requested together with its mission and node. `taskId` is sent as `missionTaskId`.
 */
export interface TaskQuery extends NodeQuery {
  taskId: Id;
}

/**
 * The name before "=" is the server's and the one after it is the payload's: "status=statuses"
 * sends the field `statuses` as `status`. A field that is renamed in a type must therefore be
 * renamed in the query string too. A path with "{}" takes the payload itself, so
 * `getMissionLeaderboard` is called with a bare id rather than an object. Single missions are
 * mostly loaded with `getOrNull`, so code that uses them has to expect null if the mission is
 * gone.
 */
export const api = {
  getUserMissionGroups: getList<{ templateType?: string; expand?: string } | void, MissionGroup>(
    '/api/Users/Current/MissionGroups',
    'missionUType=templateType expand',
  ),
  getCurrentUserMissions: getPage<MissionsQuery | void, Mission>('/api/Users/Current/Missions', missionsQuery),
  getCurrentUserViewMissions: getPage<MissionsQuery | void, Mission>('/api/Users/Current/Missions/View', missionsQuery),
  getUserMissions: getPage<MissionsQuery & { userUId: string }, Mission>(
    '/api/Users/{userUId}/Missions',
    missionsQuery,
  ),
  /** Declared sales change the progress of missions, hence the tag "sales". */
  getCurrentUserMissionsExpandParam: providesTags(
    getList<ParamQuery, Mission>('/api/Missions/MultipleParams/{referenceKey}', 'expand'),
    'sales',
  ),
  getUserMissionsExpandParam: getList<ParamQuery & { userUId: string; topCount?: number | string }, Mission>(
    '/api/Users/{userUId}/Missions/MultipleParams/{referenceKey}',
    'expand topCount',
  ),
  getTeamMissionsExpandParam: getList<ParamQuery & { teamUId: string }, Mission>(
    '/api/Teams/{teamUId}/Missions/MultipleParams/{referenceKey}',
    'expand',
  ),
  getCurrentUserMissionParam: providesTags(
    getOrNull<string, Mission>('/api/Missions/Param/{}', 'expand:Nodes'),
    'sales',
  ),
  getCurrentUserMissionExpandParam: getOrNull<ParamQuery, Mission>('/api/Missions/Param/{referenceKey}', 'expand'),
  getUserMissionParam: getOrNull<{ userUId: string; referenceKey: string }, Mission>(
    '/api/Users/{userUId}/Missions/Param/{referenceKey}',
    'expand:Nodes',
  ),
  /** Unlike other requests, accepts a response that a cache has kept for up to ten seconds. */
  getCurrentUserMissionMultipleParams: getList<
    { referenceKey: string; Expand?: string; topCount?: number | string },
    Mission
  >('/api/Missions/MultipleParams/{referenceKey}', 'expand=Expand topCount', {
    headers: { cache: 'true', 'Cache-Control': 'max-age=10' },
  }),
  getMissionBehaviours: getList<Id, MissionBehaviour>('/api/MissionDefinitions/{}/Behaviours'),
  getCurrentUserMissionDetail: providesTags(
    getOrNull<MissionQuery, Mission>('/api/Users/Current/Missions/{id}', 'expand=Expand'),
    'sales',
  ),
  /** `userUId` is the id of a team. */
  getCurrentManagerUserMissions: getPage<
    Omit<MissionsQuery, 'forceStatusByEndTime'> & { userUId: string; templateType?: string },
    Mission
  >('/api/Teams/{userUId}/Missions', 'groupId type=templateType status=statuses pageNumber=PageNumber expand'),
  // Despite the names, the first one loads the mission of a user, the second one that of a team.
  getManagerMissionDetail: getOrNull<PartyMissionQuery, Mission>(
    '/api/Users/{id}/Missions/{missionId}',
    'expand=Expand',
  ),
  getManagerUserMissionDetail: getOrNull<PartyMissionQuery, Mission>(
    '/api/Teams/{id}/Missions/{missionId}',
    'expand=Expand',
  ),
  getCurrentUserMissionLeaderboard: getList<{ missionId: Id; includeEmptyRank?: boolean }, LeaderboardEntry>(
    '/api/Users/Current/Missions/{missionId}/Leaderboard',
    'includeEmptyRanks=includeEmptyRank~',
  ),
  getCurrentUserMissionNodeLeaderboard: providesTags(
    getList<NodeQuery & { includeEmptyRank?: boolean }, LeaderboardEntry>(
      '/api/Users/Current/Missions/{missionId}/NodeLeaderboard',
      'missionNodeId=nodeId! includeEmptyRanks=includeEmptyRank~',
    ),
    'sales',
    'profile',
  ),
  getMissionNodeLeaderboard: providesTags(
    getList<NodeQuery & { partyUId?: string | null }, LeaderboardEntry>(
      '/api/Missions/{missionId}/NodeLeaderboard',
      'missionNodeId=nodeId! partyUId',
    ),
    'sales',
    'profile',
  ),
  getCurrentUserMissionOrganizationNodeLeaderboard: getList<NodeQuery, LeaderboardEntry>(
    '/api/Users/Current/Missions/{missionId}/OrganizationNodeLeaderboard',
    'missionNodeId=nodeId!',
  ),
  getCurrentUserMissionTaskLeaderboard: getList<TaskQuery, LeaderboardEntry>(
    '/api/Users/Current/Missions/{missionId}/TaskLeaderboard',
    'missionNodeId=nodeId! missionTaskId=taskId!',
  ),
  getTeamMissionParam: getOrNull<{ teamUId: string; referenceKey: string }, Mission>(
    '/api/Teams/{teamUId}/Missions/Param/{referenceKey}',
    'expand:Nodes',
  ),
  getManagerSubUserMissionDetail: get<{ teamId: string; missionId: Id; id: string }, Mission>(
    '/api/Teams/{teamId}/Missions/{missionId}/Users/{id}',
  ),
  getMissionLeaderboard: getList<Id, LeaderboardEntry>('/api/Missions/{}/Leaderboard'),
  getMissionTeamNodeLeaderboard: getList<NodeQuery & { partyUId: string; teamUId: string }, LeaderboardEntry>(
    '/api/Teams/{teamUId}/Missions/{missionId}/NodeLeaderboard',
    'missionNodeId=nodeId! managedPartyUId=partyUId!',
  ),
};

/** Sets the active user to the party whose progress the loaded mission shows. */
const withActiveUser = {
  // Returns the actions to dispatch once the mission has arrived. If the mission is null or has no
  // `Stat`, the list is empty and the active user stays as it was. A `Stat` with the `PartyUId`
  // "u9" makes "u9" the active user, and one without a `PartyUId` sets null. The id comes from the
  // response, not from the payload of the request.
  thenDispatch: (mission: Mission | null) =>
    mission?.Stat ? [myOrganizationAction.setActiveUserUId.trigger(mission.Stat.PartyUId ?? null)] : [],
};

/**
 * Each key of the first object names an action that sends the request beside it; those of the
 * second only store a value. `getManagerMissionDetail` has two actions, and the one without
 * "WithUser" leaves the active user alone. `withOptions` adds the follow-up to the action only, so
 * the plain request in `api` doesn't have it. `missionNames` refers to some of these actions by
 * name, so an action renamed here has to be renamed there as well.
 */
const domain = defineDomain(
  'MYMECHANIC',
  {
    loadUserMissions: api.getUserMissions,
    loadUserMissionGroups: api.getUserMissionGroups,
    loadCurrentUserMissions: api.getCurrentUserMissions,
    loadCurrentUserViewMissions: api.getCurrentUserViewMissions,
    loadMissionsExpandParam: api.getCurrentUserMissionsExpandParam,
    loadUserMissionsExpandParam: api.getUserMissionsExpandParam,
    loadTeamMissionsExpandParam: api.getTeamMissionsExpandParam,
    loadMissionParam: api.getCurrentUserMissionParam,
    loadMissionExpandParam: api.getCurrentUserMissionExpandParam,
    loadUserMissionParam: api.getUserMissionParam,
    loadMissionMultipleParams: api.getCurrentUserMissionMultipleParams,
    loadCurrentUserMissionDetail: api.getCurrentUserMissionDetail,
    loadCurrentManagerUserMissions: api.getCurrentManagerUserMissions,
    // Despite the names, the two "Team" actions load the mission of a user, and the "User" action that of a team.
    loadCurrentManagerTeamMissionDetail: api.getManagerMissionDetail,
    loadCurrentManagerUserMissionDetail: withOptions(api.getManagerUserMissionDetail, withActiveUser),
    loadCurrentManagerTeamMissionDetailWithUser: withOptions(api.getManagerMissionDetail, withActiveUser),
    loadCurrentUserMissionLeaderboard: api.getCurrentUserMissionLeaderboard,
    loadCurrentUserMissionNodeLeaderboard: api.getCurrentUserMissionNodeLeaderboard,
    loadCurrentUserMissionOrganizationNodeLeaderboard: api.getCurrentUserMissionOrganizationNodeLeaderboard,
    loadMissionNodeLeaderboard: api.getMissionNodeLeaderboard,

    // No screen sends the rest yet, but some of the screens' values listen to it.
    loadTeamMissionParam: api.getTeamMissionParam,
    loadCurrentManagerSubUserMissionDetail: withOptions(api.getManagerSubUserMissionDetail, withActiveUser),
    loadMissionLeaderboard: api.getMissionLeaderboard,
    loadMissionTeamNodeLeaderboard: api.getMissionTeamNodeLeaderboard,
  },
  {
    setActiveMissionGroupId: setter<Id | null>(),
    setActiveMissionNodeId: setter<Id | null>(),
    setActiveMissionTaskId: setter<Id | null>(),
    setActiveMissionPartitionId: setter<Id | null>(),
    setActiveMissionStatuses: setter<string | null>(),
    setActiveMissionId: setter<Id | null>(),
    setActivePerformanceMissionId: setter<Id | null>(),
    setMissionParam: setter<Mission | null>(),
  },
  missionNames,
);
/**
 * The slices below register these actions, so the domain has to be defined before them.
 */
export const { consts, actions } = domain;

export const { epics } = domain;

const a = actions;
/**
 * Slices of this type start with an empty list, and a response of null is stored as an empty list
 * too, as `missions.test.ts` checks for the ranking of a node.
 */
type Leaderboard = LeaderboardEntry[] | null;

/**
 * The first argument is the starting value, and the others are the actions whose result replaces
 * it. One response can fill several slices: `loadMissionNodeLeaderboard` updates all three
 * leaderboards, while `loadCurrentUserMissionNodeLeaderboard` leaves the one for organizations
 * alone. Nothing here is stored by mission id, so a screen that needs two details or two rankings
 * of the same kind at once can't keep both in one slice. A new action that loads a mission in
 * detail has to be added to `userMissionDetail`, or its response won't show up there.
 */
export const slices = {
  userMissionGroups: reducer<MissionGroup[] | null>(null, a.loadUserMissionGroups),
  activeMissionGroupId: reducer<Id | null>(0, a.setActiveMissionGroupId),
  activeMissionStatuses: reducer<string | null>('CON', a.setActiveMissionStatuses),
  activeMissionId: reducer<Id | null>('', a.setActiveMissionId),
  activeMissionNodeId: reducer<Id | null>('', a.setActiveMissionNodeId),
  activeMissionTaskId: reducer<Id | null>('', a.setActiveMissionTaskId),
  activeMissionPartitionId: reducer<Id | null>('', a.setActiveMissionPartitionId),
  paramMission: reducer<Mission | null>(
    null,
    a.loadMissionParam,
    a.loadMissionExpandParam,
    a.loadUserMissionParam,
    a.loadTeamMissionParam,
    a.setMissionParam,
  ),
  paramMissions: reducer<Mission[] | null>(
    null,
    a.loadMissionsExpandParam,
    a.loadUserMissionsExpandParam,
    a.loadTeamMissionsExpandParam,
  ),
  userMissionDetail: reducer<Mission | null>(
    null,
    a.loadCurrentUserMissionDetail,
    a.loadCurrentManagerUserMissionDetail,
    a.loadCurrentManagerTeamMissionDetail,
    a.loadCurrentManagerTeamMissionDetailWithUser,
    a.loadCurrentManagerSubUserMissionDetail,
  ),
  /** The latest leaderboard, be it of a mission, a level or a team. */
  missionLeaderboards: reducer<Leaderboard>(
    [],
    a.loadCurrentUserMissionLeaderboard,
    a.loadCurrentUserMissionNodeLeaderboard,
    a.loadMissionLeaderboard,
    a.loadMissionNodeLeaderboard,
    a.loadMissionTeamNodeLeaderboard,
  ),
  missionOrganizationLeaderboards: reducer<Leaderboard>(
    [],
    a.loadMissionNodeLeaderboard,
    a.loadCurrentUserMissionOrganizationNodeLeaderboard,
  ),
  missionNodeLeaderboard: reducer<Leaderboard>(
    [],
    a.loadCurrentUserMissionNodeLeaderboard,
    a.loadMissionNodeLeaderboard,
  ),
};
