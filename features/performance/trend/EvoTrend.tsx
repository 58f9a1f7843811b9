/*
 * Writes the figure from the route into a store kept outside the component, clears the chosen
 * periods and starts the loads of what the user can choose from. From then on the content follows
 * the state: it derives one request for the trend and one for the leaderboard, and sends each
 * again when its contents change. A pinned period therefore gets its leaderboard without a call
 * from the chart. The chart gives way to a retry message while `useRetry` returns a callback.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { myCommonAction } from '#/data/common';
import { type ActionRecord, useScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import { ManagerButton } from '#/shell/manager/ManagerButton';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { useRetry } from '#/ui-kit/loadStatus';
import { t } from '#/ui-kit/texts';
import { tenant, useTheme } from '#/ui-kit/theme';
import { useLatest } from '#/ui-kit/useLatest';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { isReversedFigure } from './figure';
import { PerformanceChart } from './PerformanceChart';
import { leaderboardRequest } from './trendRequests';
import {
  figureOf,
  requiredRequestsOf,
  periodOf,
  pinnedIndexOf,
  setFigure,
  setPeriods,
  store,
  trendRequestOf,
  type TrendState,
  viewedOf,
} from './trendStore';

const name = 'currentInfo';

/** The trend and the leaderboard of a figure, for the user or the viewed party. */
export class EvoTrend extends ManagerScreen<ScreenProps<'EvoTrend'>> {
  override readonly store = store;

  override onOpen() {
    const { evaluationUId, evaluationName, activityUId, activityName } = this.props.route.params ?? {};
    // An evaluation wins if the route has both ids. With neither, null is stored, which also
    // removes the figure of an earlier visit.
    const figure = evaluationUId
      ? ({ kind: 'evaluation', id: evaluationUId, name: evaluationName } as const)
      : activityUId
        ? ({ kind: 'activity', id: activityUId, name: activityName } as const)
        : null;
    const { sendRequest, set, getState } = this.store;
    // Must be read before the requests below, because one of them loads the user that this test
    // looks for.
    const isFirstVisit = !getState().currentInfo.user;
    if (isFirstVisit && tenant.asksWhoseTrend) void sendRequest(myOrganizationAction.loadCurrentUserTeams);
    set(setFigure, figure);
    set(setPeriods, {});
    void sendRequest(myCommonAction.loadAuthInfo);
    void sendRequest(myOrganizationAction.loadCurrentUser, {});
    void sendRequest(myMechanicAction.loadCurrentUserParamEvaluations);
    void sendRequest(myMechanicAction.loadCurrentUserParamScores);
    if (!tenant.hidesEvaluationGroups) void sendRequest(myMechanicAction.loadCurrentUserEvaluationDashboard);
    void sendRequest(myCommonAction.loadActivityPeriodDefinitions);
    void sendRequest(myCommonAction.loadScorePeriodDefinitions);
    void sendRequest(myCommonAction.loadEvaluationPeriodDefinitions);
  }

  /** Teams have no evaluations. While a team is viewed, an activity replaces the chosen evaluation and its title. */
  override managerTitle() {
    const { currentInfo } = this.store.getState();
    const figure = figureOf(currentInfo);
    // The name counts only if `figureOf` returns the very object that is stored. A figure that it
    // puts in place of the stored one gets the general title, as does a figure that came without a
    // name.
    return (figure && figure === currentInfo.figure && figure.name) || t('navigation_detail');
  }

  override renderContent() {
    return <TrendContent />;
  }
}

function TrendContent() {
  const { Colors } = useTheme();
  const retry = useRetry<TrendState>(
    name,
    useSelector(({ currentInfo }: TrendState) => requiredRequestsOf(currentInfo)),
  );
  // Effects run in the order of these two calls. If both requests change in one render, the trend
  // is requested first, and the leaderboard effect then reads the state which that dispatch left
  // behind.
  useRequest(trendRequestOf);
  useRequest(leaderboardRequestOf);
  return (
    <View style={[styles.screen, { backgroundColor: Colors.DefaultBackground }]}>
      {retry ? <LoadFailure onRetry={retry} /> : <PerformanceChart />}
      <ManagerButton position="top" />
    </View>
  );
}

/** Sends the request that `read` derives from the state, and again whenever that changes. */
function useRequest(read: (info: TrendState['currentInfo']) => ActionRecord | null) {
  const { dispatch, getState } = useScreenStore<TrendState>();
  // Compared as text, because a request that is built anew on each call would never equal the
  // previous object. A missing request becomes the text "null", so its later arrival also counts
  // as a change.
  const requestKey = useSelector(({ currentInfo }: TrendState) => JSON.stringify(read(currentInfo)));
  const latest = useLatest(read);
  useEffect(() => {
    const request = latest.current(getState().currentInfo);
    if (request) dispatch(request);
  }, [requestKey, latest, dispatch, getState]);
}

/** Returns the request for the leaderboard of the period that is pinned in the chart. */
function leaderboardRequestOf(info: TrendState['currentInfo']): ActionRecord | null {
  const figure = figureOf(info);
  const kind = periodOf(info);
  // The pin is an index into the trends, so there is no period to ask for until they are loaded.
  // The kind is compared with null so that an id of 0 would still count.
  if (!info.trends || !figure || kind == null) return null;
  // Without a value for the pinned point, the kind of period is sent instead and flagged as such.
  // For kind 3, a point with the value 7 gives `periodCode` 7 and `isKind` false, and a missing
  // point gives 3 and true.
  const value = info.trends[pinnedIndexOf(info)]?.PeriodValue;
  const isReversed = isReversedFigure(figure, info);
  return leaderboardRequest({ figure, periodCode: value ?? kind, isKind: value == null, isReversed }, viewedOf(info));
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
