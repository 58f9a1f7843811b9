import { useCallback, useEffect, useRef } from 'react';
import type { LeaderboardEntry } from '#/data/records';
import { createEmitter } from '#/platform/createEmitter';
import { navigate } from '#/ui-kit/navigation';
import { useScreenFocusEffect } from '#/ui-kit/useIsScreenFocused';
import type { SearchLooks } from '../routes';

type Ranking = readonly LeaderboardEntry[];

/** The page whose ranking is searched has got newer rows. */
export const rankingRenewed = createEmitter<Ranking>();

/** Opens the search in a ranking, which goes on changing with the one here. */
export function useRankingSearch(ranking: Ranking | null | undefined): (appearance: SearchLooks) => void {
  const isSearched = useRef(false);
  useScreenFocusEffect(
    useCallback(() => {
      isSearched.current = false;
      return () => undefined;
    }, []),
  );
  useEffect(() => {
    if (isSearched.current && ranking) rankingRenewed.emit(ranking);
  }, [ranking]);
  return useCallback(
    (appearance) => {
      isSearched.current = true;
      navigate('LeaderboardSearch', { leaderboard: ranking ?? [], ...appearance });
    },
    [ranking],
  );
}
