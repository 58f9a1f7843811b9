export { AllLeaderboard, MissionLeaderboard } from './missionLeaderboards';
export { LeaderboardSearch } from './search/LeaderboardSearch';
