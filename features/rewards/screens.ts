import { BadgesByGroup } from './badges/BadgesByGroup';
import { BadgesByPeriod } from './badges/BadgesByPeriod';
import { ChangeScore } from './ChangeScore';
import { ExternalGoods } from './goods/ExternalGoods';
import { Goods } from './goods/Goods';
import { ExternalMarket } from './market/ExternalMarket';
import { Market } from './market/Market';
import { MarketInterlink } from './MarketInterlink';

export const screens = {
  BadgesByGroup: () => BadgesByGroup,
  BadgesByPeriod: () => BadgesByPeriod,
  ChangeScore: () => ChangeScore,
  ExternalGoods: () => ExternalGoods,
  Goods: () => Goods,
  ExternalMarket: () => ExternalMarket,
  Market: () => Market,
  MarketInterlink: () => MarketInterlink,
};
