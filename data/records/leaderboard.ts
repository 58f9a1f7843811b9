import type { DateTimeText, Id, ScoreType, ValueInfo } from './common';
import type { Party, User } from './organization';

export interface LeaderboardEntry {
  /** -1: listed but without a rank. */
  Rank?: number;
  EarnedRank?: number;
  Party?: Party | User | null;
  ValueInfos?: ValueInfo[] | null;
  /** seconds */
  Duration?: number | null;
  Percentage?: number;
}

export interface MostValuablePartyEntry {
  Rank?: number;
  Party?: Party;
  Value?: number | string;
  ScoreType?: ScoreType | null;
  BeginTime?: DateTimeText;
}

export interface MostValuablePartyGroup {
  Group?: string;
  MostValuableParties?: MostValuablePartyEntry[];
}

/** One period of an activity, score or evaluation trend. */
export interface TrendPoint {
  /** Names the period when its leaderboard is loaded. */
  PeriodValue?: Id;
  BeginTime?: DateTimeText;
  EndTime?: DateTimeText;
  GrowingRate?: number | null;
  ValueInfos?: ValueInfo[];
}
