import type { Feature } from '#/shell/Feature';

export const feedback: Feature = { pages: {} };
