import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const feed = {
  pages: {
    CreateStory: page('CreateStory'),
    Feeds: page('Feeds'),
    Notifications: page('Notifications'),
    Tips: page('Tips'),
  },
  gallery: { Feed: async () => (await import('./feedEntries')).feedEntries },
} satisfies Feature;
