import * as Application from 'expo-application';
import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';
import { settings } from '#/config/settings';
import type { DeviceInfo } from './deviceInfo';

export type { DeviceInfo } from './deviceInfo';

export const deviceInfo: DeviceInfo = {
  bundleId: async () => Application.applicationId ?? '',
  appVersion: async () => Application.nativeApplicationVersion ?? '',
  buildNumber: async () => Application.nativeBuildVersion ?? '',
  clientId: async () => settings.clientId,
  guestClientId: async () => settings.guestClientId,
  clientSecret: async () => settings.clientSecret,
  push: {
    token: async () => String((await Notifications.getDevicePushTokenAsync()).data),
    serviceId: async () =>
      (Platform.OS === 'android' ? Application.getAndroidId() : await Application.getIosIdForVendorAsync()) ?? '',
  },
};
