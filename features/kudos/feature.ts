import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';

const screen = lazyScreens(() => import('./screens'));

export const kudos = {
  screens: {
    Kudos: screen('Kudos'),
    KudosLeaderboard: screen('KudosLeaderboard'),
    KudosResult: screen('KudosResult'),
    SendKudos: screen('SendKudos'),
  },
} satisfies Feature;
