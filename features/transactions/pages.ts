import { ScoreTransactions } from './ScoreTransactions';
import { TransactionDetail } from './TransactionDetail';

export const pages = {
  ScoreTransactions: () => ScoreTransactions,
  TransactionDetail: () => TransactionDetail,
};
