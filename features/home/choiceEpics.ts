import type { ActionRecord, EpicApi } from '#/data/core';
import { clearingRecords, onSet, onSuccess } from '#/data/core';
import { myCommonAction } from '#/data/common';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import { viewedKindOf, onViewedParty, setViewedParty, type ViewedIds } from '#/shell/manager/viewedParty';
import { tenant } from '#/ui-kit/theme/tenant';
import { isNeeded, type Need } from './blocks';
import type { HomeState } from './homeSlices';

const name = 'currentInfo';
const { loadCurrentUser, loadUser, setActiveUser } = myOrganizationAction;
const lastBadges = { PageNumber: 1, PageSize: 6 };

type Load = (shown: ViewedIds) => ActionRecord | ActionRecord[];

const a = myMechanicAction;

const loads: { readonly [N in Need]?: Load } = {
  mission(shown) {
    const { userUId, teamUId } = shown;
    const referenceKey = tenant.homeMission;
    if (userUId) return a.loadUserMissionParam.triggerWithName(name, { userUId, referenceKey });
    if (teamUId) {
      // The carousel disappears, and begins with its first page when it comes back.
      const forgetLevel = a.setActiveMissionNodeId.triggerWithName(name, null);
      return [...clearingRecords([a.loadMissionParam, a.loadUserMissionParam], name), forgetLevel];
    }
    return a.loadMissionParam.triggerWithName(name, referenceKey);
  },
  missions(shown) {
    const { userUId, teamUId } = shown;
    const query = { referenceKey: tenant.homeMissions, expand: 'Nodes' };
    if (userUId) return a.loadUserMissionsExpandParam.triggerWithName(name, { ...query, userUId });
    if (teamUId) return a.loadTeamMissionsExpandParam.triggerWithName(name, { ...query, teamUId });
    return a.loadMissionsExpandParam.triggerWithName(name, query);
  },
  evaluations(shown) {
    const { userUId, teamUId } = shown;
    if (userUId) return a.loadUserEvaluations.triggerWithName(name, userUId);
    if (teamUId) return [];
    return a.loadCurrentUserEvaluations.triggerWithName(name);
  },
  dashboard(shown) {
    const { userUId, teamUId } = shown;
    if (userUId) return a.loadUserEvaluationDashboard.triggerWithName(name, userUId);
    if (teamUId) return [];
    return a.loadCurrentUserEvaluationDashboard.triggerWithName(name);
  },
  history: ({ userUId, teamUId }) =>
    userUId || teamUId ? [] : a.loadCurrentUserEvaluationHistory.triggerWithName(name),
  activities(shown) {
    const { userUId: UserUId } = shown;
    const referenceKey = 'ActivityPerformance';
    return [
      UserUId
        ? a.loadUserActivityGroupsByParam.triggerWithName(name, { UserUId, referenceKey })
        : a.loadActivityGroupsByParam.triggerWithName(name, referenceKey),
      myCommonAction.loadActivityPeriodDefinitions.triggerWithName(name),
    ];
  },
  grading: () =>
    a.loadMissionMultipleParams.triggerWithName(name, { referenceKey: 'GradingPerformance', topCount: '3' }),
  badges(shown) {
    const { userUId, teamUId } = shown;
    if (userUId) return a.loadLastUserBadges.triggerWithName(name, { ...lastBadges, UserUId: userUId });
    if (teamUId) return [];
    return a.loadCurrentLastUserBadges.triggerWithName(name, lastBadges);
  },
};

const loadBlocks = onViewedParty((who) =>
  (Object.keys(loads) as Need[]).filter(isNeeded).flatMap((need) => loads[need]?.(who) ?? []),
);

/** The toolbar greets the viewed party, or else the signed-in user. */
const greetViewedParty = onSet(setViewedParty, ({ member, team }, { state }: EpicApi<HomeState>) => {
  const person = member ?? (team ? { ...team, FirstName: team.Name } : state.currentInfo.currentUser);
  return [
    setActiveUser.triggerWithName(name, person),
    member && loadUser.triggerWithName(name, { UserUId: member.PartyUId }),
  ];
});

const greetUser = onSuccess(loadCurrentUser, (user, { state }: EpicApi<HomeState>) =>
  viewedKindOf(state.currentInfo) ? null : setActiveUser.triggerWithName(name, user),
);

export const choiceEpics = [loadBlocks, greetViewedParty, greetUser];
