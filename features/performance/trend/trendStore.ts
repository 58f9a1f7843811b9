import { myCommonAction, myCommonReducer } from '#/data/common';
import {
  type ActionRecord,
  type AnySource,
  createScreenStore,
  createSimpleAction,
  failedTriggers,
  hasRoleClaim,
  type RequestOrRootType,
  onStage,
  onSuccess,
  type EpicApi,
  reducer,
  type StateOf,
} from '#/data/core';
import { myMechanicAction as a, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type {
  ActivityGroup,
  DateTimeText,
  Evaluation,
  LeaderboardEntry,
  PeriodDefinition,
  ScoreInfo,
  TrendPoint,
} from '#/data/records';
import { viewedKindOf, managerSlices, onViewedParty, viewedIdsOf } from '#/shell/manager/viewedParty';
import { openSelection } from '#/shell/manager/TeamSelection';
import { tenant } from '#/ui-kit/theme';
import { type ChosenPeriods, type Figure, firstFigure, periodFor } from './figure';
import { trendRequest, type Viewed } from './trendRequests';

export const setFigure = createSimpleAction<Figure | null>('PERFORMANCE/SETFIGURE');
export const setPeriods = createSimpleAction<ChosenPeriods>('PERFORMANCE/SETPERIODS');
/** Identifies the point by the start of its period: indexes shift when a new period begins. */
export const pinPoint = createSimpleAction<DateTimeText | null>('PERFORMANCE/PINPOINT');

const activityRequests = [a.loadActivityGroupsByParam, a.loadUserActivityGroupsByParam];
const otherFigureRequests = [
  a.loadCurrentUserParamScores,
  a.loadCurrentUserParamEvaluations,
  a.loadCurrentUserEvaluationDashboard,
];
export const figureRequests = [...activityRequests, ...otherFigureRequests];
const periodRequests = {
  activity: myCommonAction.loadActivityPeriodDefinitions,
  score: myCommonAction.loadScorePeriodDefinitions,
  evaluation: myCommonAction.loadEvaluationPeriodDefinitions,
};
/** The requests for the figures and periods to choose from. */
export const choiceRequests = [...figureRequests, ...Object.values(periodRequests)];
export const trendRequests = [
  a.loadCurrentUserActivityTypeTrend,
  a.loadUserActivityTypeTrend,
  a.loadManagerActivityTeamTrend,
  a.loadCurrentUserEvaluationTrend,
  a.loadUserEvaluationTrend,
  a.loadCurrentUserScoreTypeTrend,
  a.loadUserScoreTypeTrend,
];
const leaderboardRequests = [
  a.loadCurrentUserActivityTypeLeaderboard,
  a.loadUserActivityTypeLeaderboard,
  a.loadTeamLeaderboard,
  a.loadCurrentUserEvaluationLeaderboard,
  a.loadCurrentUserScoreTypeLeaderboard,
];

/** Null until the response arrives. */
const choice = <T>(...requests: AnySource[]) => reducer<T[] | null>(null, ...requests);

type Trend = TrendPoint[] | null;
type Ranking = LeaderboardEntry[] | null;

const slices = {
  currentInfo: {
    ...managerSlices,
    user: myOrganizationReducer.user,
    app: myCommonReducer.app,
    figure: reducer<Figure | null>(null, setFigure),
    chosenPeriods: reducer<ChosenPeriods>({}, setPeriods),
    includeDeclared: myMechanicReducer.includeDeclared,
    paramActivities: choice<ActivityGroup>(a.loadActivityGroupsByParam, a.loadUserActivityGroupsByParam),
    paramScores: choice<ScoreInfo>(a.loadCurrentUserParamScores),
    paramEvaluations: choice<Evaluation>(a.loadCurrentUserParamEvaluations),
    evaluationDashboard: myMechanicReducer.evaluationDashboard,
    activityPeriods: choice<PeriodDefinition>(myCommonAction.loadActivityPeriodDefinitions),
    scorePeriods: choice<PeriodDefinition>(myCommonAction.loadScorePeriodDefinitions),
    evaluationPeriods: choice<PeriodDefinition>(myCommonAction.loadEvaluationPeriodDefinitions),
    trends: reducer<Trend>(null, ...trendRequests),
    leaderboard: reducer<Ranking>(null, ...leaderboardRequests),
    /** The pinned point. Null always means the newest one. */
    pinnedTime: reducer<DateTimeText | null>(
      null,
      pinPoint,
      onStage<DateTimeText | null>('TriggerType', () => null, ...trendRequests),
    ),
  },
};
export type TrendState = StateOf<typeof slices>;
type Info = TrendState['currentInfo'];

/** Returns the index of the pinned point. */
export function pinnedIndexOf({ trends, pinnedTime }: Info): number {
  const chosen = trends?.findIndex(({ BeginTime }) => BeginTime === pinnedTime) ?? -1;
  return chosen >= 0 ? chosen : Math.max(0, (trends?.length ?? 0) - 1);
}

/** Without a figure, the trend in the store may still be that of another party. */
export const trendsOf = (info: Info): Trend => figureOf(info) && info.trends;

/** The trend decides which period is ranked. Until it has loaded, the leaderboard belongs to other data. */
export const leaderboardOf = (info: Info): Ranking => trendsOf(info) && info.leaderboard;

export const viewedOf = (info: Info): Viewed => ({
  ...viewedIdsOf(info),
  ownUId: info.user?.PartyUId,
  byLeaders: tenant.comparesTeamLeaders && hasRoleClaim('MNG'),
});

/** Returns the party whose rank is shown, or null for a team. */
export function rankedPartyOf(info: Info): string | null {
  const { userUId, teamUId, ownUId } = viewedOf(info);
  return userUId ?? (teamUId ? null : (ownUId ?? null));
}

const requiredRequests = {
  activity: [periodRequests.activity, ...trendRequests],
  score: [periodRequests.score, ...trendRequests],
  evaluation: [periodRequests.evaluation, ...trendRequests],
};

/** Returns the requests that the screen can't do without. If others fail, there is only less to choose from. */
export function requiredRequestsOf(info: Info): readonly RequestOrRootType[] {
  const figure = figureOf(info);
  if (figure) return requiredRequests[figure.kind];
  return info.paramActivities ? otherFigureRequests : activityRequests;
}

/** True while a team is viewed. Teams have neither evaluations nor points of their own. */
export const isAboutTeam = (info: Info): boolean => viewedKindOf(info) === 'team';

/** Returns the chosen figure or the default one. For a team it's always an activity. */
export function figureOf(info: Info): Figure | null {
  if (!isAboutTeam(info)) {
    const hasNoScores = failedTriggers(info, [a.loadCurrentUserParamScores]).length > 0;
    return info.figure ?? firstFigure(hasNoScores ? { ...info, paramScores: [] } : info);
  }
  if (info.figure?.kind === 'activity') return info.figure;
  return firstFigure({ ...info, paramScores: [], paramEvaluations: [], evaluationDashboard: [] });
}
export function periodOf(info: Info) {
  const figure = figureOf(info);
  return figure && periodFor(figure, info, info.chosenPeriods);
}

/** Returns the request for the trend of the chosen figure. */
export function trendRequestOf(info: Info): ActionRecord | null {
  const figure = figureOf(info);
  const period = periodOf(info);
  return figure && period != null ? trendRequest(figure, period, viewedOf(info)) : null;
}

/** Teams and members may have other activities. */
const loadActivities = onViewedParty(({ userUId: UserUId, teamUId }) => {
  return UserUId
    ? a.loadUserActivityGroupsByParam.trigger({ UserUId, referenceKey: 'ActivityPerformance' })
    : a.loadActivityGroupsByParam.trigger(teamUId ? 'ActivityTeamPerformance' : 'ActivityPerformance');
});

const askWhoseTrend = onSuccess(
  myOrganizationAction.loadCurrentUserTeams,
  (teams, { screen, state }: EpicApi<TrendState>) => {
    const { isManagerMode, team } = state.currentInfo.viewedParty;
    if (isManagerMode && !team && teams?.length && screen.isFocused()) openSelection();
  },
);

export const store = createScreenStore(slices, [loadActivities, askWhoseTrend]);
