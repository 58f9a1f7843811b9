import type { LeaderboardEntry, Mission, Party } from '#/data/records';

/** What rankings read from a screen's slice. */
export interface RankingSlice {
  leaderboard?: LeaderboardEntry[] | null;
  user?: Party | null;
  missionDetail?: Mission | null;
  activeUserUId?: string | null;
}

/** Whose standing a mission's rankings mark: the party that the mission was asked for, else the person themself. */
export function referencePartyOf({ missionDetail, user, activeUserUId }: RankingSlice): string | null {
  return missionDetail?.Stat ? (missionDetail.Stat.PartyUId ?? null) : (user?.PartyUId ?? activeUserUId ?? null);
}
