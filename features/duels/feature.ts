import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';
import { DuelOverlay } from './banner/DuelOverlay';

const page = lazyPages(() => import('./pages'));

export const duels = {
  pages: {
    DuelArenaLeaderboard: page('DuelArenaLeaderboard'),
    DuelFriends: page('DuelFriends'),
    DuelResult: page('DuelResult'),
    StartDuel: page('StartDuel'),
    StartDuelDetail: page('StartDuelDetail'),
    Teammates: page('Teammates'),
    ViewDuelRequest: page('ViewDuelRequest'),
  },
  mainOverlay: DuelOverlay,
  gallery: { Duels: async () => (await import('./duelEntries')).duelEntries },
} satisfies Feature;
