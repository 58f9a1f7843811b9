import type { Feature } from '#/shell/Feature';

export const surveys: Feature = { pages: {} };
