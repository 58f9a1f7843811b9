import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';

const screen = lazyScreens(() => import('./screens'));

/** Two small games for a campaign. */
export const games = {
  screens: { Puzzle: screen('Puzzle'), Wheel: screen('Wheel') },
} satisfies Feature;
