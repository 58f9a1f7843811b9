import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';

const screen = lazyScreens(() => import('./screens'));

export const rewards = {
  screens: {
    BadgesByGroup: screen('BadgesByGroup'),
    BadgesByPeriod: screen('BadgesByPeriod'),
    ChangeScore: screen('ChangeScore'),
    ExternalGoods: screen('ExternalGoods'),
    ExternalMarket: screen('ExternalMarket'),
    Goods: screen('Goods'),
    Market: screen('Market'),
    MarketInterlink: screen('MarketInterlink'),
  },
  gallery: { Rewards: async () => (await import('./rewardEntries')).rewardEntries },
} satisfies Feature;
