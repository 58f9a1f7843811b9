import {
  type ActionRecord,
  createSimpleAction,
  isSameId,
  on,
  onSet,
  onSuccess,
  type EpicApi,
  reducer,
  type StateOf,
} from '#/data/core';
import { myMechanicAction as a, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationReducer } from '#/data/organization';
import type { Id, Mission } from '#/data/records';
import type { ManagerChoice } from '#/shell/manager/managerChoice';
import { managerSlices, onViewedParty, setViewedParty, viewedIdsOf } from '#/shell/manager/viewedParty';
import { newestFirst } from './monthRules';

export const name = 'currentInfo';

/** Resets the tab and the month when the user enters the screen. The payload is true if a manager views a member. */
export const resetMonths = createSimpleAction<boolean>('MONTHS/BEGINANEW');

export const setTab = createSimpleAction<number>('MONTHS/SETTAB');

/** One mission for each month, and the details of the shown one. */
export const monthSlices = {
  ...managerSlices,
  user: myOrganizationReducer.user,
  months: reducer<Mission[] | null>(
    null,
    on(
      (_before, { payload }: ActionRecord<Mission[]>) => newestFirst(payload),
      a.loadMissionMultipleParams,
      a.loadUserMissionsExpandParam,
    ),
  ),
  activePerformanceMissionId: reducer<Id | null>(
    null,
    a.setActivePerformanceMissionId,
    on((_id: Id | null) => null, setViewedParty, resetMonths),
  ),
  missionDetail: myMechanicReducer.userMissionDetail,
  /** 0 for targets, 1 for the leaderboard. It stays when a manager views another party. */
  tab: reducer<number>(
    0,
    setTab,
    on(() => 0, resetMonths),
  ),
  /** True once a manager has viewed a member since entering the screen. */
  hasViewedMember: reducer<boolean>(
    false,
    on((before, { payload }: ActionRecord<ManagerChoice>) => before || !!payload?.member, setViewedParty),
    resetMonths,
  ),
};
export type MonthState = StateOf<{ currentInfo: typeof monthSlices }>;
type Api = EpicApi<MonthState>;

const monthCount = 3;

interface Keys {
  /** Reference key of the user's own missions. */
  own: string;
  /** Reference key of a member's missions, and of a manager's own ones after viewing a member. */
  member: string;
}

/** Returns epics that load the last months of the user or a member, and open the newest unless another is chosen. */
export const monthEpics = (keys: Keys) => [
  onViewedParty(({ userUId, teamUId }, { state }: Api) => {
    if (teamUId) return null;
    const ownKey = state.currentInfo.hasViewedMember ? keys.member : keys.own;
    return userUId
      ? a.loadUserMissionsExpandParam.triggerWithName(name, {
          referenceKey: keys.member,
          userUId,
          topCount: monthCount,
        })
      : a.loadMissionMultipleParams.triggerWithName(name, { referenceKey: ownKey, topCount: monthCount });
  }),
  onSuccess([a.loadMissionMultipleParams, a.loadUserMissionsExpandParam], (_response, { state, meta }: Api) => {
    if (meta.name !== name) return null;
    const { months, activePerformanceMissionId: chosen } = state.currentInfo;
    const month = months?.find(({ MissionId }) => isSameId(MissionId, chosen)) ?? months?.[0];
    return month && a.setActivePerformanceMissionId.trigger(month.MissionId, { name });
  }),
  onSet(a.setActivePerformanceMissionId, (missionId, { state, meta }: Api) => {
    const { userUId } = viewedIdsOf(state.currentInfo);
    if (!missionId || meta.name !== name) return null;
    return userUId
      ? a.loadCurrentManagerTeamMissionDetail.triggerWithName(name, { id: userUId, missionId, Expand: 'Nodes' })
      : a.loadCurrentUserMissionDetail.triggerWithName(name, { id: missionId, Expand: 'Nodes' });
  }),
];
