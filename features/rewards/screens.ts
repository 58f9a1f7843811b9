import { OwnBadges } from './badges/OwnBadges';
import { TenantBadges } from './badges/TenantBadges';
import { ChangeScore } from './ChangeScore';
import { ExternalGoods } from './goods/ExternalGoods';
import { Goods } from './goods/Goods';
import { ExternalMarket } from './market/ExternalMarket';
import { Market } from './market/Market';
import { MarketInterlink } from './MarketInterlink';

export const screens = {
  OwnBadges: () => OwnBadges,
  TenantBadges: () => TenantBadges,
  ChangeScore: () => ChangeScore,
  ExternalGoods: () => ExternalGoods,
  Goods: () => Goods,
  ExternalMarket: () => ExternalMarket,
  Market: () => Market,
  MarketInterlink: () => MarketInterlink,
};
