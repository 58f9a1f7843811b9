import type { Feature } from '#/shell/Feature';

export const rewards: Feature = { pages: {} };
