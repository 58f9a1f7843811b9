import { settings } from '../settings';
import type { Row } from './Row';

export const settingsTraits = {
  /** The help page is called by what it holds: questions that many ask. */
  namesHelpQuestions: [{ tenantId: 170, appId: settings.zarelSecondAppId }],
  /** A question shows by a sign that it can be opened, and the tabs above have a line in place of a frame. */
  hasSignedQuestions: ['Vantrel', 'Quillon', 'Rafkel*', 'Medrova*'],
  /** The search of the help page begins with its glass, and nothing stands behind the tabs. */
  hasPlainHelpSearch: ['Vantrel'],
} as const satisfies Record<string, Row>;
