/** The types of transactions, in the order of their cards. */
export const SummaryType = {
  Performance: 0,
  Missions: 1,
  Rewards: 2,
  Uploads: 3,
  Expenses: 4,
  Quizzes: 5,
} as const;
export type SummaryType = (typeof SummaryType)[keyof typeof SummaryType];

/** All, only with points, only without; or grouped by every source, by product or by campaign. */
export type PointFilter = null | true | false | 'group' | 'ACT' | 'MXN';

/** The card and the filter that the user has chosen in the totals of a period. */
export interface Place {
  summaryType: SummaryType;
  /** The opened activities, from parent to child. Null while there is one card for each type. */
  path: readonly string[] | null;
  /** The id of the centered card: an activity, or a type of mission, reward, upload or form. */
  row: string | null;
  filter: PointFilter;
}

export const filterAtFirst = (summaryType: SummaryType): PointFilter =>
  summaryType === SummaryType.Performance ? 'group' : true;

export const start: Place = { summaryType: SummaryType.Performance, path: null, row: null, filter: 'group' };

/** Returns to the first level of activities. Other periods and users may not have the deeper ones. */
export const firstLevel = (place: Place): Place =>
  place.path && place.summaryType === SummaryType.Performance ? { ...place, path: [], row: null } : place;

export const isGrouping = (filter: PointFilter): boolean => typeof filter === 'string';
