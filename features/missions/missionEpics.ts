import type { ActionMeta, ActionRecord, Epic, EpicApi, StateOf } from '#/data/core';
import { handle_successPaged, isSameId, on, onSet, onSuccess, slice } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Mission, MissionGroup, PagedResult } from '#/data/records';
import { statusCodes } from './list/missionList';
import { followsMissions } from './followsMissions';
import { managerSlices, onViewedParty, setViewedParty, type ViewedIds } from '#/shell/manager/viewedParty';

const { loadUserMissionGroups, setActiveMissionGroupId, setActiveMissionStatuses, ...a } = myMechanicAction;

/** What a screen with a list of missions, its two menus and the manager's button holds in "currentInfo". */
export const missionSlices = {
  ...managerSlices,
  missionGroups: myMechanicReducer.userMissionGroups,
  activeMissionGroupId: myMechanicReducer.activeMissionGroupId,
  activeMissionStatuses: myMechanicReducer.activeMissionStatuses,
  userMissions: slice<PagedResult<Mission> | null>(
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
  /** Individual missions are business goals, and everybody sees their own only. */
  kind?: 'COM' | 'IND';
  expand?: string;
  /** Those who follow missions see their own ones under "continuing", and all that they may see elsewhere. */
  separatesOwn?: boolean;
}

/** Asks for the missions that menus and manager have chosen, or for nothing as long as no group is active. */
function missionsRequest(
  { userUId, teamUId }: ViewedIds,
  { activeMissionGroupId: groupId, activeMissionStatuses: status }: Choice,
  { kind = 'COM', expand, separatesOwn }: Rules,
  meta: ActionMeta,
): ActionRecord | null {
  if (!groupId || !status) return null;
  const query = { templateType: kind, groupId, statuses: statusCodes(status), expand };

  // What somebody follows is theirs, whomever they are looking at.
  if (status !== 'VIEW') {
    if (userUId) return a.loadUserMissions.trigger({ ...query, userUId }, meta);
    if (teamUId) return a.loadCurrentManagerUserMissions.trigger({ ...query, userUId: teamUId }, meta);
    if (kind === 'IND' || (separatesOwn && status === 'CON' && followsMissions())) {
      return a.loadCurrentUserMissions.trigger(query, meta);
    }
  }
  return a.loadCurrentUserViewMissions.trigger(query, meta);
}

/** The requests of such a screen, and what follows from each choice. */
export function missionEpics(rules: Rules): Epic[] {
  const showFirstGroup = onSuccess(loadUserMissionGroups, (_groups, { state, meta }: EpicApi<MissionListState>) => {
    const { missionGroups, activeMissionGroupId } = state.currentInfo;
    const first = missionGroups?.[0];
    const isThere = ({ MissionGroupId }: MissionGroup) => isSameId(MissionGroupId, activeMissionGroupId);
    // They are loaded again for their counts, too: then the chosen one stays.
    if (!first || missionGroups.some(isThere)) return null;
    return setActiveMissionGroupId.trigger(first.MissionGroupId, meta);
  });

  const loadMissions = onViewedParty(
    (who, { state: { currentInfo }, meta }: EpicApi<MissionListState>) =>
      currentInfo.missionGroups?.length
        ? missionsRequest(who, currentInfo, rules, meta)
        : // Where the groups could not be loaded, whoever chooses something tries again.
          loadUserMissionGroups.trigger({ templateType: rules.kind ?? 'COM', expand: 'StatusCount' }, meta),
    setActiveMissionGroupId,
    setActiveMissionStatuses,
  );

  /** A manager who turns to somebody else leaves the missions that they follow themselves. */
  const leaveFollowed = onSet(setViewedParty, ({ team }, { state, meta }: EpicApi<MissionListState>) =>
    team && state.currentInfo.activeMissionStatuses === 'VIEW' ? setActiveMissionStatuses.trigger('CON', meta) : null,
  );

  return [showFirstGroup, loadMissions, leaveFollowed];
}
