import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';

const screen = lazyScreens(() => import('./screens'));

export const journeys = {
  screens: {
    Journey: screen('Journey'),
    Journies: screen('Journies'),
    StartStory: screen('StartStory'),
  },
} satisfies Feature;
