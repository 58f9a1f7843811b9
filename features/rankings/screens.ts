import { AllLeaderboard, MissionLeaderboard } from './missionLeaderboards';
import { LeaderboardSearch } from './search/LeaderboardSearch';

export const screens = {
  AllLeaderboard: () => AllLeaderboard,
  MissionLeaderboard: () => MissionLeaderboard,
  LeaderboardSearch: () => LeaderboardSearch,
};
