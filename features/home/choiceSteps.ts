import type { ActionMeta, ActionRecord, Run } from '#/data/core';
import { onSet, onSuccess } from '#/data/core';
import { myCommonAction } from '#/data/common';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import { partyOf } from '#/shell/manager/searchParties';
import { type Shown, shownIn } from '#/shell/manager/shown';
import { tenant } from '#/ui-kit/theme/tenant';
import { isNeeded, type Need } from './blocks';
import type { HomeState } from './homeSlices';

const name = 'currentInfo';
const { loadCurrentUser, loadCurrentUserTeams, loadUser, setActiveTeamUId, setActiveUser } = myOrganizationAction;
const lastBadges = { PageNumber: 1, PageSize: 6 };

/** An answer about somebody counts only as long as nobody else has been chosen. */
export const about = (topic: string, { userUId, teamUId }: Shown): ActionMeta => ({
  name,
  topic,
  for: userUId || teamUId || 'own',
});

type Load = (shown: Shown) => ActionRecord | ActionRecord[];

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
  history: ({ userUId, teamUId }) => (userUId || teamUId ? [] : a.loadCurrentUserEvaluationHistory.triggerWithName(name)),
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
  grading: () => a.loadMissionMultipleParams.triggerWithName(name, { referenceKey: 'GradingPerformance', topCount: '3' }),
  badges(shown) {
    const { userUId, teamUId } = shown;
    if (userUId) return a.loadLastUserBadges.trigger({ ...lastBadges, UserUId: userUId }, about('badges', shown));
    if (teamUId) return [];
    return a.loadCurrentLastUserBadges.trigger(lastBadges, about('badges', shown));
  },
};

/** Each time that the page comes to the front, and when a manager turns to somebody else. */
const loadBlocks = onSet(setActiveTeamUId, (_teamUId, { state }: Run<HomeState>) => {
  const shown = shownIn(state.currentInfo);
  const needed = (Object.keys(loads) as Need[]).filter(isNeeded);
  return needed.flatMap((need) => loads[need]?.(shown) ?? []);
});

/** The header greets the member or the team that is shown, else whoever is signed in. */
const showMember = onSet(setActiveTeamUId, (_teamUId, { state }: Run<HomeState>) => {
  const { userUId } = shownIn(state.currentInfo);
  return userUId ? loadUser.trigger({ UserUId: userUId }, { name }) : greet(state);
});

const showOthers = onSuccess([loadCurrentUser, loadCurrentUserTeams], (_answer, { state }: Run<HomeState>) =>
  shownIn(state.currentInfo).userUId ? null : greet(state),
);

function greet({ currentInfo: { currentUser, teams, activeTeamUId } }: HomeState) {
  const team = partyOf(teams, activeTeamUId);
  return setActiveUser.triggerWithName(name, team ? { ...team, FirstName: team.Name } : currentUser);
}

export const choiceSteps = [loadBlocks, showMember, showOthers];
