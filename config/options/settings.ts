import { settings } from '../settings';
import type { Row } from './Row';

export const settingsOptions = {
  /** The help page is called by what it holds: questions that many ask. */
  namesHelpQuestions: [{ tenantId: 170, appId: settings.zarelSecondAppId }],
  /** A question shows by a sign that it can be opened, and the tabs above have a line in place of a frame. */
  hasSignedQuestions: ['Vantrel', 'Quillon', 'Rafkel*', 'Medrova*'],
  /** The search of the help page begins with its glass, and nothing stands behind the tabs. */
  hasPlainHelpSearch: ['Vantrel'],

  /** The firm's policies are no page of the settings. */
  hidesPolicies: ['Lumbek', 'Zarel*'],
  hidesLegal: ['Lumbek'],
  /** People also give and take back their consents there. */
  hasConsents: ['TuvWendax*'],
  /** Null stands for the usual title. */
  policiesTitle: { 'TuvWendax*': 'KVKK ve Onaylar', others: null },
  /** The number of the portal's page with the notice on personal data. */
  noticePage: { 'TuvWendax*': 4, others: 1 },
} as const satisfies Record<string, Row>;
