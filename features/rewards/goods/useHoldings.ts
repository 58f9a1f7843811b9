import { useEffect, useRef } from 'react';
import { useSelector, useStore } from 'react-redux';
import type { ScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { PagedResult, UserReward } from '#/data/records';
import { useIsInFront } from '#/ui-kit/useIsInFront';

const { loadCurrentUserRewardsByRewardUId: loadHoldings } = myMechanicAction;
type Query = Parameters<typeof loadHoldings.trigger>[0];

interface HoldingsState {
  currentInfo: { holdings: PagedResult<UserReward> | null };
}

/**
 * Asks for all that the signed-in person holds of one kind, and opens it when it is there, unless they have gone on to
 * another page meanwhile.
 */
export function useHoldings(open: (holdings: readonly UserReward[]) => void): (query: Query) => void {
  const store = useStore() as ScreenStore;
  const isInFront = useIsInFront();
  const holdings = useSelector(({ currentInfo }: HoldingsState) => currentInfo.holdings);
  const last = useRef(holdings);
  useEffect(() => {
    if (last.current === holdings) return;
    last.current = holdings;
    if (holdings?.Data?.length && isInFront) open(holdings.Data);
  });
  return (query) => void store.ask(loadHoldings, query);
}
