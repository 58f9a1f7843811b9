import type { Party } from '#/data/records';
import { tenant } from '#/ui-kit/theme';
import { loadLevelOf, loadOwnLevel, loadParty } from './loadParty';
import type { DescribedParty } from './usePartyPopup';

type User = Party | null | undefined;

const isSame = (user: User, party: Party) => user?.PartyUId === party.PartyUId;

/** Returns the card's content for a party in a mission's leaderboard. If it can't be loaded, the row's data is used. */
export async function describeMissionParty(party: Party, user: User): Promise<DescribedParty> {
  const record = await loadParty(party);
  if (!tenant.showsLevels || party.PartyUType === 'GRP') return { party: record ?? party, isSelf: isSame(user, party) };
  if (record && user && isSame(user, party)) return { party: user, level: await loadOwnLevel() };
  return { party: record ?? party, level: await loadLevelOf(party.PartyUId) };
}

/** The same for leaderboards of teams and quizzes, where teams can have a level, too. */
export async function describeParty(party: Party, user: User): Promise<DescribedParty> {
  if (user && isSame(user, party)) {
    return tenant.showsLevels ? { party: user, level: await loadOwnLevel() } : { party: user, isSelf: true };
  }
  const record = await loadParty(party);
  return { party: record ?? party, level: tenant.showsLevels ? await loadLevelOf(party.PartyUId) : null };
}
