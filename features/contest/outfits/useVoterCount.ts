import { myCommunicationApi } from '#/data/communication';
import type { Post } from '#/data/records';
import { useAsyncData } from '#/ui-kit/useAsyncData';

/** How many have voted for an outfit. One that comes without a count is asked about once. */
export function useVoterCount({ PostUId = '', ChildrenInfo }: Post): number {
  const count = ChildrenInfo?.FavouriteCount ?? 0;
  const { data } = useAsyncData(count ? '' : PostUId, () =>
    myCommunicationApi.getUserPostsFavoriteByReferenceKey({ ReferenceKey: PostUId, PageNumber: 1 }),
  );
  return count || (data?.TotalRecordCount ?? 0);
}
