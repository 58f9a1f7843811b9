/** What the totals and the list are about. */
export const SummaryType = {
  Performance: 0,
  Missions: 1,
  Rewards: 2,
  Uploads: 3,
  Expenses: 4,
  Quizzes: 5,
} as const;
export type SummaryType = (typeof SummaryType)[keyof typeof SummaryType];

/** All, with points, without points; or summed up by what they came from: by all of it, by product, by campaign. */
export type PointFilter = null | true | false | 'group' | 'ACT' | 'MXN';

/** Where somebody stands in the totals of a period. */
export interface Place {
  summaryType: SummaryType;
  /** The activities opened one below the other; null while each card stands for a whole type. */
  path: readonly string[] | null;
  /** The row in the middle: an activity, or a type of mission, reward, upload or form. */
  row: string | null;
  filter: PointFilter;
}

export const filterAtFirst = (summaryType: SummaryType): PointFilter =>
  summaryType === SummaryType.Performance ? 'group' : true;

export const start: Place = { summaryType: SummaryType.Performance, path: null, row: null, filter: 'group' };

/** The level of a type on which every period and person has something. */
export const firstLevel = (place: Place): Place =>
  place.path && place.summaryType === SummaryType.Performance ? { ...place, path: [], row: null } : place;

export const isGrouping = (filter: PointFilter): boolean => typeof filter === 'string';
