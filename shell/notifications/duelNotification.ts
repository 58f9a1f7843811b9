import type { PushNotification } from '#/platform/pushNotifications';

/**
 * The last opened notification about a duel without a link to it. The duel banner shows what has become of the duel.
 */
export const _notification: { current: PushNotification | null } = { current: null };

export function setNotification(notification: PushNotification | null): void {
  _notification.current = notification;
}

export function isAboutDuel({ payload }: PushNotification): boolean {
  return /duel|düello/.test(`${payload?.title ?? ''}\n${payload?.body ?? ''}`.toLocaleLowerCase('tr'));
}
