import { isSameId } from '#/data/core';
import type { DateTimeText, Post, Topic, User } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { momentOf } from '#/ui-kit/texts/dateText';

type Contest = Topic | null | undefined;

const defaultLimit = 4;

export const isPast = (time: DateTimeText | null | undefined, now = serverNow()): boolean =>
  (momentOf(time)?.valueOf() ?? Infinity) < now;

export const isAhead = (time: DateTimeText | null | undefined, now = serverNow()): boolean =>
  (momentOf(time)?.valueOf() ?? -Infinity) > now;

/** No more outfits come in. Votes may still count. */
export const isFinished = (contest: Contest, now = serverNow()): boolean => isPast(contest?.EndTime, now);

export const hasJoined = (contest: Contest): boolean => !!contest?.ChildrenInfo?.MyPostIds?.length;

/** Votes count until the contest is completed; in most contests only once no more outfits come in. */
export const isVotingOpen = (contest: Contest, now = serverNow()): boolean =>
  isAhead(contest?.CompletionTime, now) && (contest?.RateTimeType === 'ALL' || isPast(contest?.EndTime, now));

export const canVote = (contest: Contest, now = serverNow()): boolean =>
  isVotingOpen(contest, now) && contest?.CanVote === true;

/** How many outfits of a contest somebody may vote for. */
export const voteLimit = (contest: Contest): number => contest?.MaxFavouriteCount || defaultLimit;

export const isFavourite = ({ ChildrenInfo }: Post): boolean => ChildrenInfo?.IsFavourite === 1;

export type StarPress = 'vote' | 'confirm' | 'withdraw' | 'refuse' | null;

/** What a press on the star of an outfit leads to. Nothing happens once all votes have been given. */
export function pressOnStar({
  isVoted,
  hasVotesLeft,
  canChange,
}: Record<'isVoted' | 'hasVotesLeft' | 'canChange', boolean>): StarPress {
  if (isVoted) return canChange ? 'withdraw' : 'refuse';
  if (!hasVotesLeft) return null;
  return canChange ? 'vote' : 'confirm';
}

/** Not every server gives people a second id. */
export const isAuthor = ({ Party }: Post, user: User | null | undefined): boolean =>
  isSameId(Party?.PartyUId, user?.UserUId ?? user?.PartyUId);

/** People may change their own outfit as long as others come in. */
export const canEdit = (post: Post, user: User | null | undefined, now = serverNow()): boolean =>
  !!post.Topic && !isFinished(post.Topic, now) && isAuthor(post, user);
