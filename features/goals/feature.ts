import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./BusinessGoals'));

export const goals: Feature = {
  pages: { BusinessGoals: page('BusinessGoals') },
  gallery: { Goals: async () => (await import('./goalEntries')).goalEntries },
};
