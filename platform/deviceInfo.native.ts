import { requireNativeModule } from 'expo';
import * as Application from 'expo-application';
import { Platform } from 'react-native';
import { settings } from '#/config/settings';
import type { DeviceInfo } from './deviceInfo';

export type { DeviceInfo } from './deviceInfo';

interface PushService {
  getDevicePushTokenAsync(): Promise<string>;
  unregisterForNotificationsAsync(): Promise<void>;
}
/**
 * Where a network keeps Apple's away, an iPhone's token comes only later, and never once the device has been forgotten.
 * The toolkit's own function would go on waiting for that one, whoever signs in.
 */
const pushService = requireNativeModule<PushService>('ExpoPushTokenManager');

/** The device gives one answer to all who ask before it. */
let answer: Promise<string> | null = null;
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
      const own = (answer ??= pushService.getDevicePushTokenAsync());
      try {
        return await own;
      } finally {
        if (answer === own) answer = null;
      }
    },
    serviceId: async () =>
      (Platform.OS === 'android' ? Application.getAndroidId() : await Application.getIosIdForVendorAsync()) ?? '',
    forget() {
      answer = null;
      forgetting = pushService.unregisterForNotificationsAsync().catch(() => undefined);
    },
  },
};
