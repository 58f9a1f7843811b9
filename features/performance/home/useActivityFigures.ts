import { useEffect, useState } from 'react';
import { catchError, EMPTY, map, merge, type Observable, of, switchMap } from 'rxjs';
import { myMechanicApi as api } from '#/data/mechanic';
import type { Id, LeaderboardEntry, TrendPoint } from '#/data/records';

interface Question {
  activityUId: string;
  periodCode: Id | null;
  /** A member at whom a manager looks; null for oneself. */
  userUId: string | null;
  managerUId: string | undefined;
}

export interface ActivityFigures {
  /** The latest period; null where there is none. */
  point: TrendPoint | null;
  leaderboard: LeaderboardEntry[] | null;
}

function trendOf({ activityUId, userUId }: Question, periodCode: Id): Observable<TrendPoint[]> {
  return userUId
    ? api.getUserActivityTypeTrend({ activityUId, periodCode, userUId, topActivityCount: 1 })
    : api.getCurrentUserActivityTypeTrend({ activityUId, periodCode });
}

function leaderboardOf({ activityUId, userUId, managerUId }: Question, periodCode: Id): Observable<LeaderboardEntry[]> {
  return userUId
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

/** How somebody does in one activity. Undefined while that is loading, null after a failure. */
export function useActivityFigures({ activityUId, periodCode, userUId, managerUId }: Question) {
  const [figures, setFigures] = useState<ActivityFigures | null>();
  const [attempt, setAttempt] = useState(0);
  useEffect(() => {
    setFigures(undefined);
    if (periodCode == null || periodCode === '') return;
    const question = { activityUId, periodCode, userUId, managerUId };
    const running = load(question, periodCode).subscribe({ next: setFigures, error: () => setFigures(null) });
    return () => running.unsubscribe();
  }, [activityUId, periodCode, userUId, managerUId, attempt]);
  return { figures, retry: () => setAttempt(attempt + 1) };
}
