import { AllLeaderboard, MissionLeaderboard } from './missionLeaderboards';
import { LeaderboardSearch } from './search/LeaderboardSearch';

export const pages = {
  AllLeaderboard: () => AllLeaderboard,
  MissionLeaderboard: () => MissionLeaderboard,
  LeaderboardSearch: () => LeaderboardSearch,
};
