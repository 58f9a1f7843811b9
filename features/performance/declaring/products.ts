import { compare } from '#/data/core';
import type { Activity, ValueInfo } from '#/data/records';

export interface ProductGroup {
  id: string;
  name: string;
  products: Activity[];
}

/** Groups products by their parent activity. Those without one form a group of their own. */
export function groupProducts(activities: readonly Activity[]): ProductGroup[] {
  const groups = new Map<string, ProductGroup & { ordinal?: number }>();
  for (const activity of activities) {
    const id = activity.ParentActivityUId ?? '';
    const group = groups.get(id) ?? {
      id,
      name: (id && activity.ParentActivityName) || '',
      ordinal: id ? (activity.ParentActivityOrdinal ?? 0) : undefined,
      products: [],
    };
    group.products.push(activity);
    groups.set(id, group);
  }
  return [...groups.values()].sort((a, b) => compare(b.ordinal, a.ordinal));
}

/** Returns the points for selling a product. */
export const offersOf = ({ ActivityOfferScores }: Activity): ValueInfo[] =>
  (ActivityOfferScores ?? []).map(({ ActivityOfferScoreId, Score, ScoreType }) => ({
    Id: ActivityOfferScoreId,
    Value: Score,
    EarnedValue: Score,
    Name: ScoreType?.Name,
    Icon: ScoreType?.Icon,
    Abbreviation: ScoreType?.Abbreviation,
  }));
