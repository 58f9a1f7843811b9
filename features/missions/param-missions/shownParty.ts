import type { LevelPageProps } from './LevelPage';

type Shown = Pick<LevelPageProps, 'mission' | 'referencePartyUId' | 'user'>;

/** Returns the party whose rank a level's page shows. The mission may not name it before there is any progress. */
export const shownParty = ({ mission, referencePartyUId, user }: Shown): string | undefined =>
  mission?.Stat?.PartyUId ?? (referencePartyUId || user?.PartyUId);
