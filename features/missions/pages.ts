export * from './LeaderboardMissions';
export * from './Missions';
export * from './detail/LeaderboardMissionDetail';
export * from './detail/MissionDetail';
export * from './detail/PrizeList';
