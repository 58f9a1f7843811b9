import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';
import { DuelOverlay } from './banner/DuelOverlay';

const screen = lazyScreens(() => import('./screens'));

export const duels = {
  screens: {
    DuelArenaLeaderboard: screen('DuelArenaLeaderboard'),
    DuelFriends: screen('DuelFriends'),
    DuelResult: screen('DuelResult'),
    StartDuel: screen('StartDuel'),
    StartDuelDetail: screen('StartDuelDetail'),
    Teammates: screen('Teammates'),
    ViewDuelRequest: screen('ViewDuelRequest'),
  },
  mainOverlay: DuelOverlay,
  gallery: { Duels: async () => (await import('./duelEntries')).duelEntries },
} satisfies Feature;
