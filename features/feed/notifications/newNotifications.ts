import type { Commessage, Id } from '#/data/records';
import { keyValueStore } from '#/platform/keyValueStore';
import { createEmitter } from '#/platform/createEmitter';
import { syncStore } from '#/platform/syncStore';
import { isImpersonating } from '#/shell/session/startRules';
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

/** The bell has got its dot, or lost it. */
export const unreadChanged = createEmitter();

export const hasNew = (): boolean => syncStore.getString(hasUnreadNotification) === 'true';

/** From now on the bell wears a dot, and the list marks these as new. */
export async function rememberNew(notifications: readonly Commessage[]): Promise<void> {
  syncStore.set(hasUnreadNotification, 'true');
  await keyValueStore.set(hasUnreadNotification, 'true');
  unreadChanged.emit();
  const ids = new Set([...(await storedIds()), ...notifications.map(({ CommessageId }) => CommessageId)]);
  await keyValueStore.set(notificationList, JSON.stringify([...ids]));
}

/** Which notifications somebody sees in the list for the first time. Asked once, they count as read. */
export async function takeNew(): Promise<Id[]> {
  if (isImpersonating()) return [];
  const ids = await storedIds();
  syncStore.remove(hasUnreadNotification);
  // A full phone may refuse.
  await Promise.allSettled([keyValueStore.remove(hasUnreadNotification), keyValueStore.remove(notificationList)]);
  // Whoever goes back at once is on the home already.
  unreadChanged.emit();
  return ids;
}
