import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const contest: Feature = {
  pages: {
    ShareCombination: page('ShareCombination'),
    Specification: page('Specification'),
    UserVote: page('UserVote'),
  },
};
