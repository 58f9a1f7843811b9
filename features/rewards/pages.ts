export { OwnBadges } from './badges/OwnBadges';
export { TenantBadges } from './badges/TenantBadges';
export { ChangeScore } from './ChangeScore';
export { ExternalGoods } from './goods/ExternalGoods';
export { Goods } from './goods/Goods';
export { ExternalMarket } from './market/ExternalMarket';
export { Market } from './market/Market';
export { MarketInterlink } from './MarketInterlink';
