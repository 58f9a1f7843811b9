import { Kudos } from './Kudos';
import { KudosLeaderboard } from './KudosLeaderboard';
import { KudosResult } from './KudosResult';
import { SendKudos } from './SendKudos';

export const screens = {
  Kudos: () => Kudos,
  KudosLeaderboard: () => KudosLeaderboard,
  KudosResult: () => KudosResult,
  SendKudos: () => SendKudos,
};
