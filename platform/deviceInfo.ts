import { settings } from '#/config/settings';
import { keyedStorage } from './keyedStorage';
import { randomBytes } from './randomBytes';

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
  pushToken(): Promise<string>;
  /** The device's own id at the push service. */
  pushServiceId(): Promise<string>;
}

const storage = keyedStorage('device');

// A browser has no push token, but the server expects one of everybody who signs in.
function madeUpId(name: string): string {
  const known = storage.get(name);
  if (known) return known;
  const made = `browser-${Array.from(randomBytes(8), (byte) => byte.toString(16).padStart(2, '0')).join('')}`;
  storage.set(name, made);
  return made;
}

export const deviceInfo: DeviceInfo = {
  bundleId: async () => 'com.brellium.web',
  appVersion: async () => process.env.EXPO_PUBLIC_APP_VERSION || '1.0.0',
  buildNumber: async () => process.env.EXPO_PUBLIC_BUILD_NUMBER || '1',
  clientId: async () => settings.clientId,
  guestClientId: async () => settings.guestClientId,
  clientSecret: async () => settings.clientSecret,
  pushToken: async () => madeUpId('pushToken'),
  pushServiceId: async () => madeUpId('pushServiceId'),
};
