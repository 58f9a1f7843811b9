import type { Feature } from '#/shell/Feature';

export const feed: Feature = { pages: {} };
