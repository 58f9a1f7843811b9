export { LeaderboardMissions } from './LeaderboardMissions';
export { Missions } from './Missions';
export { LeaderboardMissionDetail } from './detail/LeaderboardMissionDetail';
export { MissionDetail } from './detail/MissionDetail';
export { PrizeList } from './detail/PrizeList';
