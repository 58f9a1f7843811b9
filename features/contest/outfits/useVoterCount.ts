import { myCommunicationApi } from '#/data/communication';
import type { Post } from '#/data/records';
import { useAsyncData } from '#/ui-kit/useAsyncData';

/** Returns how many users have voted for an outfit. Asks the server if the outfit came without a number. */
export function useVoterCount({ PostUId = '', ChildrenInfo }: Post): number {
  const count = ChildrenInfo?.FavouriteCount ?? 0;
  const { data } = useAsyncData(
    count ? '' : PostUId,
    () => myCommunicationApi.getUserPostsFavoriteByReferenceKey({ ReferenceKey: PostUId, PageNumber: 1 }),
    // The user's own vote changes the number.
    { changeKey: String(ChildrenInfo?.IsFavourite) },
  );
  return count || (data?.TotalRecordCount ?? 0);
}
