import type { LeaderboardEntry } from '#/data/records';

/** Decides which values a search result shows. */
export interface SearchOptions {
  /** The kind of leaderboard, if it shows its values differently. */
  type?: 'mission' | 'performance';
  hasAllValues?: boolean;
  hasInstance?: boolean;
  /** Uses ranks that also count values which are only declared, not yet earned. */
  includeDeclared?: boolean;
  /** Shows the progress in percent instead of the values. */
  showPercentage?: boolean;
}

export interface LeaderboardSearchParams extends SearchOptions {
  leaderboard?: readonly LeaderboardEntry[];
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      AllLeaderboard: undefined;
      Leaderboard: undefined;
      LeaderboardSearch: LeaderboardSearchParams | undefined;
    }
  }
}
