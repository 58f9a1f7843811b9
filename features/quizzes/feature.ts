import type { Feature } from '#/shell/Feature';

export const quizzes: Feature = { pages: {} };
