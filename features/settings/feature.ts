import type { Feature } from '#/shell/Feature';

export const settings: Feature = { pages: {} };
