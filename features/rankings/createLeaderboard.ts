import { connectSlice } from '#/ui-kit/connectSlice';
import { Leaderboard } from './Leaderboard';
import { type RankingSlice, referencePartyOf } from './referenceParty';

/** The ranking of a slice, with the signed-in person's row marked. */
export const createLeaderboard = connectSlice(Leaderboard, ({ leaderboard, user }: RankingSlice) => ({
  leaderboard,
  referencePartyUId: user?.PartyUId,
}));

/** The same for a mission: the row of the party whose mission is shown is marked. */
export const createMissionLeaderboard = connectSlice(Leaderboard, (slice: RankingSlice) => ({
  leaderboard: slice.leaderboard,
  referencePartyUId: referencePartyOf(slice),
}));
