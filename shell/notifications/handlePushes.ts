import { Platform } from 'react-native';
import { staleTimeMs } from '#/data/core';
import { isOwnLink } from '#/platform/checkedLink';
import { links } from '#/platform/links';
import type { Presentation, PushNotification } from '#/platform/pushNotifications';
import { pushNotifications } from '#/platform/pushNotifications';
import { serverNow } from '#/platform/serverClock';
import { whenActive } from '#/platform/whenActive';
import { Dialog, isDialogOpen } from '#/ui-kit/dialog';
import { activeRouteName } from '#/ui-kit/navigation';
import { themeConst } from '#/ui-kit/theme';
import { isSignInNeeded, wouldCloseScreens } from '../links/deepLinks';
import { duelIdOf } from '../links/formIdOf';
import { currentRoot } from '../routes/currentRoot';
import { duelsChanged, notificationsArrived } from '../shellEvents';
import { isAboutDuel, setNotification } from './duelNotification';
import { openNotificationLink } from './openNotificationLink';

const systemAlert: Presentation = { alert: true, sound: true, badge: true };
const inAppAlert: Presentation = { alert: false, sound: true, badge: false };
const noAlert: Presentation = { alert: false, sound: false, badge: false };

const reloadLobby = () => activeRouteName() === 'StartDuelDetail' && duelsChanged.emit();

function handleForegroundPush(notification: PushNotification): Presentation {
  const { payload } = notification;
  if (isSignInNeeded()) return noAlert;
  reloadLobby();
  // A rival waits for only a minute, so the duel banner must know at once.
  if (isAboutDuel(notification) && activeRouteName() !== 'Quiz') themeConst.NotificationRef?.forceDuelStatus();
  // Don't cover a quiz question, and don't replace an open dialog.
  if (!payload || !Dialog.current || isDialogOpen() || activeRouteName() === 'Quiz') return systemAlert;
  void import('./showPush').then(({ showPush }) => showPush(payload));
  return inAppAlert;
}

function openNotification({ payload }: PushNotification) {
  if (payload?.url) openNotificationLink(payload.url);
  else notificationsArrived.emit();
}

/** The last notification that arrived in the background, if its link should open when the user returns. */
let openOnReturn: PushNotification | null = null;

/**
 * Waits until the app is in the foreground again. Until then, a duel or question would start without the user, and the
 * system may suspend the app before it gets the new notifications, which the server sends only once.
 */
function handleBackgroundPush(notification: PushNotification): Presentation {
  // With roots T and V, an iPhone only opens notifications that the user presses.
  const opensByItself = currentRoot === 'E' || Platform.OS !== 'ios';
  // Don't replace an open quiz, and don't open a browser.
  const url = notification.payload?.url ?? '';
  const canOpen = opensByItself && activeRouteName() !== 'Quiz' && isOwnLink(url);
  if (canOpen) openOnReturn = notification;
  const arrivedAt = serverNow();
  whenActive(() => {
    // Something else opens instead: a link, a notification that the user has pressed, or a newer one.
    if (canOpen && openOnReturn !== notification) return;
    // After a longer absence, only refetch the notifications: the duel or question may be over. Do the same if the link
    // would close a screen on which the user may be writing.
    if (canOpen && serverNow() - arrivedAt < staleTimeMs && !wouldCloseScreens(url)) openNotification(notification);
    else notificationsArrived.emit();
  });
  return systemAlert;
}

function handleOpenedPush(notification: PushNotification) {
  openOnReturn = null;
  if (currentRoot !== 'E') {
    reloadLobby();
    const isDuel = isAboutDuel(notification);
    // Without a link to the duel, the duel banner tells the user what has become of it.
    setNotification(isDuel && !duelIdOf(notification.payload?.url) ? notification : null);
    // Makes the duel banner load the user's duels: only the server knows whether this one is still open.
    if (isDuel) themeConst.NotificationRef?.forceDuelStatus();
  }
  openNotification(notification);
}

/** Registers the device for push notifications and handles them from then on. */
export function handlePushes(): void {
  // Android shows the names in its settings. Keep them: users already know them from there.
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
  links.listen(() => (openOnReturn = null));
  pushNotifications.register({
    foreground: handleForegroundPush,
    background: handleBackgroundPush,
    opened: handleOpenedPush,
  });
  // iOS also launches the app in the background for a notification. Don't remove it before the user has seen it.
  if (Platform.OS === 'ios') whenActive(pushNotifications.removeDelivered);
}
