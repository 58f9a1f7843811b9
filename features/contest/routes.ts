/** What the routes of this feature are opened with; until a page has a type of its own, anything goes. */
type Params = object | undefined;

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Combination: Params;
      CombinationDetail: Params;
      CombinationDetailList: Params;
      CombinationSearch: Params;
      FashionIcons: Params;
      MyVotes: Params;
      ShareCombination: Params;
      Specification: Params;
      UserVote: Params;
    }
  }
}

export {};
