import type { PushNotification } from '#/platform/pushNotifications';

/** The last opened notification that speaks of a duel and leads to none: the duel banner says what has become of it. */
export const _notification: { current: PushNotification | null } = { current: null };

export function setNotification(notification: PushNotification | null): void {
  _notification.current = notification;
}

export function isAboutDuel({ payload }: PushNotification): boolean {
  return /duel|düello/.test(`${payload?.title ?? ''}\n${payload?.body ?? ''}`.toLocaleLowerCase('tr'));
}
