import { ajax } from '#/data/core';
import type { PushNotification } from '#/platform/pushNotifications';
import { pushNotifications } from '#/platform/pushNotifications';
import { activeRouteName } from '#/ui-kit/navigation';
import { duelIdOf } from '../links/formIdOf';
import { isAboutDuel, setNotification } from './duelNotification';
import { openNotificationLink } from './openNotificationLink';

const followDelayMs = 3000;

let isTaken = false;

/** iOS keeps the texts of this one notification elsewhere. */
function withTexts(notification: PushNotification): PushNotification {
  const alert = notification.payload?.aps?.alert;
  return notification.payload?.aps ? { payload: { title: alert?.title, body: alert?.body } } : notification;
}

/** Deals with the notification that started the application, once. */
export async function openLaunchNotification(): Promise<void> {
  // Nobody could follow it yet; the first page after signing in asks again.
  if (isTaken || !ajax.authorization) return;
  const notification = await pushNotifications.launchNotification().catch(() => null);
  if (!notification || isTaken) return;
  isTaken = true;
  const told = withTexts(notification);
  const url = notification.payload?.url ?? notification.url;
  if (isAboutDuel(told) && !duelIdOf(url)) setNotification(told);
  if (!url) return;
  setTimeout(() => {
    if (ajax.authorization && activeRouteName() !== 'Quiz') openNotificationLink(url);
  }, followDelayMs);
}
