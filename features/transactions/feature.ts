import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';

const screen = lazyScreens(() => import('./screens'));

export const transactions = {
  screens: {
    ScoreTransactions: screen('ScoreTransactions'),
    TransactionDetail: screen('TransactionDetail'),
  },
} satisfies Feature;
