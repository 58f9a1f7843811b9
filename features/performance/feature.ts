import type { Feature } from '#/shell/Feature';

export const performance: Feature = { pages: {} };
