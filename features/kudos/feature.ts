import type { Feature } from '#/shell/Feature';

export const kudos: Feature = { pages: {} };
