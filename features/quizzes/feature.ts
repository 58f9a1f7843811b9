import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';

const screen = lazyScreens(() => import('./screens'));

export const quizzes = {
  screens: {
    Arenas: screen('Arenas'),
    Forms: screen('Forms'),
    Quiz: screen('Quiz'),
    QuizInfo: screen('QuizInfo'),
    QuizLeaderboard: screen('QuizLeaderboard'),
    QuizResult: screen('QuizResult'),
    QuizRewards: screen('QuizRewards'),
    StartQuiz: screen('StartQuiz'),
  },
  gallery: { Quizzes: async () => (await import('./play/questionEntries')).questionEntries },
} satisfies Feature;
