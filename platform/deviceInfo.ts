import { settings } from '#/config/settings';

/** What the application is, on which device, and as which client it speaks to the identity server. */
export interface DeviceInfo {
  bundleId(): Promise<string>;
  appVersion(): Promise<string>;
  buildNumber(): Promise<string>;
  /** The client for people signing in. */
  clientId(): Promise<string>;
  /** The client for requests before anybody has signed in. */
  guestClientId(): Promise<string>;
  clientSecret(): Promise<string>;
  push: PushAddress | null;
}

/** Where messages are pushed to. Browsers get none, and must not take the place of somebody's phone. */
interface PushAddress {
  token(): Promise<string>;
  /** The device's own id at the push service. */
  serviceId(): Promise<string>;
  /** No messages come here any more, until somebody asks for a token again. */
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
