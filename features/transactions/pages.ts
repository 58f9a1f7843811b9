export { ScoreTransactions } from './ScoreTransactions';
export { TransactionDetail } from './TransactionDetail';
