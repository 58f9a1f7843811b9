import type { Row } from './Row';

export const rewardTraits = {
  /** The market's groups stand side by side instead of in a menu. */
  hasMarketTabs: [380],
  /** The market is still being filled. */
  opensMarketSoon: ['Hollisbrand*'],
  /** What somebody hears who has too few points for a purchase. */
  lowBalanceText: { Dunmar: 'tolvex_fail', others: 'dialog_purchase_not_enough_balance' },
} as const satisfies Record<string, Row>;
