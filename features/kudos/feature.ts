import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const kudos = {
  pages: {
    Kudos: page('Kudos'),
    KudosLeaderboard: page('KudosLeaderboard'),
    KudosResult: page('KudosResult'),
    SendKudos: page('SendKudos'),
  },
} satisfies Feature;
