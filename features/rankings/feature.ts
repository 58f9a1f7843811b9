import type { Feature } from '#/shell/Feature';

export const rankings: Feature = {
  pages: {},
  gallery: { Rankings: async () => (await import('./rankingEntries')).rankingEntries },
};
