import type { Id, Topic } from '#/data/records';

export interface FeedbackParams {
  /** The topic or subtopic to select at first. Links set it. */
  categoryId?: Id;
}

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
