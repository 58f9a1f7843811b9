import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const feedback = {
  pages: {
    Feedback: page('Feedback'),
    FeedbackDetail: page('FeedbackDetail'),
    FeedbackReply: page('FeedbackReply'),
    MyFeedback: page('MyFeedback'),
  },
} satisfies Feature;
