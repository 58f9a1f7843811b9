import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { LeaderboardEntry, Party } from '#/data/records';
import { isDialogOpen, showCard } from '#/ui-kit/dialog';
import { activeRouteName } from '#/ui-kit/navigation';
import { useLatest } from '#/ui-kit/useLatest';
import { PartyCard, type PartyCardProps, type PartyPictures } from './PartyCard';

export type DescribedParty = Pick<PartyCardProps, 'party' | 'isSelf' | 'level'>;

interface Popup extends PartyPictures {
  /** Loads what is to be said about the party of a pressed row; null opens nothing. */
  describe: (party: Party) => Promise<DescribedParty | null>;
  renderValues: (row: LeaderboardEntry) => ReactNode;
}

/**
 * Opens the card of whoever is pressed in a ranking. Only the last press counts, and nothing opens over a page that
 * somebody has gone on to meanwhile, or in place of a dialog.
 */
export function usePartyPopup(popup: Popup) {
  const [isLoading, setLoading] = useState(false);
  const latest = useLatest(popup);

  const lastPress = useRef<object | null>(null);
  useEffect(() => () => void (lastPress.current = null), []);

  // The same function for the life of the list, so that its rows need not be drawn again.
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
