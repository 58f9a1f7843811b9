import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const rewards = {
  pages: {
    ChangeScore: page('ChangeScore'),
    ExternalGoods: page('ExternalGoods'),
    ExternalMarket: page('ExternalMarket'),
    Goods: page('Goods'),
    Market: page('Market'),
    MarketInterlink: page('MarketInterlink'),
    OwnBadges: page('OwnBadges'),
    TenantBadges: page('TenantBadges'),
  },
  gallery: { Rewards: async () => (await import('./rewardEntries')).rewardEntries },
} satisfies Feature;
