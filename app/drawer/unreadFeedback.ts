/*
 * Checks whether the newest feedback topic has an answer that hasn't been opened, and notes this
 * in the synchronous store, from which the drawer takes its unread dot.
 */
import { compare } from '../../data';
import type { Topic } from '../../data/records';
import type { SyncStore } from '../../platform/syncStoreValues';
import { systemConst } from '../systemConst';

function idsIn(store: SyncStore, key: string): unknown[] {
  // A missing key, broken JSON and a value that isn't an array all end as an empty list, so
  // callers needn't handle errors.
  try {
    const ids = JSON.parse(store.getString(key) ?? '[]') as unknown;
    return Array.isArray(ids) ? ids : [];
  } catch {
    return [];
  }
}

/** Marks the person's newest ticket as unread when it has been answered and its answer was never opened. */
export function noteUnreadFeedback(topics: readonly Topic[] | null | undefined, store: SyncStore): void {
  // Sorts a copy, because sort would reorder the caller's array. Without topics this is undefined,
  // and the next line returns.
  const newest = [...(topics ?? [])].sort((a, b) => -compare(a.BeginTime, b.BeginTime))[0];
  if (newest?.Status !== 'ANS') return;
  const hasRead = !!store.getString(systemConst.feedbacklist_read);
  if (idsIn(store, systemConst.feedbacklist_read).includes(newest.TopicId)) return;
  const unread = hasRead ? idsIn(store, systemConst.feedbacklist) : [];
  store.set(systemConst.unreadFeedbackList, true);
  store.set(systemConst.feedbacklist, JSON.stringify([...unread, newest.TopicId]));
}
