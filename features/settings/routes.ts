import type { DateTimeText } from '#/data/records';

export interface HelpParams {
  /** The tab to open first, as named in a link. */
  hashtag?: string;
}

export interface WebPageParams {
  /** The address of the page. Without one, `itemId` is used. */
  url?: string;
  /** The number of a page of the tenant or the product, "1" to "5". */
  itemId?: string;
  name?: string;
}

/** The conditions for taking part in a mission. */
export interface TermsConditionsParams {
  Specification?: string | null;
  BeginTime?: DateTimeText | null;
}

export interface PDFViewParams {
  url?: string;
  /** The id of a file on the server, as named in a link. */
  blobId?: string;
  title?: string;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Documents: object | undefined;
      Help: HelpParams | undefined;
      Licenses: object | undefined;
      NotificationSettings: object | undefined;
      PDFView: PDFViewParams | undefined;
      Policies: object | undefined;
      Settings: object | undefined;
      TermsConditions: TermsConditionsParams | undefined;
      WebPage: WebPageParams | undefined;
    }
  }
}
