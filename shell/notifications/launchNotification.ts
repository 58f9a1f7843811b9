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

function open(notification: PushNotification) {
  const url = notification.payload?.url;
  if (isAboutDuel(notification) && !duelIdOf(url)) setNotification(notification);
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
