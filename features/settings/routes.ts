/** What the routes of this feature are opened with; until a page has a type of its own, anything goes. */
type Params = object | undefined;

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Documents: Params;
      Help: Params;
      Licenses: Params;
      NotificationSettings: Params;
      PDFView: Params;
      Policies: Params;
      Settings: Params;
      TermsConditions: Params;
      WebPage: Params;
    }
  }
}

export {};
