import type { Mission } from '#/data/records';

type Ranked = Pick<Mission, 'SourceUType' | 'StatisticPartyUType'>;

/** Returns `USR` if the mission ranks users. Anything else means teams. */
function rankedPartyType({ SourceUType, StatisticPartyUType }: Ranked): string | undefined {
  return SourceUType || StatisticPartyUType;
}

export function ranksPersons(mission: Ranked): boolean {
  return rankedPartyType(mission) === 'USR';
}

const closedStatuses = ['END', 'CNL', 'FIN'];

/** A mission that is neither closed nor running (`CON`) waits for approval. */
export function isClosed({ Status }: Pick<Mission, 'Status'>): boolean {
  return closedStatuses.includes(Status ?? '');
}
