import * as Application from 'expo-application';
import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';
import { settings } from '#/config/settings';
import type { DeviceInfo } from './deviceInfo';

export type { DeviceInfo } from './deviceInfo';

/** The end of it, while the push service is told to forget this device. */
let forgetting: Promise<unknown> | null = null;

export const deviceInfo: DeviceInfo = {
  bundleId: async () => Application.applicationId ?? '',
  appVersion: async () => Application.nativeApplicationVersion ?? '',
  buildNumber: async () => Application.nativeBuildVersion ?? '',
  clientId: async () => settings.clientId,
  guestClientId: async () => settings.guestClientId,
  clientSecret: async () => settings.clientSecret,
  push: {
    async token() {
      // A new one would be forgotten with the old one.
      await forgetting;
      return String((await Notifications.getDevicePushTokenAsync()).data);
    },
    serviceId: async () =>
      (Platform.OS === 'android' ? Application.getAndroidId() : await Application.getIosIdForVendorAsync()) ?? '',
    forget() {
      forgetting = Notifications.unregisterForNotificationsAsync().catch(() => undefined);
    },
  },
};
