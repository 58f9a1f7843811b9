import { MyFeedback } from './list/MyFeedback';
import { FeedbackDetail } from './conversation/FeedbackDetail';
import { FeedbackReply } from './writing/FeedbackReply';
import { Feedback } from './writing/Feedback';

export const screens = {
  MyFeedback: () => MyFeedback,
  FeedbackDetail: () => FeedbackDetail,
  FeedbackReply: () => FeedbackReply,
  Feedback: () => Feedback,
};
