import { LeaderboardMissions } from './LeaderboardMissions';
import { Missions } from './Missions';
import { LeaderboardMissionDetail } from './detail/LeaderboardMissionDetail';
import { MissionDetail } from './detail/MissionDetail';
import { PrizeList } from './detail/PrizeList';

export const screens = {
  LeaderboardMissions: () => LeaderboardMissions,
  Missions: () => Missions,
  LeaderboardMissionDetail: () => LeaderboardMissionDetail,
  MissionDetail: () => MissionDetail,
  PrizeList: () => PrizeList,
};
