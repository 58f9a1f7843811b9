import { useEffect, useState } from 'react';
import type { Post } from '#/data/records';
import { loadVoters } from './loadVoters';

/** How many have voted for an outfit. One that comes without a count is asked about once. */
export function useVoterCount({ PostUId, ChildrenInfo }: Post): number {
  const count = ChildrenInfo?.FavouriteCount ?? 0;
  const [found, setFound] = useState<{ of?: string; count: number } | null>(null);
  const isUnknown = count === 0 && !!PostUId;
  useEffect(() => {
    if (!isUnknown) return undefined;
    let isWanted = true;
    void loadVoters(PostUId, 1).then((page) => {
      if (isWanted && page?.TotalRecordCount) setFound({ of: PostUId, count: page.TotalRecordCount });
    });
    return () => void (isWanted = false);
  }, [PostUId, isUnknown]);
  return count || (found?.of === PostUId ? (found?.count ?? 0) : 0);
}
