import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';
import { BestOverlay } from './best/BestOverlay';

const page = lazyPages(() => import('./pages'));

export const rankings = {
  pages: {
    AllLeaderboard: page('AllLeaderboard'),
    LeaderboardSearch: page('LeaderboardSearch'),
    MissionLeaderboard: page('MissionLeaderboard'),
  },
  mainOverlay: BestOverlay,
  gallery: { Rankings: async () => (await import('./rankingEntries')).rankingEntries },
} satisfies Feature;
