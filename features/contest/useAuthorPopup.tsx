import type { LeaderboardEntry, Party, User } from '#/data/records';
import { loadParty } from '#/features/rankings/loadParty';
import { usePartyPopup } from '#/features/rankings/usePartyPopup';
import { TaskValues } from '#/features/rankings/TaskValues';
import { useLatest } from '#/ui-kit/useLatest';

const renderValues = (row: LeaderboardEntry) => (row.ValueInfos?.length ? <TaskValues row={row} /> : null);

/** Opens a popup about an outfit's author. If details can't be loaded, it shows what the outfit says. */
export function useAuthorPopup(user: User | null | undefined) {
  const latest = useLatest(user);
  const describe = async (party: Party) => ({
    party: (await loadParty(party)) ?? party,
    isSelf: latest.current?.PartyUId === party.PartyUId,
  });
  return usePartyPopup({ describe, renderValues });
}
