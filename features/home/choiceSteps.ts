import type { ActionMeta, ActionRecord, Run } from '#/data/core';
import { onSet, onSuccess } from '#/data/core';
import { myCommonAction } from '#/data/common';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import { chosenIn, onShown, setShown, type ShownIds } from '#/shell/manager/shown';
import { tenant } from '#/ui-kit/theme/tenant';
import { isNeeded, type Need } from './blocks';
import type { HomeState } from './homeSlices';

const name = 'currentInfo';
const { loadCurrentUser, loadUser, setActiveUser } = myOrganizationAction;
const lastBadges = { PageNumber: 1, PageSize: 6 };

/** An answer about somebody counts only as long as nobody else has been chosen. */
export const about = (topic: string, { userUId, teamUId }: ShownIds): ActionMeta => ({
  name,
  topic,
  for: userUId || teamUId || 'own',
});

type Load = (shown: ShownIds) => ActionRecord | ActionRecord[];

const a = myMechanicAction;

const loads: { readonly [N in Need]?: Load } = {
  mission(shown) {
    const { userUId, teamUId } = shown;
    const referenceKey = tenant.homeMission;
    if (userUId) return a.loadUserMissionParam.trigger({ userUId, referenceKey }, about('mission', shown));
    if (teamUId) return a.setMissionParam.triggerWithName(name, null);
    return a.loadMissionParam.trigger(referenceKey, about('mission', shown));
  },
  missions(shown) {
    const { userUId, teamUId } = shown;
    const query = { referenceKey: tenant.homeMissions, expand: 'Nodes' };
    if (userUId) return a.loadUserMissionsExpandParam.trigger({ ...query, userUId }, about('missions', shown));
    if (teamUId) return a.loadTeamMissionsExpandParam.trigger({ ...query, teamUId }, about('missions', shown));
    return a.loadMissionsExpandParam.trigger(query, about('missions', shown));
  },
  evaluations(shown) {
    const { userUId, teamUId } = shown;
    if (userUId) return a.loadUserEvaluations.trigger(userUId, about('evaluations', shown));
    if (teamUId) return [];
    return a.loadCurrentUserEvaluations.trigger(undefined, about('evaluations', shown));
  },
  dashboard(shown) {
    const { userUId, teamUId } = shown;
    if (userUId) return a.loadUserEvaluationDashboard.trigger(userUId, about('dashboard', shown));
    if (teamUId) return [];
    return a.loadCurrentUserEvaluationDashboard.trigger(undefined, about('dashboard', shown));
  },
  history: ({ userUId, teamUId }) =>
    userUId || teamUId ? [] : a.loadCurrentUserEvaluationHistory.triggerWithName(name),
  activities(shown) {
    const { userUId: UserUId } = shown;
    const referenceKey = 'ActivityPerformance';
    return [
      UserUId
        ? a.loadUserActivityGroupsByParam.trigger({ UserUId, referenceKey }, about('activities', shown))
        : a.loadActivityGroupsByParam.trigger(referenceKey, about('activities', shown)),
      myCommonAction.loadActivityPeriodDefinitions.triggerWithName(name),
    ];
  },
  grading: () =>
    a.loadMissionMultipleParams.triggerWithName(name, { referenceKey: 'GradingPerformance', topCount: '3' }),
  badges(shown) {
    const { userUId, teamUId } = shown;
    if (userUId) return a.loadLastUserBadges.trigger({ ...lastBadges, UserUId: userUId }, about('badges', shown));
    if (teamUId) return [];
    return a.loadCurrentLastUserBadges.trigger(lastBadges, about('badges', shown));
  },
};

const loadBlocks = onShown((who) =>
  (Object.keys(loads) as Need[]).filter(isNeeded).flatMap((need) => loads[need]?.(who) ?? []),
);

/** The header greets the member or the team that is shown, else whoever is signed in. */
const greetChosen = onSet(setShown, ({ member, team }, { state }: Run<HomeState>) => {
  const greeted = member ?? (team ? { ...team, FirstName: team.Name } : state.currentInfo.currentUser);
  return [
    setActiveUser.triggerWithName(name, greeted),
    member && loadUser.triggerWithName(name, { UserUId: member.PartyUId }),
  ];
});

const greetMe = onSuccess(loadCurrentUser, (user, { state }: Run<HomeState>) =>
  chosenIn(state.currentInfo) ? null : setActiveUser.triggerWithName(name, user),
);

export const choiceSteps = [loadBlocks, greetChosen, greetMe];
