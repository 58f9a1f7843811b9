import type { Id, Topic } from '#/data/records';

export interface FeedbackParams {
  /** The topic or sub-topic that is chosen at first; a link brings it. */
  categoryId?: Id;
}

/** A ticket as the list had it. */
export interface TicketParams {
  topic: Topic;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Feedback: FeedbackParams | undefined;
      FeedbackDetail: TicketParams | undefined;
      FeedbackReply: TicketParams | undefined;
      GiveAdvice: FeedbackParams | undefined;
      MyFeedback: object | undefined;
    }
  }
}
