import type { ActionRecord, Epic, EpicApi, StateOf } from '#/data/core';
import { handle_successPaged, isSameId, on, onSet, onSuccess, reducer } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Mission, MissionGroup, PagedResult } from '#/data/records';
import { statusCodes } from './list/missionList';
import { followsMissions } from './followsMissions';
import { managerSlices, onViewedParty, setViewedParty, type ViewedIds } from '#/shell/manager/viewedParty';

const { loadUserMissionGroups, setActiveMissionGroupId, setActiveMissionStatuses, ...a } = myMechanicAction;

/** The slice `currentInfo` of screens with a mission list, its two menus and the manager button. */
export const missionSlices = {
  ...managerSlices,
  missionGroups: myMechanicReducer.userMissionGroups,
  activeMissionGroupId: myMechanicReducer.activeMissionGroupId,
  activeMissionStatuses: myMechanicReducer.activeMissionStatuses,
  userMissions: reducer<PagedResult<Mission> | null>(
    null,
    on(
      handle_successPaged<PagedResult<Mission>>,
      a.loadCurrentUserMissions,
      a.loadCurrentUserViewMissions,
      a.loadUserMissions,
      a.loadCurrentManagerUserMissions,
    ),
  ),
};

export type MissionListState = StateOf<{ currentInfo: typeof missionSlices }>;
type Choice = Pick<MissionListState['currentInfo'], 'activeMissionGroupId' | 'activeMissionStatuses'>;

interface Rules {
  /** Individual missions (`IND`) are business goals. Users only see their own. */
  kind?: 'COM' | 'IND';
  expand?: string;
  /** Users who follow missions see only their own under "continuing". Other statuses contain all that they may see. */
  separatesOwn?: boolean;
}

/** Returns the request for the chosen group, status and party, or null while no group is active. */
function missionsRequest(
  { userUId, teamUId }: ViewedIds,
  { activeMissionGroupId: groupId, activeMissionStatuses: status }: Choice,
  { kind = 'COM', expand, separatesOwn }: Rules,
): ActionRecord | null {
  if (!groupId || !status) return null;
  const query = { templateType: kind, groupId, statuses: statusCodes(status), expand };

  if (userUId) return a.loadUserMissions.trigger({ ...query, userUId });
  if (teamUId) return a.loadCurrentManagerUserMissions.trigger({ ...query, userUId: teamUId });
  if (kind === 'IND' || (separatesOwn && status === 'CON' && followsMissions())) {
    return a.loadCurrentUserMissions.trigger(query);
  }
  return a.loadCurrentUserViewMissions.trigger(query);
}

/** Activates the first mission group, and loads the missions whenever the group, status or viewed party changes. */
export function missionEpics(rules: Rules): Epic[] {
  const showFirstGroup = onSuccess(loadUserMissionGroups, (_groups, { state }: EpicApi<MissionListState>) => {
    const { missionGroups, activeMissionGroupId } = state.currentInfo;
    const first = missionGroups?.[0];
    const isActive = ({ MissionGroupId }: MissionGroup) => isSameId(MissionGroupId, activeMissionGroupId);
    // The groups are also refetched for their counts. Keep the active one then.
    if (!first || missionGroups.some(isActive)) return null;
    return setActiveMissionGroupId.trigger(first.MissionGroupId);
  });

  const loadMissions = onViewedParty(
    (who, { state: { currentInfo } }: EpicApi<MissionListState>) =>
      currentInfo.missionGroups?.length
        ? missionsRequest(who, currentInfo, rules)
        : // The groups have failed to load, so retry them first.
          loadUserMissionGroups.trigger({ templateType: rules.kind ?? 'COM', expand: 'StatusCount' }),
    setActiveMissionGroupId,
    setActiveMissionStatuses,
  );

  /** Followed missions belong to the manager, so leave them when the manager views a team or its member. */
  const leaveFollowed = onSet(setViewedParty, ({ team }, { state }: EpicApi<MissionListState>) =>
    team && state.currentInfo.activeMissionStatuses === 'VIEW' ? setActiveMissionStatuses.trigger('CON') : null,
  );

  return [showFirstGroup, loadMissions, leaveFollowed];
}
