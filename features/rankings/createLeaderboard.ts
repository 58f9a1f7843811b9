import { connectSlice } from '#/ui-kit/connectSlice';
import { Leaderboard } from './Leaderboard';
import { type RankingSlice, referencePartyOf } from './referenceParty';

/** Binds a leaderboard to a slice, and marks the signed-in user's row. */
export const createLeaderboard = connectSlice(Leaderboard, ({ leaderboard, user }: RankingSlice) => ({
  leaderboard,
  referencePartyUId: user?.PartyUId,
}));

/** The same for a mission: marks the row of the party whose mission is shown. */
export const createMissionLeaderboard = connectSlice(Leaderboard, (slice: RankingSlice) => ({
  leaderboard: slice.leaderboard,
  referencePartyUId: referencePartyOf(slice),
}));
