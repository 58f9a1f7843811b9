import type { Feature } from '#/shell/Feature';
import { lazyScreen } from '#/shell/routes/lazyScreen';

export const goals = {
  screens: { BusinessGoals: lazyScreen('BusinessGoals', async () => (await import('./BusinessGoals')).BusinessGoals) },
  gallery: { Goals: async () => (await import('./goalEntries')).goalEntries },
} satisfies Feature;
