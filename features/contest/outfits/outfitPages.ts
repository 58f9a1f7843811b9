import { myCommunicationAction } from '#/data/communication';
import { type ActionRecord, on, onStage, slice } from '#/data/core';
import type { PagedResult, Post, Result } from '#/data/records';

const { loadTopicPosts, savePostFavorite, deletePostFavorite } = myCommunicationAction;

type Outfits = PagedResult<Post> | null;

/** A page may come again, after a vote or when somebody comes back: what lies around it stays. */
export function joinPage(state: Outfits, { payload }: Pick<ActionRecord<PagedResult<Post>>, 'payload'>): Outfits {
  if (!payload?.Data) return null;
  if (!state) return payload;
  if (Number(payload.PageNumber) === 1) {
    if (!payload.HasNext || Number(state.PageNumber) === 1) return payload;
    const first = new Set(payload.Data.map(({ PostUId }) => PostUId));
    return { ...state, Data: [...payload.Data, ...state.Data.filter(({ PostUId }) => !first.has(PostUId))] };
  }
  const fresh = new Map(payload.Data.map((post) => [post.PostUId, post]));
  const known = new Set(state.Data.map(({ PostUId }) => PostUId));
  const places = state.Data.map((post) => fresh.get(post.PostUId) ?? post);
  return { ...payload, Data: [...places, ...payload.Data.filter(({ PostUId }) => !known.has(PostUId))] };
}

function withVote(post: Post, IsFavourite: 0 | 1): Post {
  const { ChildrenInfo = {} } = post;
  if ((ChildrenInfo.IsFavourite ?? 0) === IsFavourite) return post;
  const FavouriteCount = Math.max(0, (ChildrenInfo.FavouriteCount ?? 0) + (IsFavourite ? 1 : -1));
  return { ...post, ChildrenInfo: { ...ChildrenInfo, IsFavourite, FavouriteCount } };
}

/** The answer names the outfit, which may stand on another page than the one that comes again. */
export const noteVote =
  (IsFavourite: 0 | 1) =>
  (state: Outfits, { payload }: Pick<ActionRecord<Result<string>>, 'payload'>): Outfits =>
    state && payload
      ? { ...state, Data: state.Data.map((post) => (post.PostUId === payload.Data ? withVote(post, IsFavourite) : post)) }
      : state;

export const outfitPages = slice<Outfits>(
  null,
  on(joinPage, loadTopicPosts),
  on(noteVote(1), savePostFavorite),
  on(noteVote(0), deletePostFavorite),
);

/** In which order the outfits were asked for. Another one may be marked by now. */
export const shownOrder = slice<string | null>(
  null,
  onStage('TriggerType', (_order, { payload }: ActionRecord<{ OrderBy?: string }>) => payload?.OrderBy ?? null, loadTopicPosts),
);
