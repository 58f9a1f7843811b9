import type { Commessage, Id } from '#/data/records';
import { keyValueStore } from '#/platform/keyValueStore';
import { createEmitter } from '#/platform/createEmitter';
import { syncStore } from '#/platform/syncStore';
import { isImpersonating } from '#/shell/session/isImpersonating';
import { systemConst } from '#/shell/systemConst';

const { hasUnreadNotification, notificationList } = systemConst;

async function storedIds(): Promise<Id[]> {
  try {
    const stored: unknown = JSON.parse((await keyValueStore.get(notificationList)) ?? '[]');
    return Array.isArray(stored) ? (stored as Id[]) : [];
  } catch {
    return [];
  }
}

/** Emitted when the dot on the bell appears or disappears. */
export const unreadChanged = createEmitter();

export const hasNewNotifications = (): boolean => syncStore.getString(hasUnreadNotification) === 'true';

/** Shows a dot on the bell, and marks these notifications as new in the list. */
export async function storeNewNotifications(notifications: readonly Commessage[]): Promise<void> {
  syncStore.set(hasUnreadNotification, 'true');
  await keyValueStore.set(hasUnreadNotification, 'true');
  const ids = new Set([...(await storedIds()), ...notifications.map(({ CommessageId }) => CommessageId)]);
  await keyValueStore.set(notificationList, JSON.stringify([...ids]));
  // Emitted last, because an open list then reads the stored ids.
  unreadChanged.emit();
}

/** Returns the ids of new notifications, which then count as read. */
export async function takeNewNotifications(): Promise<Id[]> {
  if (isImpersonating()) return [];
  const ids = await storedIds();
  syncStore.remove(hasUnreadNotification);
  // Removing may fail on a device without free space.
  await Promise.allSettled([keyValueStore.remove(hasUnreadNotification), keyValueStore.remove(notificationList)]);
  // The user may already be back on the home screen, where the bell still has its dot.
  unreadChanged.emit();
  return ids;
}
