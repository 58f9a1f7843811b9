import { settings } from '../settings';
import type { Row } from './Row';

export const drawerOptions = {
  /** Drawings and colours of its own. */
  hasOwnDrawerLook: ['Velmora*'],
  /** Pages don't move when the drawer opens, in the tabbed shell. */
  hasStillDrawer: ['Velmora*'],
  /** Signing out and the version stay in view below the menu, in the tabbed shell. */
  hasFixedDrawerFooter: ['Velmora*', 'Zarel*'],
  /** Balances stand without their names, in the tabbed shell. */
  hidesScoreNames: ['Velmora*'],
  /** Managers give advice to their team. */
  givesAdvice: [{ theme: 'Zarel', appId: settings.zarelSecondAppId }],

  marketRoute: { 'Velmora*': 'ExternalMarket', 'Hollisbrand*': 'ExternalMarket', others: 'Market' },
  /** Null stands for the title of the page. */
  goalsTitle: { 'Velmora*': null, others: 'Başarılar' },
} as const satisfies Record<string, Row>;
