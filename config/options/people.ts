import { settings } from '../settings';
import type { Row } from './Row';

export const peopleOptions = {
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
  /** Figures about quizzes and duels stand in one's own profile. */
  hasQuizStatistics: { DunmarIfa: false, 'Dunmar*': true, others: false },
  /** A press on the points tells where they have come from. */
  opensScoreDetails: ['Dunmar*'],
  /** People keep the details of their payment card. */
  hasPaymentCard: [
    { theme: 'Zarel', tenantId: 390 },
    { theme: 'Zarel', tenantId: 170 },
  ],
  /** In the entry shell, one's own profile leads to one's other applications. */
  switchesApps: ['Solvar*'],
  /** In the tabbed shell it does so for all others. */
  hidesAppSelection: [390, 170],
  /** In the tabbed shell, one's own profile has no way to another password. */
  hidesPasswordInProfile: ['TuvWendax*', 'Zarel', 'ZarelPVY', 'Orvik'],
} as const satisfies Record<string, Row>;
