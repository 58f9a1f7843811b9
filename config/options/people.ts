import { ids } from '../ids';
import { settings } from '../settings';
import type { Row } from './Row';

// Tenants are selected by theme key, by firm ('Velmora*' includes its test tenants), or by the tenant id in the token.

export const peopleOptions = {
  /** A press on a user in a ranking also shows their level. */
  showsLevels: ['Dunmar*'],
  /** Rankings don't link to the profiles of colleagues. */
  hidesProfiles: [{ appId: settings.dataEntryAppId }],
  /** The profiles of colleagues have no button for a duel. */
  hidesDuelInvitation: ['Zarel*', 'Solvar*', 'DunmarIfa'],
  /** Profiles don't show what a user has bought. */
  hidesGoodsInProfile: [ids.tuvWendax, { appId: settings.dataEntryAppId }, 'DunmarIfa'],
  /** Profiles show the balance, with the total earned in a tooltip. In root T, others only show the total. */
  explainsEarnedScores: ['Zarel*'],
  /** Profiles and the drawer show the user's level. */
  hasSegmentLevels: ['Velmora*'],
  /** The user's own profile has statistics about quizzes and duels. */
  hasQuizStatistics: { DunmarIfa: false, 'Dunmar*': true, others: false },
  /** A press on the points shows where they come from. */
  opensScoreDetails: ['Dunmar*'],
  /** The user's own profile contains their payment card. */
  hasPaymentCard: [
    { theme: 'Zarel', tenantId: ids.tuvWendax },
    { theme: 'Zarel', tenantId: ids.zarel },
  ],
  /** In roots E and V, users can switch to another app in their profile. */
  switchesApps: ['Solvar*'],
  /** In root T, users can do so unless this is set. */
  hidesAppSelection: [ids.tuvWendax, ids.zarel],
  /** In root T, users can't change their password in their profile. */
  hidesPasswordInProfile: ['TuvWendax*', 'Zarel*', 'Orvik'],
} as const satisfies Record<string, Row>;
