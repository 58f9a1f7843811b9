import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const journeys = {
  pages: {
    Journey: page('Journey'),
    Journies: page('Journies'),
    StartStory: page('StartStory'),
  },
} satisfies Feature;
