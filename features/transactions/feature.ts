import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const transactions = {
  pages: {
    ScoreTransactions: page('ScoreTransactions'),
    TransactionDetail: page('TransactionDetail'),
  },
} satisfies Feature;
