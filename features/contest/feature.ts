import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const contest = {
  pages: {
    CombinationDetail: page('CombinationDetail'),
    CombinationDetailList: page('CombinationDetailList'),
    CombinationSearch: page('CombinationSearch'),
    Combinations: page('Combinations'),
    FashionIconsDetail: page('FashionIconsDetail'),
    MyVotes: page('MyVotes'),
    ShareCombination: page('ShareCombination'),
    Specification: page('Specification'),
    UserVote: page('UserVote'),
  },
  gallery: { Contest: async () => (await import('./contestEntries')).contestEntries },
} satisfies Feature;
