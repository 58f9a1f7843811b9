import { Platform } from 'react-native';
import { staleTimeMs } from '#/data/core';
import { isOwnLink, links } from '#/platform/links';
import type { Presentation, PushNotification } from '#/platform/pushNotifications';
import { pushNotifications } from '#/platform/pushNotifications';
import { serverNow } from '#/platform/serverClock';
import { whenActive } from '#/platform/whenActive';
import { Dialog, isDialogOpen } from '#/ui-kit/dialog';
import { activeRouteName } from '#/ui-kit/navigation';
import { themeConst } from '#/ui-kit/theme';
import { isSignInNeeded } from '../links/deepLinks';
import { duelIdOf } from '../links/formIdOf';
import { currentRoot } from '../routes/currentRoot';
import { duelsChanged, notificationsArrived } from '../shellEvents';
import { isAboutDuel, setNotification } from './duelNotification';
import { openNotificationLink } from './openNotificationLink';

const systemAlert: Presentation = { alert: true, sound: true, badge: true };
const inAppAlert: Presentation = { alert: false, sound: true, badge: false };
const noAlert: Presentation = { alert: false, sound: false, badge: false };

const reloadLobby = () => activeRouteName() === 'StartDuelDetail' && duelsChanged.emit();

function handleForegroundPush({ payload }: PushNotification): Presentation {
  if (isSignInNeeded()) return noAlert;
  reloadLobby();
  // Don't cover a quiz question, and don't replace an open dialog.
  if (!payload || !Dialog.current || isDialogOpen() || activeRouteName() === 'Quiz') return systemAlert;
  void import('./showPush').then(({ showPush }) => showPush(payload));
  return inAppAlert;
}

function handlePress({ payload }: PushNotification) {
  if (payload?.url) openNotificationLink(payload.url);
  else notificationsArrived.emit();
}

/** The last notification that arrived while the app was in the background. */
let lastBackgroundPush: PushNotification | null = null;

/**
 * Waits until the app is in the foreground again. Until then, a duel or question would start without the user, and the
 * system may suspend the app before it gets the new notifications, which the server sends only once.
 */
function handleBackgroundPush(notification: PushNotification): Presentation {
  // When the user returns, a quiz must still be open, and no browser must open by itself.
  const opensOnReturn =
    (currentRoot === 'E' || Platform.OS !== 'ios') &&
    activeRouteName() !== 'Quiz' &&
    isOwnLink(notification.payload?.url ?? '');
  if (opensOnReturn) lastBackgroundPush = notification;
  const arrivedAt = serverNow();
  whenActive(() => {
    if (opensOnReturn && lastBackgroundPush !== notification) return;
    // After a longer absence, only refetch the notifications: the duel or question may be over.
    if (opensOnReturn && serverNow() - arrivedAt < staleTimeMs) handlePress(notification);
    else notificationsArrived.emit();
  });
  return systemAlert;
}

function handleOpenedPush(notification: PushNotification) {
  lastBackgroundPush = null;
  if (currentRoot !== 'E') {
    reloadLobby();
    const isDuel = isAboutDuel(notification);
    setNotification(isDuel && !duelIdOf(notification.payload?.url) ? notification : null);
    // Only the server knows whether the duel is still open.
    if (isDuel) themeConst.NotificationRef?.forceDuelStatus();
  }
  handlePress(notification);
}

/** Registers the device for push notifications and handles them from then on. */
export function handlePushes(): void {
  pushNotifications.createChannels([
    {
      id: 'local_notification',
      name: 'Local channel',
      description: 'Local notification channel',
      importance: 'high',
      isSilent: true,
    },
    { id: 'channel_01', name: 'Channel Name', importance: 'max' },
    { id: 'fcm_notification', name: 'FCM Notification', importance: 'max' },
  ]);
  // A link has just opened another screen, which a notification must not replace.
  links.listen(() => (lastBackgroundPush = null));
  pushNotifications.register({
    foreground: handleForegroundPush,
    background: handleBackgroundPush,
    opened: handleOpenedPush,
  });
  // iOS also launches the app in the background for a notification. Don't remove it before the user has seen it.
  if (Platform.OS === 'ios') whenActive(pushNotifications.removeDelivered);
}
