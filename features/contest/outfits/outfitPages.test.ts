import { expect, it } from 'vitest';
import type { PagedResult, Post } from '#/data/records';
import { updateVote } from './outfitPages';

const post = (PostUId: string, FavouriteCount = 0, IsFavourite = 0): Post => ({
  PostUId,
  ChildrenInfo: { FavouriteCount, IsFavourite },
});
const page = (PageNumber: number, ...Data: Post[]): PagedResult<Post> => ({ PageNumber, Data });

it('counts a vote once', () => {
  const before = page(1, post('a', 3), post('b', 1, 1));
  const voted = updateVote(1)(before, { payload: { Data: 'a' } });
  expect(voted).toEqual(page(1, post('a', 4, 1), post('b', 1, 1)));
  expect(updateVote(1)(voted, { payload: { Data: 'a' } })).toEqual(voted);
  expect(updateVote(0)(voted, { payload: { Data: 'b' } })?.Data[1]).toEqual(post('b', 0, 0));
});

it('makes up no number of votes for an outfit that came without one', () => {
  const uncounted = page(1, { PostUId: 'a', ChildrenInfo: {} });
  expect(updateVote(1)(uncounted, { payload: { Data: 'a' } })?.Data[0]?.ChildrenInfo).toEqual({ IsFavourite: 1 });
});
