import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./Home'));

export const home: Feature = {
  pages: { Home: page('Home') },
  gallery: { Home: async () => (await import('./homeEntries')).homeEntries },
};
