import type { LeaderboardEntry, Mission, Party } from '#/data/records';

/** The values that leaderboards read from a screen's slice. */
export interface RankingSlice {
  leaderboard?: LeaderboardEntry[] | null;
  user?: Party | null;
  missionDetail?: Mission | null;
  activeUserUId?: string | null;
}

/** Returns the party whose row a mission's leaderboard marks: the one whose mission is shown, or the signed-in user. */
export function referencePartyOf({ missionDetail, user, activeUserUId }: RankingSlice): string | null {
  return missionDetail?.Stat ? (missionDetail.Stat.PartyUId ?? null) : (user?.PartyUId ?? activeUserUId ?? null);
}
