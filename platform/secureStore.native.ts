import * as SecureStorage from 'expo-secure-store';
import { holdingStore } from './holdingStore';
import type { SecureStore } from './secureStore';

export type { SecureStore } from './secureStore';

export const obstacleToSecrets = (): null => null;

const options = { keychainAccessible: SecureStorage.WHEN_UNLOCKED };
// The service takes letters, digits, ".", "-" and "_" only.
const nameOf = (key: string) => key.replace(/[^\w.-]/g, '_');

export const secureStore = holdingStore<SecureStore>({
  get: (key) => SecureStorage.getItemAsync(nameOf(key), options),
  set: (key, value) => SecureStorage.setItemAsync(nameOf(key), value, options),
  remove: (key) => SecureStorage.deleteItemAsync(nameOf(key), options),
  onRemovedElsewhere: () => () => undefined,
});
