import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';

const screen = lazyScreens(() => import('./screens'));

export const contest = {
  screens: {
    CombinationDetail: screen('CombinationDetail'),
    CombinationDetailList: screen('CombinationDetailList'),
    CombinationSearch: screen('CombinationSearch'),
    Combinations: screen('Combinations'),
    FashionIconsDetail: screen('FashionIconsDetail'),
    MyVotes: screen('MyVotes'),
    ShareCombination: screen('ShareCombination'),
    Specification: screen('Specification'),
    UserVote: screen('UserVote'),
  },
  gallery: { Contest: async () => (await import('./contestEntries')).contestEntries },
} satisfies Feature;
