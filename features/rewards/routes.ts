export interface GoodsParams {
  /** True if a screen about purchases opens this one. Its empty state then shows a market. */
  isGood?: boolean;
}

export interface BadgesParams {
  /** The colleague whose badges to show. Without it, they are the user's own. */
  userUId?: string;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Badges: BadgesParams | undefined;
      ChangeScore: undefined;
      ExternalMarket: undefined;
      Goods: GoodsParams | undefined;
      Market: undefined;
      MarketInterlink: undefined;
    }
  }
}
