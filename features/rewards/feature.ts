import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';

const screen = lazyScreens(() => import('./screens'));

export const rewards = {
  screens: {
    ChangeScore: screen('ChangeScore'),
    ExternalGoods: screen('ExternalGoods'),
    ExternalMarket: screen('ExternalMarket'),
    Goods: screen('Goods'),
    Market: screen('Market'),
    MarketInterlink: screen('MarketInterlink'),
    OwnBadges: screen('OwnBadges'),
    TenantBadges: screen('TenantBadges'),
  },
  gallery: { Rewards: async () => (await import('./rewardEntries')).rewardEntries },
} satisfies Feature;
