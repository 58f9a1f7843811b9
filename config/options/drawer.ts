import { settings } from '../settings';
import type { Row } from './Row';

export const drawerOptions = {
  /** The drawer has the tenant's own icons and colors. */
  hasOwnDrawerLook: ['Velmora*'],
  /** In root T, the screen stays in place when the drawer opens. */
  hasStillDrawer: ['Velmora*'],
  /** In root T, the sign-out button and the version don't scroll with the menu. */
  hasFixedDrawerFooter: ['Velmora*', 'Zarel*'],
  /** In root T, the drawer shows balances without their names. */
  hidesScoreNames: ['Velmora*'],
  /** Managers can send advice to their team. */
  givesAdvice: [{ theme: 'Zarel', appId: settings.zarelSecondAppId }],

  marketRoute: { 'Velmora*': 'ExternalMarket', 'Hollisbrand*': 'ExternalMarket', others: 'Market' },
  /** Null means the title of the screen. */
  goalsTitle: { 'Velmora*': null, others: 'Başarılar' },
} as const satisfies Record<string, Row>;
