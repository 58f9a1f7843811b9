import { myCommonAction } from '#/data/common';
import { myCommunicationAction } from '#/data/communication';
import { compare, isSameId, onSuccess, type EpicApi } from '#/data/core';
import type { AuthInfo, Id, PagedResult, Topic } from '#/data/records';
import { syncStore } from '#/platform/syncStore';
import { isImpersonating } from '../session/startRules';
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

const keep = (key: string, ids: readonly Id[]) => syncStore.set(key, JSON.stringify(ids));
const without = (ids: readonly Id[], id: Id) => ids.filter((one) => !isSameId(one, id));
const holds = (ids: readonly Id[], id: Id) => ids.some((one) => isSameId(one, id));

/** The mark is about tickets of whoever has signed in, and stays as it is while they look on as somebody else. */
export const hasUnreadFeedback = (): boolean => !isImpersonating() && syncStore.getBoolean(unreadFeedbackList) === true;

/** The ticket with the answer that waits to be read. */
export const unreadFeedback = (): Id | undefined => (hasUnreadFeedback() ? idsIn(feedbacklist).at(-1) : undefined);

/** Marks the person's newest ticket as unread when it has been answered and its answer was never opened. */
export function updateUnreadFeedback(topics: readonly Topic[] | null | undefined): void {
  const newest = [...(topics ?? [])].sort((a, b) => -compare(a.BeginTime, b.BeginTime))[0];
  if (newest?.Status !== 'ANS' || holds(idsIn(feedbacklist_read), newest.TopicId)) return;
  const unread = syncStore.getString(feedbacklist_read) ? idsIn(feedbacklist) : [];
  syncStore.set(unreadFeedbackList, true);
  keep(feedbacklist, [...unread, newest.TopicId]);
}

interface TicketsAndWhose {
  currentInfo: { authInfo: AuthInfo['User'] | null; feedbacks: PagedResult<Topic> | null };
}
/** Either answer may come first. */
export const unreadFeedbackEpic = onSuccess(
  [myCommonAction.loadAuthInfo, myCommunicationAction.loadTopics],
  (_either, { state }: EpicApi<TicketsAndWhose>) => {
    const { authInfo, feedbacks } = state.currentInfo;
    // The mark would stay with whoever only acts as this person.
    if (authInfo && !authInfo.IsImpersonating) updateUnreadFeedback(feedbacks?.Data);
  },
);

/** Somebody has opened a ticket. */
export function markFeedbackRead(id: Id): void {
  if (isImpersonating()) return;
  syncStore.set(unreadFeedbackList, false);
  const unread = idsIn(feedbacklist);
  if (!holds(unread, id)) return;
  keep(feedbacklist, without(unread, id));
  keep(feedbacklist_read, [...idsIn(feedbacklist_read), id]);
}

/** A ticket waits for its next answer, which will be a new one to read. */
export function expectFeedbackReply(id: Id): void {
  const read = idsIn(feedbacklist_read);
  if (holds(read, id)) keep(feedbacklist_read, without(read, id));
}
