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
 * If Apple's push service can't be reached, an iPhone gets its token later, but never after unregistering. Expo's
 * `getDevicePushTokenAsync` would then wait for that first request forever, so this calls the native module itself.
 */
const pushService = requireNativeModule<PushService>('ExpoPushTokenManager');

/** The running request, shared by all callers: on iOS, a second request would make it fail. */
let tokenRequest: Promise<string> | null = null;
/** Settles once the device is unregistered from the push service. */
let unregistering: Promise<unknown> | null = null;

export const deviceInfo: DeviceInfo = {
  bundleId: async () => Application.applicationId ?? '',
  appVersion: async () => Application.nativeApplicationVersion ?? '',
  buildNumber: async () => Application.nativeBuildVersion ?? '',
  clientId: async () => settings.clientId,
  guestClientId: async () => settings.guestClientId,
  clientSecret: async () => settings.clientSecret,
  push: {
    async token() {
      // Unregistering would also end a token requested meanwhile.
      await unregistering;
      const own = (tokenRequest ??= pushService.getDevicePushTokenAsync());
      try {
        return await own;
      } finally {
        if (tokenRequest === own) tokenRequest = null;
      }
    },
    serviceId: async () =>
      (Platform.OS === 'android' ? Application.getAndroidId() : await Application.getIosIdForVendorAsync()) ?? '',
    forget() {
      tokenRequest = null;
      unregistering = pushService.unregisterForNotificationsAsync().catch(() => undefined);
    },
  },
};
