import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const feed: Feature = {
  pages: { Feeds: page('Feeds'), Notifications: page('Notifications'), Tips: page('Tips') },
};
