import { settings } from '../settings';
import type { Row } from './Row';

export const peopleTraits = {
  /** Those who are pressed in a ranking show their level. */
  showsLevels: ['Dunmar*'],
  /** People have no profiles. */
  hidesProfiles: [{ appId: settings.dataEntryAppId }],
  /** A colleague's profile has no button that invites them to a duel. */
  hidesDuelInvitation: ['Zarel*', 'Solvar*', 'DunmarIfa'],
  /** What somebody has bought does not stand in their profile. */
  hidesGoodsInProfile: [390, { appId: settings.dataEntryAppId }, 'DunmarIfa'],
  /** Beside the balances in a profile stands what has been earned altogether. */
  explainsEarnedScores: ['Zarel*'],
  /** People rise through levels that their profile and the drawer show. */
  hasSegmentLevels: ['Velmora*'],
} as const satisfies Record<string, Row>;
