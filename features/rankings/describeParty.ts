import type { Party } from '#/data/records';
import { tenant } from '#/ui-kit/theme';
import { loadLevelOf, loadOwnLevel, loadParty } from './loadParty';
import type { DescribedParty } from './usePartyPopup';

type User = Party | null | undefined;

const isSame = (user: User, party: Party) => user?.PartyUId === party.PartyUId;

/** Whoever is pressed in a mission's ranking. What can't be loaded is left to what the row itself knows. */
export async function describeRanked(party: Party, user: User): Promise<DescribedParty> {
  const record = await loadParty(party);
  if (!tenant.showsLevels || party.PartyUType === 'GRP') return { party: record ?? party, isSelf: isSame(user, party) };
  if (record && user && isSame(user, party)) return { party: user, level: await loadOwnLevel() };
  return { party: record ?? party, level: await loadLevelOf(party.PartyUId) };
}

/** The same in rankings of teams and of quizzes, where also a team can have a level. */
export async function describeTeam(party: Party, user: User): Promise<DescribedParty> {
  if (user && isSame(user, party)) {
    return tenant.showsLevels ? { party: user, level: await loadOwnLevel() } : { party: user, isSelf: true };
  }
  const record = await loadParty(party);
  return { party: record ?? party, level: tenant.showsLevels ? await loadLevelOf(party.PartyUId) : null };
}
