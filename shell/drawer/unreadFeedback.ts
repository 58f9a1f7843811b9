import { compare } from '#/data';
import type { Topic } from '#/data/records';
import { syncStore } from '#/platform/syncStore';
import { systemConst } from '../systemConst';

function idsIn(key: string): unknown[] {
  try {
    const ids = JSON.parse(syncStore.getString(key) ?? '[]') as unknown;
    return Array.isArray(ids) ? ids : [];
  } catch {
    return [];
  }
}

/** Marks the person's newest ticket as unread when it has been answered and its answer was never opened. */
export function noteUnreadFeedback(topics: readonly Topic[] | null | undefined): void {
  const newest = [...(topics ?? [])].sort((a, b) => -compare(a.BeginTime, b.BeginTime))[0];
  if (newest?.Status !== 'ANS') return;
  const hasRead = !!syncStore.getString(systemConst.feedbacklist_read);
  if (idsIn(systemConst.feedbacklist_read).includes(newest.TopicId)) return;
  const unread = hasRead ? idsIn(systemConst.feedbacklist) : [];
  syncStore.set(systemConst.unreadFeedbackList, true);
  syncStore.set(systemConst.feedbacklist, JSON.stringify([...unread, newest.TopicId]));
}
