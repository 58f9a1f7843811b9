import { ScoreTransactions } from './ScoreTransactions';
import { TransactionDetail } from './TransactionDetail';

export const screens = {
  ScoreTransactions: () => ScoreTransactions,
  TransactionDetail: () => TransactionDetail,
};
