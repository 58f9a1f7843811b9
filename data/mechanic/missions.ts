import { of } from 'rxjs';
import { settings } from '#/config/settings';
import { withOptions, get, getOrNull, getList, getPage } from '../core/calls';
import { defineDomain, actionOnly, setter } from '../core/domain';
import { providesTags } from '../core/tags';
import { onKeyed, reducer } from '../core/reducers';
import { myOrganizationAction } from '../organization/actions';
import type { BusinessGoalPeriod, GroupedPageEntry, Id, LeaderboardEntry, Mission } from '../records';
import type { MissionBehaviour, MissionGroup, PagedResult } from '../records';
import { handle_successMissions } from './handlers';
import { orEmpty } from './orEmpty';

interface MissionsQuery {
  groupId?: Id | null;
  /** Codes joined by commas. */
  statuses?: string | null;
  PageNumber?: number;
  expand?: string;
  forceStatusByEndTime?: boolean;
}
// `core/calls.ts` explains the notation of query strings.
const missionsQuery = 'groupId status=statuses pageNumber=PageNumber expand forceStatusByEndTime';

interface ParamQuery {
  /** The name of a place in the app, such as "DailyQuiz". The server knows which missions belong there. */
  referenceKey: string;
  expand?: string;
}

interface MissionQuery {
  id: Id;
  Expand?: string;
}
interface PartyMissionQuery extends MissionQuery {
  /** Here, `id` is the id of the party. */
  missionId: Id;
}

interface TrendQuery {
  missionId: Id;
  missionNodeId?: Id;
  periodType?: string;
  periodCount?: number;
}

interface NodeQuery {
  missionId: Id;
  nodeId: Id;
}
interface TaskQuery extends NodeQuery {
  taskId: Id;
}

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
    get<MissionQuery, Mission>('/api/Users/Current/Missions/{id}', 'expand=Expand'),
    'sales',
  ),
  /** `userUId` is the id of a team. */
  getCurrentManagerUserMissions: getPage<
    Omit<MissionsQuery, 'forceStatusByEndTime'> & { userUId: string; templateType?: string },
    Mission
  >('/api/Teams/{userUId}/Missions', 'groupId type=templateType status=statuses pageNumber=PageNumber expand'),
  // Despite the names, the first one loads the mission of a user, the second one that of a team.
  getManagerMissionDetail: get<PartyMissionQuery, Mission>('/api/Users/{id}/Missions/{missionId}', 'expand=Expand'),
  getManagerUserMissionDetail: get<PartyMissionQuery, Mission>('/api/Teams/{id}/Missions/{missionId}', 'expand=Expand'),
  getCurrentUserMissionLeaderboard: getList<{ missionId: Id; includeEmptyRank?: boolean }, LeaderboardEntry>(
    '/api/Users/Current/Missions/{missionId}/Leaderboard',
    'includeEmptyRanks=includeEmptyRank~',
  ),
  getCurrentUserMissionNodeLeaderboard: providesTags(
    orEmpty(
      getList<NodeQuery & { includeEmptyRank?: boolean }, LeaderboardEntry>(
        '/api/Users/Current/Missions/{missionId}/NodeLeaderboard',
        'missionNodeId=nodeId! includeEmptyRanks=includeEmptyRank~',
      ),
    ),
    'sales',
  ),
  getMissionNodeLeaderboard: getList<NodeQuery & { partyUId?: string | null }, LeaderboardEntry>(
    '/api/Missions/{missionId}/NodeLeaderboard',
    'missionNodeId=nodeId! partyUId',
  ),
  getCurrentUserMissionOrganizationNodeLeaderboard: getList<NodeQuery, LeaderboardEntry>(
    '/api/Users/Current/Missions/{missionId}/OrganizationNodeLeaderboard',
    'missionNodeId=nodeId!',
  ),
  getCurrentUserMissionTaskLeaderboard: getList<TaskQuery, LeaderboardEntry>(
    '/api/Users/Current/Missions/{missionId}/TaskLeaderboard',
    'missionNodeId=nodeId! missionTaskId=taskId!',
  ),

  // No screen uses the rest of this list yet.
  getMissionGroups: getList<string, MissionGroup>('/api/MissionGroups', 'missionUType={}! expand:DefinitionCount'),
  getCurrentUserAchievements: getPage<MissionsQuery | void, Mission>('/api/Users/Current/Achievements', missionsQuery),
  getTeamMissionParam: getOrNull<{ teamUId: string; referenceKey: string }, Mission>(
    '/api/Teams/{teamUId}/Missions/Param/{referenceKey}',
    'expand:Nodes',
  ),
  getCurrentUserHomeMissionDetail: get<MissionQuery, Mission>('/api/Users/Current/Missions/{id}', 'expand=Expand'),
  getManagerSubUserMissionDetail: get<{ teamId: string; missionId: Id; id: string }, Mission>(
    '/api/Teams/{teamId}/Missions/{missionId}/Users/{id}',
  ),
  getMissionRelationParties: get<{ managedPartyUId: string; missionId: Id; level?: Id; partyUType?: string }, unknown>(
    '/api/Teams/{managedPartyUId}/Missions/{missionId}',
    'level partyUType',
  ),
  getCurrentUserTaskTrends: get<TrendQuery, unknown>(
    '/api/Users/Current/Missions/{missionId}/TaskTrends',
    'missionNodeId periodType periodCount',
  ),
  getCurrentManagerUserTaskTrends: get<TrendQuery & { partyUId: string }, unknown>(
    '/api/Users/{partyUId}/Missions/{missionId}/TaskTrends',
    'missionNodeId periodCount periodType',
  ),
  getMissionLeaderboard: getList<Id, LeaderboardEntry>('/api/Missions/{}/Leaderboard'),
  getMissionTeamNodeLeaderboard: getList<NodeQuery & { partyUId: string; teamUId: string }, LeaderboardEntry>(
    '/api/Teams/{teamUId}/Missions/{missionId}/NodeLeaderboard',
    'missionNodeId=nodeId! managedPartyUId=partyUId!',
  ),
  getMissionTaskLeaderboard: getList<TaskQuery, LeaderboardEntry>(
    '/api/Missions/{missionId}/TaskLeaderboard',
    'missionNodeId=nodeId! missionTaskId=taskId!',
  ),
  getMissionRelationNodeLeaderboard: get<NodeQuery & { managedPartyUId?: string }, unknown>(
    '/api/Missions/{missionId}/NodeLeaderboard/OrganizationType',
    'missionNodeId=nodeId! managedPartyUId',
  ),
  getMissionRelationTaskValues: get<NodeQuery & { referencePartyUId?: string }, unknown>(
    '/api/Missions/{missionId}/TaskValues',
    'missionNodeId=nodeId! referencePartyUId',
  ),
};

const businessGoalPeriods: BusinessGoalPeriod[] = [
  { Code: settings.dayPeriodId, Name: 'Günlük' },
  { Code: settings.weekPeriodId, Name: 'Haftalık' },
  { Code: settings.monthPeriodId, Name: 'Aylık' },
];

/** Sets the active user to the party whose progress the loaded mission shows. */
const withActiveUser = {
  thenDispatch: (mission: Mission | null) =>
    mission?.Stat ? [myOrganizationAction.setActiveUserUId.trigger(mission.Stat.PartyUId ?? null)] : [],
};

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

    // No screen uses the rest of this list yet.
    loadMissionGroups: api.getMissionGroups,
    loadMissionBehaviours: api.getMissionBehaviours,
    loadCurrentUserAchievements: api.getCurrentUserAchievements,
    loadMissionInfo: api.getCurrentUserMissionDetail,
    loadTeamMissionParam: api.getTeamMissionParam,
    loadCurrentUserBusinessGoals: () => of(businessGoalPeriods),
    loadCurrentUserHomeMissionDetail: api.getCurrentUserHomeMissionDetail,
    loadCurrentUserTaskTrends: api.getCurrentUserTaskTrends,
    loadCurrentManagerUserTaskTrends: api.getCurrentManagerUserTaskTrends,
    loadCurrentManagerSubUserMissionDetail: withOptions(api.getManagerSubUserMissionDetail, withActiveUser),
    loadMissionRelationParties: api.getMissionRelationParties,
    loadCurrentUserMissionTaskLeaderboard: actionOnly<TaskQuery, LeaderboardEntry[]>(),
    loadMissionLeaderboard: api.getMissionLeaderboard,
    loadMissionTeamNodeLeaderboard: api.getMissionTeamNodeLeaderboard,
    loadMissionTaskLeaderboard: actionOnly<TaskQuery, LeaderboardEntry[]>(),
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

    // No screen uses the rest of this list yet.
    setActiveHomeMissionId: setter<Id | null>(),
    setActiveMission: setter<Mission | null>(),
    setIsTeamLeaderboard: setter<boolean>(),
    setTeamPartyUIdLeaderboard: setter<string | null>(),
    setCurrentUserMissions: setter<GroupedPageEntry<Mission>[]>(),
    setMissionList: setter<unknown>(),
    setActiveRelationPartyUId: setter<string | null>(),
  },
  // These constants, types and epics have names that don't follow from those above. Keep them, typos included.
  {
    constants: {
      loadUserMissionGroups: 'LoadUserMissionsGroups',
      loadTeamMissionsExpandParam: 'LoadTeamMissionsParam',
      setTeamPartyUIdLeaderboard: 'SetActiveTeamPartyUId',
      setMissionList: 'ResetMissionList',
    },
    types: { LoadUserMissionsGroups: 'MYMECHANIC/LOADUSERMISSIONGROUPS' },
    epicNames: { loadCurrentManagerSubUserMissionDetail: 'loadCurrentManagerSubUserMissionDetailWithUser' },
  },
);
export const { consts, actions } = domain;

export const { epics } = domain;

const a = actions;
type MissionPages = GroupedPageEntry<Mission>[] | null;
type Leaderboard = LeaderboardEntry[] | null;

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

  // No screen uses the rest of this list yet.
  activeHomeMissionId: reducer<Id | null>('', a.setActiveHomeMissionId),
  missionBehaviours: reducer<MissionBehaviour[] | null>(null, a.loadMissionBehaviours),
  isTeamLeaderboard: reducer(false, a.setIsTeamLeaderboard),
  activeTeamPartyUId: reducer<string | null>(null, a.setTeamPartyUIdLeaderboard),
  userMissionsWithGroups: reducer<MissionPages>(
    [],
    onKeyed(
      handle_successMissions,
      a.loadCurrentUserMissions,
      a.loadUserMissions,
      a.loadCurrentManagerUserMissions,
      a.loadUserMissionGroups,
    ),
  ),
  missionPageInfo: reducer<PagedResult<Mission> | null>(
    null,
    a.loadCurrentUserMissions,
    a.loadUserMissions,
    a.loadCurrentManagerUserMissions,
  ),
  multipleParamsMission: reducer<Mission[] | null>(null, a.loadMissionMultipleParams, a.loadUserMissionsExpandParam),
  userBusinessGoals: reducer<BusinessGoalPeriod[] | null>(null, a.loadCurrentUserBusinessGoals),
  userHomeMissionDetail: reducer<Mission | null>(null, a.loadCurrentUserHomeMissionDetail),
  taskTrends: reducer<unknown>(null, a.loadCurrentManagerUserTaskTrends, a.loadCurrentUserTaskTrends),
  missionRelationParties: reducer<unknown>(null, a.loadMissionRelationParties),
  activeRelationPartyUId: reducer<string | null>(null, a.setActiveRelationPartyUId),
  missionTeamLeaderboard: reducer<Leaderboard>(null, a.loadMissionTeamNodeLeaderboard),
  missionLeaderboard: reducer<Leaderboard>(null, a.loadMissionLeaderboard, a.loadCurrentUserMissionLeaderboard),
  missionTaskLeaderboard: reducer<Leaderboard>(null, a.loadMissionTaskLeaderboard),
  missionGroups: reducer<MissionGroup[] | null>(null, a.loadMissionGroups),
  activePerformanceMissionId: reducer<Id | null>('', a.setActivePerformanceMissionId),
  activeMission: reducer<Mission | null>(null, a.setActiveMission),
  userMissions: reducer<MissionPages>(
    [],
    onKeyed(
      handle_successMissions,
      a.loadCurrentUserMissions,
      a.loadCurrentUserAchievements,
      a.loadCurrentUserViewMissions,
      a.loadUserMissions,
      a.loadCurrentManagerUserMissions,
      a.loadMissionGroups,
    ),
    a.setCurrentUserMissions,
  ),
  missionInfo: reducer<Mission | null>(null, a.loadMissionInfo),
};
