// Components and what binds them to a screen's store. Stores take their rules from the files beside them, which load
// no component.
export { createMissionButtons, MissionTabRow, missionTabs, TabRow } from './detail/MissionButtons';
export { createMissionFormDetailHeader, MissionFormDetailHeader } from './detail/MissionFormDetailHeader';
export { createMissionDetail, Folding, HeaderPlaceholder, MissionTitle } from './detail/MissionHeader';
export { createMissionNodeSelectList } from './detail/MissionNodeList';
export { createMissionImage } from './detail/UserMissionImages';
export { createMissionNodes, UserMissionNodes } from './levels/UserMissionNodes';
export { createMissionPartitions, UserMissionPartitions } from './levels/UserMissionPartitions';
export { createMissionGroupDropDown } from './list/MissionGroupDropDown';
export { createMissionGroupPills } from './list/MissionGroupPills';
export { createMissionStatusList } from './list/MissionStatusList';
export { createCurrentUserMissionList, UserMissionList } from './list/UserMissionList';
export { ScoreTile, tellScore } from './prizes/ScoreTile';
export { createMissionPrizes, UserMissionPrizes } from './prizes/UserMissionPrizes';
export { createMissionLeaderboard, createOrganizationLeaderboard } from './ranking/MissionLeaderboard';
export { createMyMissionLeaderboardItem, MyMissionLeaderboard } from './ranking/MyMissionLeaderboard';
export { RankingRow } from './ranking/RankingRow';
