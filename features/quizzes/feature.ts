import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const quizzes: Feature = {
  pages: { Quiz: page('Quiz') },
  gallery: { Quizzes: async () => (await import('./play/questionEntries')).questionEntries },
};
