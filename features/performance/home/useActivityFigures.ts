import { catchError, EMPTY, map, merge, type Observable, of, switchMap } from 'rxjs';
import { myMechanicApi as api } from '#/data/mechanic';
import type { Id, LeaderboardEntry, TrendPoint } from '#/data/records';
import { useLoaded } from '../useLoaded';

interface Question {
  activityUId: string;
  periodCode: Id | null;
  /** A member at whom a manager looks; null for oneself. */
  userUId: string | null;
  managerUId: string | undefined;
  /** A colleague, of whom everybody may see the trend. */
  teammateUId?: string;
}

export interface ActivityFigures {
  /** The latest period; null where there is none. */
  point: TrendPoint | null;
  leaderboard: LeaderboardEntry[] | null;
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

function load(question: Question, periodCode: Id): Observable<ActivityFigures> {
  return trendOf(question, periodCode).pipe(
    switchMap((trend) => {
      const point = trend?.at(-1) ?? null;
      const value = point?.PeriodValue;
      const ranked =
        value == null
          ? EMPTY
          : leaderboardOf(question, value).pipe(
              map((leaderboard) => ({ point, leaderboard })),
              // Without a rank the card still has its value.
              catchError(() => EMPTY),
            );
      return merge(of({ point, leaderboard: null }), ranked);
    }),
  );
}

/** How somebody does in one activity. */
export const useActivityFigures = (question: Question) =>
  useLoaded(question.periodCode ? JSON.stringify(question) : '', () => load(question, question.periodCode ?? ''), 'sales');
