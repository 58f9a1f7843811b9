import type { Feature } from '#/shell/Feature';

export const duels: Feature = { pages: {} };
