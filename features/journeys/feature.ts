import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const journeys: Feature = {
  pages: {
    Journey: page('Journey'),
    Journies: page('Journies'),
    StartStory: page('StartStory'),
  },
};
