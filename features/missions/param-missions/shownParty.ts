import type { LevelPageProps } from './LevelPage';

type Shown = Pick<LevelPageProps, 'mission' | 'referencePartyUId' | 'user'>;

/** Whose standing a level's page tells. Of somebody who has only begun, the mission may not say it. */
export const shownParty = ({ mission, referencePartyUId, user }: Shown): string | undefined =>
  mission?.Stat?.PartyUId ?? (referencePartyUId || user?.PartyUId);
