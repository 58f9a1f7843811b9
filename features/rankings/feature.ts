import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';
import { BestOverlay } from './best/BestOverlay';

const screen = lazyScreens(() => import('./screens'));

export const rankings = {
  screens: {
    AllLeaderboard: screen('AllLeaderboard'),
    LeaderboardSearch: screen('LeaderboardSearch'),
    MissionLeaderboard: screen('MissionLeaderboard'),
  },
  mainOverlay: BestOverlay,
  gallery: { Rankings: async () => (await import('./rankingEntries')).rankingEntries },
} satisfies Feature;
