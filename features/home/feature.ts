import type { Feature } from '#/shell/Feature';
import { lazyScreen } from '#/shell/routes/lazyScreen';

export const home = {
  screens: { Home: lazyScreen('Home', async () => (await import('./Home')).Home) },
  gallery: { Home: async () => (await import('./homeEntries')).homeEntries },
} satisfies Feature;
