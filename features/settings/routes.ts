/** What the routes of this feature are opened with; until a page has a type of its own, anything goes. */
type Params = object | undefined;

export interface HelpParams {
  /** The tab that is open at first; a link brings it. */
  hashtag?: string;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Documents: Params;
      Help: HelpParams | undefined;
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
