export { MyFeedback } from './list/MyFeedback';
export { FeedbackDetail } from './conversation/FeedbackDetail';
export { FeedbackReply } from './writing/FeedbackReply';
export { Feedback } from './writing/Feedback';
