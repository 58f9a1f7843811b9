import { ids } from '../ids';
import { settings } from '../settings';
import type { Row } from './Row';

export const settingsOptions = {
  /** The title of the help screen is "Frequently asked questions". */
  namesHelpQuestions: [{ tenantId: ids.zarel, appId: settings.zarelSecondAppId }],
  /** Questions have a plus icon, and the tabs above them are underlined instead of framed. */
  hasPlusIconsInHelp: ['Vantrel', 'Quillon', 'Rafkel*', 'Medrova*'],
  /** On the help screen, the search icon is on the left, and the tabs have no background. */
  hasPlainHelpSearch: ['Vantrel'],

  /** The settings don't link to the tenant's policies. */
  hidesPolicies: ['Lumbek', 'Zarel*'],
  hidesLegal: ['Lumbek'],
  /** Users can also give and withdraw their consents on the screen of the policies. */
  hasConsents: ['TuvWendax*'],
  /** Null means the default title. */
  policiesTitle: { 'TuvWendax*': 'KVKK ve Onaylar', others: null },
  /** The number of the policy page at the portal that contains the privacy notice. */
  noticePage: { 'TuvWendax*': 4, others: 1 },
} as const satisfies Record<string, Row>;
