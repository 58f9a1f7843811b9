export { type AnyReward, type IRewardProps, Reward } from './Reward';
