import type { Observable } from 'rxjs';
import { myMechanicApi as api } from '#/data/mechanic';
import type { Activity, Id, LeaderboardEntry, TrendPoint } from '#/data/records';
import { useLoad } from '#/ui-kit/failedLoad';
import { useLoaded } from '#/ui-kit/useLoaded';

interface Question {
  activityUId: string;
  periodCode: Id | null;
  /** A member at whom a manager looks; null for oneself. */
  userUId: string | null;
  managerUId: string | undefined;
  /** A colleague, of whom everybody may see the trend. */
  teammateUId?: string;
}

function trendOf({ activityUId, userUId, teammateUId }: Question, periodCode: Id): Observable<TrendPoint[]> {
  if (teammateUId) {
    const shownUId = userUId ?? teammateUId;
    return api.getTeammateUserActivityTypeTrend({ activityUId, periodCode, userUId: shownUId, topActivityCount: 1 });
  }
  return userUId
    ? api.getUserActivityTypeTrend({ activityUId, periodCode, userUId, topActivityCount: 1 })
    : api.getCurrentUserActivityTypeTrend({ activityUId, periodCode });
}

function leaderboardOf(question: Question, periodCode: Id): Observable<LeaderboardEntry[]> {
  const { activityUId, userUId, managerUId, teammateUId } = question;
  return userUId && !teammateUId
    ? api.getUserActivityTypeLeaderboard({ activityUId, periodCode, userUId, managedPartyUId: managerUId })
    : api.getCurrentUserActivityTypeLeaderboard({ activityUId, periodCode });
}

/** How somebody does in one activity: the latest period, or null where there is none, and then its ranking. */
export function useActivityFigures(question: Question, activity: Activity) {
  const about = JSON.stringify(question);
  const reasons = { resetKey: activity, tag: 'sales' } as const;
  const { periodCode } = question;
  const trend = useLoaded(periodCode ? about : '', () => trendOf(question, periodCode ?? ''), reasons);
  const point = trend.answer && (trend.answer.at(-1) ?? null);
  const ranked = point?.PeriodValue;
  const ranking = useLoaded(
    ranked == null ? '' : `${ranked} ${about}`,
    () => leaderboardOf(question, ranked ?? ''),
    reasons,
  );
  // Nobody knows of a period: it is on its way, could not be loaded, or there is none.
  const periods = useLoad();
  if (!periodCode) {
    const { isComing, retry } = periods;
    return { point: isComing ? undefined : null, hasFailed: !!retry, retry: retry ?? undefined };
  }
  // Without a rank there is still the value.
  return { point, hasFailed: trend.answer === null, leaderboard: ranking.answer, retry: trend.retry };
}
