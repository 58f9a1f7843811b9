declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Puzzle: undefined;
      Wheel: undefined;
    }
  }
}

export {};
