import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

/** Two small games of a campaign. */
export const games = {
  pages: { Puzzle: page('Puzzle'), Wheel: page('Wheel') },
} satisfies Feature;
