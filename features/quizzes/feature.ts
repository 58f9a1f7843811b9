import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const quizzes = {
  pages: {
    Arenas: page('Arenas'),
    Forms: page('Forms'),
    Quiz: page('Quiz'),
    QuizInfo: page('QuizInfo'),
    QuizLeaderboard: page('QuizLeaderboard'),
    QuizResult: page('QuizResult'),
    QuizRewards: page('QuizRewards'),
    StartQuiz: page('StartQuiz'),
  },
  gallery: { Quizzes: async () => (await import('./play/questionEntries')).questionEntries },
} satisfies Feature;
