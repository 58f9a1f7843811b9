import { myCommunicationAction } from '#/data/communication';
import { type ActionRecord, handle_successPaged, on, reducer } from '#/data/core';
import type { Id, PagedResult, Post, Result } from '#/data/records';

const { loadTopicPosts, savePostFavorite, deletePostFavorite } = myCommunicationAction;

type Outfits = PagedResult<Post> | null;

/** The details that screens need of an outfit. */
export const Expand = 'PostMedias,Party,Favourites';

export const PageSize = 25;

/** Returns the payload for `loadTopicPosts`. `order` is one of the values in `OrderPanel`. */
export const outfitsOf = (TopicId: Id, order: unknown) => ({
  TopicId,
  Expand,
  PageSize,
  OrderBy: order ? String(order) : undefined,
});

/** Sets the user's own vote, and corrects the number of votes if the outfit came with one. */
export function withVote(post: Post, IsFavourite: 0 | 1): Post {
  const { ChildrenInfo = {} } = post;
  if ((ChildrenInfo.IsFavourite ?? 0) === IsFavourite) return post;
  const count = ChildrenInfo.FavouriteCount;
  const FavouriteCount = count == null ? count : Math.max(0, count + (IsFavourite ? 1 : -1));
  return { ...post, ChildrenInfo: { ...ChildrenInfo, IsFavourite, FavouriteCount } };
}

/** Updates the outfit that the response names. */
export const updateVote =
  (IsFavourite: 0 | 1) =>
  (state: Outfits, { payload }: Pick<ActionRecord<Result<string>>, 'payload'>): Outfits =>
    state && payload
      ? {
          ...state,
          Data: state.Data.map((post) => (post.PostUId === payload.Data ? withVote(post, IsFavourite) : post)),
        }
      : state;

export const outfitPages = reducer<Outfits>(
  null,
  on(handle_successPaged, loadTopicPosts),
  on(updateVote(1), savePostFavorite),
  on(updateVote(0), deletePostFavorite),
);
