import type { PushNotification } from '#/platform/pushNotifications';

/** The last opened notification about a duel, until the duel banner has dealt with it. */
export let _notification: PushNotification | null = null;

export function setNotification(notification: PushNotification | null): void {
  _notification = notification;
}

export function isAboutDuel({ payload }: PushNotification): boolean {
  return /duel|düello/.test(`${payload?.title ?? ''}\n${payload?.body ?? ''}`.toLocaleLowerCase('tr'));
}
