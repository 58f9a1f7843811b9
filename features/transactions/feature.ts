import type { Feature } from '#/shell/Feature';

export const transactions: Feature = { pages: {} };
