import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const quizzes: Feature = {
  pages: {
    Forms: page('Forms'),
    Quiz: page('Quiz'),
    QuizRewards: page('QuizRewards'),
    StartQuiz: page('StartQuiz'),
  },
  gallery: { Quizzes: async () => (await import('./play/questionEntries')).questionEntries },
};
