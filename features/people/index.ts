export { createLevel, Level, type LevelProps } from './levels/Level';
export { createCurrentUserInfo, UserInfo, type UserInfoProps } from './person/UserInfo';
export {
  createCurrentUserLastBadges,
  createCurrentUserLastGoods,
  LastRewards,
  type LastRewardsProps,
  NoRewards,
} from './strips/LastRewards';
