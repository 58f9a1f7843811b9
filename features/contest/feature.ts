import type { Feature } from '#/shell/Feature';

export const contest: Feature = { pages: {} };
