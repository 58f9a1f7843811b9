import type { Feature } from '#/shell/Feature';

export const journeys: Feature = { pages: {} };
