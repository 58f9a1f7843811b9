import { Kudos } from './Kudos';
import { KudosLeaderboard } from './KudosLeaderboard';
import { KudosResult } from './KudosResult';
import { SendKudos } from './SendKudos';

export const pages = {
  Kudos: () => Kudos,
  KudosLeaderboard: () => KudosLeaderboard,
  KudosResult: () => KudosResult,
  SendKudos: () => SendKudos,
};
