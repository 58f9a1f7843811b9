import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';

const screen = lazyScreens(() => import('./screens'));

export const feedback = {
  screens: {
    Feedback: screen('Feedback'),
    FeedbackDetail: screen('FeedbackDetail'),
    FeedbackReply: screen('FeedbackReply'),
    MyFeedback: screen('MyFeedback'),
  },
} satisfies Feature;
