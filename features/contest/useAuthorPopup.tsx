import type { LeaderboardEntry, Party, User } from '#/data/records';
import { loadParty } from '#/features/rankings/loadParty';
import { usePartyPopup } from '#/features/rankings/usePartyPopup';
import { TaskValues } from '#/features/rankings/TaskValues';
import { useLatest } from '#/ui-kit/useLatest';

const renderValues = (row: LeaderboardEntry) => (row.ValueInfos?.length ? <TaskValues row={row} /> : null);

/** Tells who has sent an outfit. What can't be loaded is left to what the outfit itself knows. */
export function useAuthorPopup(user: User | null | undefined) {
  const latest = useLatest(user);
  const describe = async (party: Party) => ({
    party: (await loadParty(party)) ?? party,
    isSelf: latest.current?.PartyUId === party.PartyUId,
  });
  return usePartyPopup({ describe, renderValues });
}
