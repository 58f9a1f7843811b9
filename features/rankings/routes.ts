import type { LeaderboardEntry } from '#/data/records';

/** Which values a found row shows. */
export interface SearchLooks {
  /** The page whose ranking is searched, where it shows values in a way of its own. */
  type?: 'mission' | 'performance';
  hasAllValues?: boolean;
  hasInstance?: boolean;
  /** Ranks count what is only declared. */
  includeDeclared?: boolean;
  /** How far everybody is instead of what they have reached. */
  showPercentage?: boolean;
}

export interface LeaderboardSearchParams extends SearchLooks {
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
