export interface GoodsParams {
  /** From pages about purchases; the empty page then shows a market. */
  isGood?: boolean;
}

export interface BadgesParams {
  /** Whose badges, if not one's own. */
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
