import type { ActionRecord, EpicApi } from '#/data/core';
import { clearingRecords, onSet, onSuccess } from '#/data/core';
import { myCommonAction } from '#/data/common';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import { viewedKindOf, onViewedParty, setViewedParty, type ViewedIds } from '#/shell/manager/viewedParty';
import { tenant } from '#/ui-kit/theme/tenant';
import { isNeeded, type Need } from './blocks';
import type { HomeState } from './homeSlices';

const { loadCurrentUser, loadUser, setActiveUser } = myOrganizationAction;
const lastBadges = { PageNumber: 1, PageSize: 6 };

type Load = (shown: ViewedIds) => ActionRecord | ActionRecord[];

const a = myMechanicAction;

const loads: { readonly [N in Need]?: Load } = {
  mission(shown) {
    const { userUId, teamUId } = shown;
    const referenceKey = tenant.homeMission;
    if (userUId) return a.loadUserMissionParam.trigger({ userUId, referenceKey });
    if (teamUId) {
      // The carousel disappears, and begins with its first page when it comes back.
      const forgetLevel = a.setActiveMissionNodeId.trigger(null);
      return [...clearingRecords([a.loadMissionParam, a.loadUserMissionParam]), forgetLevel];
    }
    return a.loadMissionParam.trigger(referenceKey);
  },
  missions(shown) {
    const { userUId, teamUId } = shown;
    const query = { referenceKey: tenant.homeMissions, expand: 'Nodes' };
    if (userUId) return a.loadUserMissionsExpandParam.trigger({ ...query, userUId });
    if (teamUId) return a.loadTeamMissionsExpandParam.trigger({ ...query, teamUId });
    return a.loadMissionsExpandParam.trigger(query);
  },
  evaluations(shown) {
    const { userUId, teamUId } = shown;
    if (userUId) return a.loadUserEvaluations.trigger(userUId);
    if (teamUId) return [];
    return a.loadCurrentUserEvaluations.trigger();
  },
  dashboard(shown) {
    const { userUId, teamUId } = shown;
    if (userUId) return a.loadUserEvaluationDashboard.trigger(userUId);
    if (teamUId) return [];
    return a.loadCurrentUserEvaluationDashboard.trigger();
  },
  history: ({ userUId, teamUId }) => (userUId || teamUId ? [] : a.loadCurrentUserEvaluationHistory.trigger()),
  activities(shown) {
    const { userUId: UserUId } = shown;
    const referenceKey = 'ActivityPerformance';
    return [
      UserUId
        ? a.loadUserActivityGroupsByParam.trigger({ UserUId, referenceKey })
        : a.loadActivityGroupsByParam.trigger(referenceKey),
      myCommonAction.loadActivityPeriodDefinitions.trigger(),
    ];
  },
  grading: () => a.loadMissionMultipleParams.trigger({ referenceKey: 'GradingPerformance', topCount: '3' }),
  badges(shown) {
    const { userUId, teamUId } = shown;
    if (userUId) return a.loadLastUserBadges.trigger({ ...lastBadges, UserUId: userUId });
    if (teamUId) return [];
    return a.loadCurrentLastUserBadges.trigger(lastBadges);
  },
};

const loadBlocks = onViewedParty((who) =>
  (Object.keys(loads) as Need[]).filter(isNeeded).flatMap((need) => loads[need]?.(who) ?? []),
);

/** The toolbar greets the viewed party, or else the signed-in user. */
const greetViewedParty = onSet(setViewedParty, ({ member, team }, { state }: EpicApi<HomeState>) => {
  const person = member ?? (team ? { ...team, FirstName: team.Name } : state.currentInfo.currentUser);
  return [setActiveUser.trigger(person), member && loadUser.trigger({ UserUId: member.PartyUId })];
});

const greetUser = onSuccess(loadCurrentUser, (user, { state }: EpicApi<HomeState>) =>
  viewedKindOf(state.currentInfo) ? null : setActiveUser.trigger(user),
);

export const choiceEpics = [loadBlocks, greetViewedParty, greetUser];
