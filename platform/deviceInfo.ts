import { settings } from '#/config/settings';

/** What the app tells the server about itself: its version, its OAuth client, and where to send push messages. */
export interface DeviceInfo {
  bundleId(): Promise<string>;
  appVersion(): Promise<string>;
  buildNumber(): Promise<string>;
  /** The client for signing in. */
  clientId(): Promise<string>;
  /** The client for requests before the sign-in. */
  guestClientId(): Promise<string>;
  clientSecret(): Promise<string>;
  push: PushAddress | null;
}

/** Where push messages are sent. Browsers have no such address, which would replace that of the user's phone. */
interface PushAddress {
  token(): Promise<string>;
  /** The device's own id at the push service. */
  serviceId(): Promise<string>;
  /** Stops push messages to this device until `token` is called again. */
  forget(): void;
}

export const deviceInfo: DeviceInfo = {
  bundleId: async () => 'com.brellium.web',
  appVersion: async () => process.env.EXPO_PUBLIC_APP_VERSION || '1.0.0',
  buildNumber: async () => process.env.EXPO_PUBLIC_BUILD_NUMBER || '1',
  clientId: async () => settings.clientId,
  guestClientId: async () => settings.guestClientId,
  clientSecret: async () => settings.clientSecret,
  push: null,
};
