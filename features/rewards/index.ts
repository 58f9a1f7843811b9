export { LastBadges, type LastBadgesProps } from './badges/LastBadges';
export { type AnyReward, type IRewardProps, Reward } from './Reward';
