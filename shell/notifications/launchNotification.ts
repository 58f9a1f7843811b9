import { ajax } from '#/data/core';
import type { PushNotification } from '#/platform/pushNotifications';
import { pushNotifications } from '#/platform/pushNotifications';
import { activeRouteName } from '#/ui-kit/navigation';
import { whenHomeIsOpen } from '../links/deepLinks';
import { duelIdOf } from '../links/formIdOf';
import { isAboutDuel, setNotification } from './duelNotification';
import { openNotificationLink } from './openNotificationLink';

const openDelayMs = 3000;

let isHandled = false;

/** iOS delivers the texts of the launch notification in `aps.alert`. */
function withTexts(notification: PushNotification): PushNotification {
  const alert = notification.payload?.aps?.alert;
  return notification.payload?.aps ? { payload: { title: alert?.title, body: alert?.body } } : notification;
}

function open(notification: PushNotification) {
  const notificationWithTexts = withTexts(notification);
  const url = notification.payload?.url ?? notification.url;
  if (isAboutDuel(notificationWithTexts) && !duelIdOf(url)) setNotification(notificationWithTexts);
  if (!url) return;
  setTimeout(() => {
    if (ajax.authorization && activeRouteName() !== 'Quiz') openNotificationLink(url);
  }, openDelayMs);
}

/** Opens the notification that has started the app, once the home screen is open. Later calls have no effect. */
export async function openLaunchNotification(): Promise<void> {
  if (isHandled) return;
  isHandled = true;
  const notification = await pushNotifications.launchNotification().catch(() => null);
  if (notification) whenHomeIsOpen(() => open(notification));
}
