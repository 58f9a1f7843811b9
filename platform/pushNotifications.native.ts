import * as Notifications from 'expo-notifications';
import * as TaskManager from 'expo-task-manager';
import { AppState, Platform } from 'react-native';
import { onAppStateChange } from './appState';
import { deviceInfo } from './deviceInfo';
import type { Presentation, PushHandlers, PushNotification, PushNotifications } from './pushNotifications';
import { backgroundPayloadOf, payloadOf } from './pushPayload';
import { whenActive } from './whenActive';

export type * from './pushNotifications';

const backgroundTask = 'push-in-background';
let handlers: PushHandlers | null = null;

const behaviour = ({ alert, sound, badge }: Presentation): Notifications.NotificationBehavior => ({
  shouldShowBanner: alert,
  shouldShowList: alert,
  shouldPlaySound: sound,
  shouldSetBadge: badge,
});

const recordOf = ({ request }: Notifications.Notification): PushNotification => ({
  payload: payloadOf(request.content, request.trigger),
});

// Read when the module loads: later this returns the notification that was pressed last, which is already handled.
const startedBy = Notifications.getLastNotificationResponse();

// Defined when the module loads, because the system may start the app for this task alone.
TaskManager.defineTask<Record<string, unknown>>(backgroundTask, async ({ data }) => {
  // The task also runs for notifications in the foreground and for pressed ones, which have their own handlers. An open
  // Control Center on iOS ("inactive") counts as the foreground.
  if (AppState.currentState !== 'background' || !data || 'actionIdentifier' in data) return;
  handlers?.background({ payload: backgroundPayloadOf(data.data as object | undefined) });
});

/** On Android, each request pauses the app and its timers, even if there is nothing to ask. */
async function requestPermission(): Promise<void> {
  const { granted } = await Notifications.getPermissionsAsync();
  // Ignores `canAskAgain`: it is also false if the user has only dismissed the question, and then asking again works.
  if (!granted) await Notifications.requestPermissionsAsync();
}

export const pushNotifications: PushNotifications = {
  async isReached() {
    try {
      // Android delivers messages to an open app even if it may not show notifications.
      const isAllowed = Platform.OS === 'android' || (await Notifications.getPermissionsAsync()).granted;
      return isAllowed && !!(await deviceInfo.push?.token());
    } catch {
      // For example on a phone without Google Play services.
      return false;
    }
  },
  register(next) {
    const isFirst = handlers === null;
    handlers = next;
    if (!isFirst) return;
    Notifications.setNotificationHandler({
      handleNotification: async (notification) =>
        behaviour(handlers?.foreground(recordOf(notification)) ?? { alert: true, sound: true, badge: true }),
    });
    Notifications.addNotificationResponseReceivedListener(({ notification }) => {
      // The notification that has started the app may arrive here, too, and must not be opened twice. One that has
      // replaced it since has the same identifier, but another date.
      const { request, date } = startedBy?.notification ?? {};
      const isLaunch = notification.request.identifier === request?.identifier && notification.date === date;
      if (!isLaunch) handlers?.opened(recordOf(notification));
    });
    const isRefused = () => undefined;
    requestPermission().catch(isRefused);
    Notifications.registerTaskAsync(backgroundTask).catch(isRefused);
    // Android counts notifications itself, and removes all of them when the badge is set to 0.
    if (Platform.OS === 'android') return;
    const clearNumber = () => void Notifications.setBadgeCountAsync(0).catch(isRefused);
    whenActive(clearNumber);
    onAppStateChange((state) => state === 'active' && clearNumber());
  },
  createChannels(channels) {
    if (Platform.OS !== 'android') return;
    for (const { id, name, description, importance, isSilent } of channels) {
      const level = importance === 'max' ? Notifications.AndroidImportance.MAX : Notifications.AndroidImportance.HIGH;
      const channel = { name, description, importance: level, enableVibrate: true, ...(isSilent && { sound: null }) };
      Notifications.setNotificationChannelAsync(id, channel).catch(() => undefined);
    }
  },
  launchNotification: async () => startedBy && recordOf(startedBy.notification),
  showLocal(content) {
    // Without a channel, Android lists it under "Miscellaneous" in its settings.
    const trigger = Platform.OS === 'android' ? { channelId: 'local_notification' } : null;
    Notifications.scheduleNotificationAsync({ content, trigger }).catch(() => undefined);
  },
  cancelLocal: () => void Notifications.cancelAllScheduledNotificationsAsync().catch(() => undefined),
  removeDelivered: () => void Notifications.dismissAllNotificationsAsync().catch(() => undefined),
};
