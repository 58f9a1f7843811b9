export { Kudos } from './Kudos';
export { KudosLeaderboard } from './KudosLeaderboard';
export { KudosResult } from './KudosResult';
export { SendKudos } from './SendKudos';
