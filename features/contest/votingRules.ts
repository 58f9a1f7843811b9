import { isSameId } from '#/data/core';
import type { DateTimeText, Post, Topic, User } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { momentOf } from '#/ui-kit/texts/dateText';

type Contest = Topic | null | undefined;

const defaultLimit = 4;

export const isPast = (time: DateTimeText | null | undefined, now = serverNow()): boolean =>
  (momentOf(time)?.valueOf() ?? Infinity) < now;

export const isFuture = (time: DateTimeText | null | undefined, now = serverNow()): boolean =>
  (momentOf(time)?.valueOf() ?? -Infinity) > now;

/** Users may still vote then. */
export const isClosedForOutfits = (contest: Contest, now = serverNow()): boolean => isPast(contest?.EndTime, now);

export const hasJoined = (contest: Contest): boolean => !!contest?.ChildrenInfo?.MyPostIds?.length;

export const isVotingOpen = (contest: Contest, now = serverNow()): boolean =>
  isFuture(contest?.CompletionTime, now) && (contest?.RateTimeType === 'ALL' || isPast(contest?.EndTime, now));

export const canVote = (contest: Contest, now = serverNow()): boolean =>
  isVotingOpen(contest, now) && contest?.CanVote === true;

export const voteLimit = (contest: Contest): number => contest?.MaxFavouriteCount || defaultLimit;

export const isFavourite = ({ ChildrenInfo }: Post): boolean => ChildrenInfo?.IsFavourite === 1;

export type StarPress = 'vote' | 'confirm' | 'withdraw' | 'refuse' | null;

/** Returns what a press on an outfit's star does: nothing, once the user has no votes left. */
export function pressOnStar({
  isVoted,
  hasVotesLeft,
  canChange,
}: Record<'isVoted' | 'hasVotesLeft' | 'canChange', boolean>): StarPress {
  if (isVoted) return canChange ? 'withdraw' : 'refuse';
  if (!hasVotesLeft) return null;
  return canChange ? 'vote' : 'confirm';
}

/** Some servers don't send a `UserUId`. */
export const isAuthor = ({ Party }: Post, user: User | null | undefined): boolean =>
  isSameId(Party?.PartyUId, user?.UserUId ?? user?.PartyUId);

/** Users can edit their own outfit while the contest accepts outfits. */
export const canEdit = (post: Post, user: User | null | undefined, now = serverNow()): boolean =>
  !!post.Topic && !isClosedForOutfits(post.Topic, now) && isAuthor(post, user);
