import { map, type Observable } from 'rxjs';
import { myMechanicApi as api } from '#/data/mechanic';
import type { Activity, Id, LeaderboardEntry, TrendPoint } from '#/data/records';
import { useLoadStatus } from '#/ui-kit/loadStatus';
import { useAsyncData } from '#/ui-kit/useAsyncData';

interface ActivityQuery {
  activityUId: string;
  periodCode: Id | null;
  /** The member whom a manager views, or null. */
  userUId: string | null;
  managerUId: string | undefined;
  /** A colleague, whose trend all users may see. */
  teammateUId?: string;
}

function trendOf({ activityUId, userUId, teammateUId }: ActivityQuery, periodCode: Id): Observable<TrendPoint[]> {
  if (teammateUId) {
    const shownUId = userUId ?? teammateUId;
    return api.getTeammateUserActivityTypeTrend({ activityUId, periodCode, userUId: shownUId, topActivityCount: 1 });
  }
  return userUId
    ? api.getUserActivityTypeTrend({ activityUId, periodCode, userUId, topActivityCount: 1 })
    : api.getCurrentUserActivityTypeTrend({ activityUId, periodCode });
}

function leaderboardOf(query: ActivityQuery, periodCode: Id): Observable<LeaderboardEntry[]> {
  const { activityUId, userUId, managerUId, teammateUId } = query;
  return userUId && !teammateUId
    ? api.getUserActivityTypeLeaderboard({ activityUId, periodCode, userUId, managedPartyUId: managerUId })
    : api.getCurrentUserActivityTypeLeaderboard({ activityUId, periodCode });
}

/**
 * Loads the latest period of an activity, and then the rank of `partyUId` in its leaderboard. `point` is null if there is
 * no period.
 */
export function useActivityFigures(query: ActivityQuery, activity: Activity, partyUId: string | undefined) {
  const queryKey = JSON.stringify(query);
  const { periodCode } = query;
  const trend = useAsyncData(periodCode ? queryKey : '', () => trendOf(query, periodCode ?? ''), {
    resetKey: activity,
    tag: 'sales',
  });
  const point = trend.data && (trend.data.at(-1) ?? null);
  const ranked = point?.PeriodValue;
  // Keeps only the rank, because a leaderboard can list thousands of users.
  const rankOf = (rows: readonly LeaderboardEntry[]) => rows.find(({ Party }) => Party?.PartyUId === partyUId)?.Rank;
  const ranking = useAsyncData(
    ranked == null || !partyUId ? '' : `${ranked} ${partyUId} ${queryKey}`,
    () => leaderboardOf(query, ranked ?? '').pipe(map((rows) => ({ rank: rankOf(rows) }))),
    { resetKey: point, changeKey: JSON.stringify(point), tag: 'sales' },
  );
  // Without a `periodCode`, the kinds of periods are loading, have failed to load, or the tenant has none.
  const periods = useLoadStatus();
  if (!periodCode) {
    const { isLoading, retry } = periods;
    return { point: isLoading ? undefined : null, hasFailed: !!retry, retry: retry ?? undefined };
  }
  // If only the leaderboard fails, show the value without a rank.
  return { point, hasFailed: trend.data === null, rank: ranking.data?.rank, retry: trend.retry };
}
