import type { Post } from '#/data/records';

const slotCount = 4;

/** A vote, or a free slot for one. */
export type VoteSlot = Post | { slot: number };

export const isFree = (vote: VoteSlot): vote is { slot: number } => 'slot' in vote;
export const keyOfVote = (vote: VoteSlot) => (isFree(vote) ? `slot${vote.slot}` : String(vote.PostUId));

/** Returns the outfits that the user has voted for, and free slots up to four. */
export function voteSlots(posts: readonly Post[] | null | undefined): VoteSlot[] {
  const votes = (posts ?? []).filter((post) => !!post);
  const free = Array.from({ length: Math.max(0, slotCount - votes.length) }, (_, slot) => ({ slot }));
  return [...votes, ...free];
}
