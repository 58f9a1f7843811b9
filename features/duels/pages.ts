export { Teammates } from './challenge/Teammates';
export { ViewDuelRequest } from './invitation/ViewDuelRequest';
export { DuelArenaLeaderboard } from './league/DuelArenaLeaderboard';
export { StartDuelDetail } from './lobby/StartDuelDetail';
export { DuelResult } from './result/DuelResult';
export { DuelFriends } from './start/DuelFriends';
export { StartDuel } from './start/StartDuel';
