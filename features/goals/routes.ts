/** The parameters of these routes have no type yet. */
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
