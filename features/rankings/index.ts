export { BestTableIcon } from './best/BestTableIcon';
export { createLeaderboard, createMissionLeaderboard } from './createLeaderboard';
export { type ILeaderboardProps, Leaderboard, type LeaderboardHandle } from './Leaderboard';
export { LeaderboardItem, type LeaderboardItemProps } from './LeaderboardItem';
export { loadLevelOf, loadOwnLevel, loadParty } from './loadParty';
export { PartyCard, type PartyCardProps, type PartyPictures } from './PartyCard';
export { createCurrentUserQuizLeaderboard, QuizLeaderboard, type QuizLeaderboardProps } from './QuizLeaderboard';
export { type DescribedParty, usePartyPopup } from './usePartyPopup';
