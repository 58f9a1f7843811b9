import type { Row } from './Row';

export const rewardOptions = {
  /** The market's groups stand side by side instead of in a menu. */
  hasMarketTabs: [380],
  /** What moves in an empty market; others see a drawing. */
  emptyMarket: { Dunmar: 'emptyShelf', 'Hollisbrand*': 'gift', 'Velmora*': 'gift', others: null },
  /** The market is still being filled. */
  opensMarketSoon: ['Hollisbrand*'],
  /** What somebody hears who has too few points for a purchase. */
  lowBalanceText: { Dunmar: 'tolvex_fail', others: 'dialog_purchase_not_enough_balance' },
  /** Beside the vouchers there are the firm's own goods, under this name. */
  ownGoodsTab: { 'Solvar*': 'Quillmere', 'Velmora*': 'Tamsel Market', others: null },
  /** The chosen one of both is underlined in the third colour. */
  hasTertiaryTabLine: ['Solvar*'],
  /** What the people who help with vouchers know this application as. */
  supportName: { Velmora: 'Tamsel', others: 'Quillmere' },
  /** A purchase is complete once somebody at the firm has approved it. */
  approvesPurchases: ['Velmora*'],
  /** A badge won several times tells when, each time. */
  opensEachBadge: ['Dunmar', 'Velmora*', 'Solvar*'],
  /** People look forward to the table of the month's best. */
  ranksMonthsBest: ['TuvWendax*'],
} as const satisfies Record<string, Row>;
