import type { Mission } from '#/data/records';

type Ranked = Pick<Mission, 'SourceUType' | 'StatisticPartyUType'>;

/** The type of the parties that stand in a mission's ranking: "USR" persons, anything else teams. */
function rankedPartyType({ SourceUType, StatisticPartyUType }: Ranked): string | undefined {
  return SourceUType || StatisticPartyUType;
}

export function ranksPersons(mission: Ranked): boolean {
  return rankedPartyType(mission) === 'USR';
}

const closedStatuses = ['END', 'CNL', 'FIN'];

/** Whether a mission is over for good; one that is neither this nor running waits for an approval. */
export function isClosed({ Status }: Pick<Mission, 'Status'>): boolean {
  return closedStatuses.includes(Status ?? '');
}
