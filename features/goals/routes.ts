/** What the routes of this feature are opened with; until a page has a type of its own, anything goes. */
type Params = object | undefined;

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      BusinessGoals: Params;
      BusinessGoalsStack: Params;
    }
  }
}

export {};
