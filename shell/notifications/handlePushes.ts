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
import { isSignedOut } from '../links/deepLinks';
import { duelIdOf } from '../links/formIdOf';
import { currentRoot } from '../routes/currentRoot';
import { duelsChanged, notificationsArrived } from '../shellEvents';
import { isAboutDuel, setNotification } from './duelNotification';
import { openNotificationLink } from './openNotificationLink';

const shownByDevice: Presentation = { alert: true, sound: true, badge: true };
const shownHere: Presentation = { alert: false, sound: true, badge: false };
const shownNowhere: Presentation = { alert: false, sound: false, badge: false };

const reloadLobby = () => activeRouteName() === 'StartDuelDetail' && duelsChanged.emit();

function arriveInForeground({ payload }: PushNotification): Presentation {
  if (isSignedOut()) return shownNowhere;
  reloadLobby();
  // Nothing may cover a question that somebody is answering, or take the place of another dialog.
  if (!payload || !Dialog.current || isDialogOpen() || activeRouteName() === 'Quiz') return shownByDevice;
  void import('./showPush').then(({ showPush }) => showPush(payload));
  return shownHere;
}

function handlePress({ payload }: PushNotification) {
  if (payload?.url) openNotificationLink(payload.url);
  else notificationsArrived.emit();
}

/** The last one that came while nobody was looking. */
let unseen: PushNotification | null = null;

/**
 * Nobody looks: a duel or a question that it leads to would begin without them. The system may also halt the
 * application at once, and then the server takes for told what has never arrived. So all of it waits until they are
 * back.
 */
function arriveInBackground(notification: PushNotification): Presentation {
  // Whoever looks away from a question comes back to it, and nobody to a page outside.
  const isFollowed =
    (currentRoot === 'E' || Platform.OS !== 'ios') &&
    activeRouteName() !== 'Quiz' &&
    isOwnLink(notification.payload?.url ?? '');
  if (isFollowed) unseen = notification;
  const arrivedAt = serverNow();
  whenActive(() => {
    if (isFollowed && unseen !== notification) return;
    // Who comes much later has something else in mind, and the duel or question may be over.
    if (isFollowed && serverNow() - arrivedAt < staleTimeMs) handlePress(notification);
    else notificationsArrived.emit();
  });
  return shownByDevice;
}

function open(notification: PushNotification) {
  unseen = null;
  if (currentRoot !== 'E') {
    reloadLobby();
    const isDuel = isAboutDuel(notification);
    setNotification(isDuel && !duelIdOf(notification.payload?.url) ? notification : null);
    // Only the server knows whether it still waits.
    if (isDuel) themeConst.NotificationRef?.forceDuelStatus();
  }
  handlePress(notification);
}

/** Registers the device and deals with every notification from then on. */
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
  // Who comes by a link wants to see its page.
  links.listen(() => (unseen = null));
  pushNotifications.register({ foreground: arriveInForeground, background: arriveInBackground, opened: open });
  // The system may start all this for a message alone, which nobody has seen yet.
  if (Platform.OS === 'ios') whenActive(pushNotifications.removeDelivered);
}
