import type { DateTimeText } from '#/data/records';

export interface HelpParams {
  /** The tab that is open at first; a link brings it. */
  hashtag?: string;
}

export interface WebPageParams {
  /** Shown as it stands. Without it the number counts. */
  url?: string;
  /** One of the firm's or the product's own pages, "1" to "5". */
  itemId?: string;
  name?: string;
}

/** What a mission says about taking part. */
export interface TermsConditionsParams {
  Specification?: string | null;
  BeginTime?: DateTimeText | null;
}

export interface PDFViewParams {
  url?: string;
  /** A file that the server keeps; a link brings it. */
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
