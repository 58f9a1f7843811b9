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

// Asked for at once: later the device names whichever notification was pressed last, and that has been dealt with.
const startedBy = Notifications.getLastNotificationResponse();

// The system may start the script for this task alone, so it is defined as soon as the module loads.
TaskManager.defineTask<Record<string, unknown>>(backgroundTask, async ({ data }) => {
  // The same task also tells of notifications in the foreground and of pressed ones, which have their own handlers.
  // An iPhone under its Control Centre still counts as the foreground.
  if (AppState.currentState !== 'background' || !data || 'actionIdentifier' in data) return;
  handlers?.background({ payload: backgroundPayloadOf(data.data as object | undefined) });
});

/** Android opens a window for each request, also where there is nothing to ask, and all timers stand still behind it. */
async function requestPermission(): Promise<void> {
  const { granted } = await Notifications.getPermissionsAsync();
  // Whoever has wiped the question away once counts as having refused for good, and can still be asked.
  if (!granted) await Notifications.requestPermissionsAsync();
}

export const pushNotifications: PushNotifications = {
  async isReached() {
    try {
      // Android hands them to an open application also where it may show none.
      const isAllowed = Platform.OS === 'android' || (await Notifications.getPermissionsAsync()).granted;
      return isAllowed && !!(await deviceInfo.push?.token());
    } catch {
      // Such as on a phone without Google's services.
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
      // The one that started the application may be told here too, and would be followed twice. Those that have taken
      // its place since bear its name.
      const { request, date } = startedBy?.notification ?? {};
      const isLaunch = notification.request.identifier === request?.identifier && notification.date === date;
      if (!isLaunch) handlers?.opened(recordOf(notification));
    });
    const isRefused = () => undefined;
    requestPermission().catch(isRefused);
    Notifications.registerTaskAsync(backgroundTask).catch(isRefused);
    // Androids count their messages themselves, and take all of them away with the number.
    if (Platform.OS === 'android') return;
    // Whoever looks at the application has seen that there was something.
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
    // Without its channel, Android shows it among what the application has no name for.
    const trigger = Platform.OS === 'android' ? { channelId: 'local_notification' } : null;
    Notifications.scheduleNotificationAsync({ content, trigger }).catch(() => undefined);
  },
  cancelLocal: () => void Notifications.cancelAllScheduledNotificationsAsync().catch(() => undefined),
  removeDelivered: () => void Notifications.dismissAllNotificationsAsync().catch(() => undefined),
};
