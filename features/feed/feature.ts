import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';

const screen = lazyScreens(() => import('./screens'));

export const feed = {
  screens: {
    CreateStory: screen('CreateStory'),
    Feeds: screen('Feeds'),
    Notifications: screen('Notifications'),
    Tips: screen('Tips'),
  },
  gallery: { Feed: async () => (await import('./feedEntries')).feedEntries },
} satisfies Feature;
