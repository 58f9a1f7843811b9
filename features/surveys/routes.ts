declare global {
  namespace ReactNavigation {
    interface RootParamList {
      NewSurvey: undefined;
      Survey: undefined;
    }
  }
}

export {};
