declare global {
  namespace ReactNavigation {
    interface RootParamList {
      ScoreTransactions: undefined;
      Transaction: undefined;
      TransactionDetail: undefined;
    }
  }
}

export {};
