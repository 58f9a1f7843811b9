import { ids } from '../ids';
import type { Row } from './Row';

// Tenants are selected by theme key, by firm ('Velmora*' includes its test tenants), or by the tenant id in the token.

export const rewardOptions = {
  /** The groups of the market are tabs instead of a menu. */
  hasMarketTabs: [ids.lumbek],
  /** The animation of an empty market. Null means a still picture. */
  emptyMarket: { Dunmar: 'emptyShelf', 'Hollisbrand*': 'gift', 'Velmora*': 'gift', others: null },
  /** An empty market says that it opens soon. */
  opensMarketSoon: ['Hollisbrand*'],
  /** Shown when the user has too few points for a purchase. */
  lowBalanceText: { Dunmar: 'tolvex_fail', others: 'dialog_purchase_not_enough_balance' },
  /** The tab for the tenant's own goods, beside that for vouchers. Null means that there are none. */
  ownGoodsTab: { 'Solvar*': 'Quillmere', 'Velmora*': 'Tamsel Market', others: null },
  /** The active one of these tabs is underlined in `TertiaryColor`. */
  hasTertiaryTabLine: ['Solvar*'],
  /** The name of the app in messages to the support for vouchers. */
  supportName: { Velmora: 'Tamsel', others: 'Quillmere' },
  /** The tenant has to approve each purchase. */
  approvesPurchases: ['Velmora*'],
  /** A press on a badge lists each time that the user has won it. */
  opensEachBadge: ['Dunmar', 'Velmora*', 'Solvar*'],
  /** The home screen links to a ranking of the month's best users. */
  ranksMonthsBest: ['TuvWendax*'],
} as const satisfies Record<string, Row>;
