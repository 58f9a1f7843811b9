import { myCommonAction } from '#/data/common';
import { myCommunicationAction } from '#/data/communication';
import { compare, isSameId, onSuccess, type EpicApi } from '#/data/core';
import type { AuthInfo, Id, PagedResult, Topic } from '#/data/records';
import { syncStore } from '#/platform/syncStore';
import { isImpersonating } from '../session/isImpersonating';
import { systemConst } from '../systemConst';

const { unreadFeedbackList, feedbacklist, feedbacklist_read } = systemConst;

function idsIn(key: string): Id[] {
  try {
    const ids = JSON.parse(syncStore.getString(key) ?? '[]') as unknown;
    return Array.isArray(ids) ? (ids as Id[]) : [];
  } catch {
    return [];
  }
}

const storeIds = (key: string, ids: readonly Id[]) => syncStore.set(key, JSON.stringify(ids));
const withoutId = (ids: readonly Id[], id: Id) => ids.filter((other) => !isSameId(other, id));
const includesId = (ids: readonly Id[], id: Id) => ids.some((other) => isSameId(other, id));

/** The mark belongs to the signed-in user. It is hidden and doesn't change while they impersonate another. */
export const hasUnreadFeedback = (): boolean => !isImpersonating() && syncStore.getBoolean(unreadFeedbackList) === true;

/** Returns the ticket with the unread reply. */
export const unreadFeedback = (): Id | undefined => (hasUnreadFeedback() ? idsIn(feedbacklist).at(-1) : undefined);

/** Marks the newest ticket as unread if it has been answered and the user has never opened the reply. */
export function updateUnreadFeedback(topics: readonly Topic[] | null | undefined): void {
  const newest = [...(topics ?? [])].sort((a, b) => -compare(a.BeginTime, b.BeginTime))[0];
  if (newest?.Status !== 'ANS' || includesId(idsIn(feedbacklist_read), newest.TopicId)) return;
  const unread = syncStore.getString(feedbacklist_read) ? idsIn(feedbacklist) : [];
  syncStore.set(unreadFeedbackList, true);
  storeIds(feedbacklist, [...unread, newest.TopicId]);
}

interface FeedbackState {
  currentInfo: { authInfo: AuthInfo['User'] | null; feedbacks: PagedResult<Topic> | null };
}
/** Needs both responses, which can arrive in any order. */
export const unreadFeedbackEpic = onSuccess(
  [myCommonAction.loadAuthInfo, myCommunicationAction.loadTopics],
  (_response, { state }: EpicApi<FeedbackState>) => {
    const { authInfo, feedbacks } = state.currentInfo;
    // During an impersonation, the mark would stay with the administrator.
    if (authInfo && !authInfo.IsImpersonating) updateUnreadFeedback(feedbacks?.Data);
  },
);

/** Call this when the user sees the messages of a ticket. */
export function markFeedbackRead(id: Id): void {
  if (isImpersonating()) return;
  syncStore.set(unreadFeedbackList, false);
  const unread = idsIn(feedbacklist);
  if (!includesId(unread, id)) return;
  storeIds(feedbacklist, withoutId(unread, id));
  storeIds(feedbacklist_read, [...idsIn(feedbacklist_read), id]);
}

/** Call this when the user writes in a ticket: its next reply will be unread again. */
export function expectFeedbackReply(id: Id): void {
  const read = idsIn(feedbacklist_read);
  if (includesId(read, id)) storeIds(feedbacklist_read, withoutId(read, id));
}
