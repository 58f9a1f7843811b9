import type { Feature } from '#/shell/Feature';

export const games: Feature = { pages: {} };
