/*
 * Builds the store that loads the mission groups and the goals of the person or team that is
 * chosen. When the groups arrive the first one becomes active, and setting the group, the page,
 * the member or the team leads through loadGoals to a request. loadGoals first puts the wanted
 * entry into userMissions and then asks for its page under the same key, so that the reducer can
 * tell an awaited answer from a late one. The chosen member and team are also copied to
 * systemConst.
 */
import {
  createScreenStore,
  myCommonEpic,
  myCommonReducer,
  myMechanicAction,
  myMechanicEpic,
  myMechanicReducer,
  myOrganizationAction,
  type StateOf,
} from '../../../data';
import type { ActionMeta, Run } from '../../../data/core';
import { onSet, onSuccess } from '../../../data/core';
import { systemConst } from '../../systemConst';
import { managerEpics, managerSlices } from '../../ui/components/manager/managerSlices';
import { wantedGoals, wantGoals } from './wantedGoals';

const slices = {
  currentInfo: {
    ...managerSlices,
    /** Who is signed in, and whether somebody else acts as them. */
    userInfo: myCommonReducer.userInfo,
    missionGroups: myMechanicReducer.userMissionGroups,
    activeMissionGroupId: myMechanicReducer.activeMissionGroupId,
    activeMissionStatuses: myMechanicReducer.activeMissionStatuses,
    userMissions: wantedGoals,
  },
};
export type State = StateOf<typeof slices>;

interface Party {
  uid: string | null;
  isTeam?: boolean;
}
const oneself: Party = { uid: null };

/** Whose goals are shown: a chosen member's before a chosen team's before one's own. */
function shownParty({ activeUserUId, activeTeamUId }: State['currentInfo']): Party {
  if (activeUserUId) return { uid: activeUserUId };
  return activeTeamUId ? { uid: activeTeamUId, isTeam: true } : oneself;
}

function loadGoals({ currentInfo }: State, meta: ActionMeta, { uid, isTeam }: Party, PageNumber?: number) {
  const { activeMissionGroupId: groupId, activeMissionStatuses: statuses, userMissions } = currentInfo;
  // Without an active group there is neither a key nor a query, so nothing is asked. A member or
  // team chosen earlier is not lost: activeMissionGroup reads it from the state once a group is
  // set.
  if (!groupId) return [];
  const wanted = wantGoals(userMissions, groupId, uid);
  const query = { groupId, statuses, expand: 'Nodes', ...(PageNumber && { PageNumber }) };
  const load = () => {
    const asked = { ...meta, for: wanted.Key };
    if (!uid) return myMechanicAction.loadCurrentUserMissions.trigger(query, asked);
    if (!isTeam) return myMechanicAction.loadUserMissions.trigger({ ...query, userUId: uid }, asked);
    return myMechanicAction.loadCurrentManagerUserMissions.trigger({ ...query, templateType: 'IND', userUId: uid }, asked);
  };
  // The entry goes in before the request, because an answer is kept only if its meta.for equals
  // the Key of the entry held. Group 7 gives "7_u1" for the person u1 and "7_" for oneself.
  return [myMechanicAction.setCurrentUserMissions.trigger([wanted], meta), load()];
}

const defaultMissionGroups = onSuccess(myMechanicAction.loadUserMissionGroups, (groups, { meta }) =>
  groups?.[0] && myMechanicAction.setActiveMissionGroupId.trigger(groups[0].MissionGroupId, meta),
);

const activeMissionGroup = onSet(myMechanicAction.setActiveMissionGroupId, (_groupId, { meta, state }: Run<State>) =>
  loadGoals(state, meta, shownParty(state.currentInfo)),
);

const setPageNumber = onSet(myMechanicAction.setPageNumber, (page, { meta, state }: Run<State>) =>
  page ? loadGoals(state, meta, shownParty(state.currentInfo), page) : [],
);

// Whoever clears or changes the choice sets both; without a member, the team decides what is loaded.
const setActiveUserUId = onSet(myOrganizationAction.setActiveUserUId, (userUId, { meta, state }: Run<State>) => {
  systemConst.teamUserUId = userUId;
  return userUId ? loadGoals(state, meta, { uid: userUId }) : [];
});

const setActiveTeamUId = onSet(myOrganizationAction.setActiveTeamUId, (teamUId, { meta, state }: Run<State>) => {
  systemConst.teamUId = teamUId;
  if (!teamUId) return loadGoals(state, meta, oneself);
  // The members are loaded for each chosen team, but its goals only while no member is chosen;
  // otherwise the team's entry would push out the member's, as userMissions holds a single one.
  return [
    myOrganizationAction.loadTeamMembers.trigger({ ManagedPartyUId: teamUId, Expand: 'TAX' }, meta),
    ...(state.currentInfo.activeUserUId ? [] : loadGoals(state, meta, { uid: teamUId, isTeam: true })),
  ];
});

export const businessGoalsStore = createScreenStore(slices, [
  ...managerEpics,
  myCommonEpic.loadAuthInfo,
  myMechanicEpic.loadUserMissionGroups,
  myMechanicEpic.loadUserMissions,
  myMechanicEpic.loadCurrentUserMissions,
  myMechanicEpic.loadCurrentManagerUserMissions,
  defaultMissionGroups,
  activeMissionGroup,
  setActiveUserUId,
  setActiveTeamUId,
  setPageNumber,
]);
