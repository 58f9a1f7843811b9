import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { LeaderboardEntry, Party } from '#/data/records';
import { isDialogOpen, showCard } from '#/ui-kit/dialog';
import { activeRouteName } from '#/ui-kit/navigation';
import { useLatest } from '#/ui-kit/useLatest';
import { PartyCard, type PartyCardProps, type PartyPictures } from './PartyCard';

export type DescribedParty = Pick<PartyCardProps, 'party' | 'isSelf' | 'level'>;

interface Popup extends PartyPictures {
  /** Loads the details of a pressed row's party. If it returns null, no card opens. */
  describe: (party: Party) => Promise<DescribedParty | null>;
  renderValues: (row: LeaderboardEntry) => ReactNode;
}

/**
 * Returns a function that opens the card of a pressed row. Only the last press counts, and no card opens over another
 * screen or a dialog that the user has opened meanwhile.
 */
export function usePartyPopup(popup: Popup) {
  const [isLoading, setLoading] = useState(false);
  const latest = useLatest(popup);

  const lastPress = useRef<object | null>(null);
  useEffect(() => () => void (lastPress.current = null), []);

  // A stable function, so that the memoized rows don't render again.
  const [open] = useState(() => async (row: LeaderboardEntry) => {
    if (!row.Party) return;
    const route = activeRouteName();
    const press = (lastPress.current = {});
    setLoading(true);
    const found = await latest.current.describe(row.Party);
    if (lastPress.current !== press) return;
    setLoading(false);
    if (!found || activeRouteName() !== route || isDialogOpen()) return;
    const { renderValues, defaultImageUri, defaultGroupImageUri } = latest.current;
    const ranked = found.party.PartyUId === row.Party.PartyUId ? undefined : row.Party;
    showCard(
      found.party.Name,
      <PartyCard {...found} {...{ ranked, defaultImageUri, defaultGroupImageUri }}>
        {renderValues(row)}
      </PartyCard>,
    );
  });
  return { open, isLoading };
}
