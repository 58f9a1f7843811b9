import type { Feature } from '#/shell/Feature';

export const people: Feature = { pages: {} };
