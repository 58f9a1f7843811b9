import {
  type ActionRecord,
  createSimpleAction,
  isSameId,
  on,
  onSet,
  onSuccess,
  type EpicApi,
  slice,
  type StateOf,
} from '#/data/core';
import { myMechanicAction as a, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationReducer } from '#/data/organization';
import type { Id, Mission } from '#/data/records';
import type { ManagerChoice } from '#/shell/manager/managerChoice';
import { managerSlices, onViewedParty, setViewedParty, viewedIdsOf } from '#/shell/manager/viewedParty';
import { newestFirst } from './monthRules';

export const name = 'currentInfo';

/** Somebody comes from elsewhere, and looks at a member or not. */
export const beginAnew = createSimpleAction<boolean>('MONTHS/BEGINANEW');

export const setTab = createSimpleAction<number>('MONTHS/SETTAB');

/** A mission for each month, and the one in view with its levels. */
export const monthSlices = {
  ...managerSlices,
  user: myOrganizationReducer.user,
  months: slice<Mission[] | null>(
    null,
    on(
      (_before, { payload }: ActionRecord<Mission[]>) => newestFirst(payload),
      a.loadMissionMultipleParams,
      a.loadUserMissionsExpandParam,
    ),
  ),
  activePerformanceMissionId: slice<Id | null>(
    null,
    a.setActivePerformanceMissionId,
    on((_id: Id | null) => null, setViewedParty, beginAnew),
  ),
  missionDetail: myMechanicReducer.userMissionDetail,
  /** Targets or ranking. Whoever turns to somebody else goes on with the same. */
  tab: slice<number>(
    0,
    setTab,
    on(() => 0, beginAnew),
  ),
  /** Since somebody came to the page, a member has been looked at. */
  hasTurned: slice<boolean>(
    false,
    on((before, { payload }: ActionRecord<ManagerChoice>) => before || !!payload?.member, setViewedParty),
    beginAnew,
  ),
};
export type MonthState = StateOf<{ currentInfo: typeof monthSlices }>;
type Step = EpicApi<MonthState>;

const monthCount = 3;

interface Keys {
  /** Under which the server keeps one's own missions, and what managers see when they turn to a member and back. */
  own: string;
  member: string;
}

/** The last months of oneself or of a member. The newest one opens, and whichever is chosen stays. */
export const monthEpics = (keys: Keys) => [
  onViewedParty(({ userUId, teamUId }, { state }: Step) => {
    if (teamUId) return null;
    const ownKey = state.currentInfo.hasTurned ? keys.member : keys.own;
    return userUId
      ? a.loadUserMissionsExpandParam.triggerWithName(name, {
          referenceKey: keys.member,
          userUId,
          topCount: monthCount,
        })
      : a.loadMissionMultipleParams.triggerWithName(name, { referenceKey: ownKey, topCount: monthCount });
  }),
  onSuccess([a.loadMissionMultipleParams, a.loadUserMissionsExpandParam], (_answer, { state, meta }: Step) => {
    if (meta.name !== name) return null;
    const { months, activePerformanceMissionId: chosen } = state.currentInfo;
    const month = months?.find(({ MissionId }) => isSameId(MissionId, chosen)) ?? months?.[0];
    return month && a.setActivePerformanceMissionId.trigger(month.MissionId, { name });
  }),
  onSet(a.setActivePerformanceMissionId, (missionId, { state, meta }: Step) => {
    const { userUId } = viewedIdsOf(state.currentInfo);
    if (!missionId || meta.name !== name) return null;
    return userUId
      ? a.loadCurrentManagerTeamMissionDetail.triggerWithName(name, { id: userUId, missionId, Expand: 'Nodes' })
      : a.loadCurrentUserMissionDetail.triggerWithName(name, { id: missionId, Expand: 'Nodes' });
  }),
];
