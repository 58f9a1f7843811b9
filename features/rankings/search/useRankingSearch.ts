import { useCallback, useEffect, useRef } from 'react';
import type { LeaderboardEntry } from '#/data/records';
import { createEmitter } from '#/platform/createEmitter';
import { navigate } from '#/ui-kit/navigation';
import { useScreenFocusEffect } from '#/ui-kit/useIsScreenFocused';
import type { SearchOptions } from '../routes';

type Ranking = readonly LeaderboardEntry[];

/** Emits the new rows when the searched leaderboard has been refetched. */
export const rankingUpdated = createEmitter<Ranking>();

/** Returns a function that opens the search. Later changes of `ranking` also update the open search. */
export function useRankingSearch(ranking: Ranking | null | undefined): (appearance: SearchOptions) => void {
  const isSearched = useRef(false);
  useScreenFocusEffect(
    useCallback(() => {
      isSearched.current = false;
      return () => undefined;
    }, []),
  );
  useEffect(() => {
    if (isSearched.current && ranking) rankingUpdated.emit(ranking);
  }, [ranking]);
  return useCallback(
    (appearance) => {
      isSearched.current = true;
      navigate('LeaderboardSearch', { leaderboard: ranking ?? [], ...appearance });
    },
    [ranking],
  );
}
