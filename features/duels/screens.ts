import { Teammates } from './challenge/Teammates';
import { ViewDuelRequest } from './invitation/ViewDuelRequest';
import { DuelArenaLeaderboard } from './league/DuelArenaLeaderboard';
import { StartDuelDetail } from './lobby/StartDuelDetail';
import { DuelResult } from './result/DuelResult';
import { DuelFriends } from './start/DuelFriends';
import { StartDuel } from './start/StartDuel';

export const screens = {
  Teammates: () => Teammates,
  ViewDuelRequest: () => ViewDuelRequest,
  DuelArenaLeaderboard: () => DuelArenaLeaderboard,
  StartDuelDetail: () => StartDuelDetail,
  DuelResult: () => DuelResult,
  DuelFriends: () => DuelFriends,
  StartDuel: () => StartDuel,
};
