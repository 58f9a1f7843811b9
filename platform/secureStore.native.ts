import * as SecureStorage from 'expo-secure-store';
import { withMemoryFallback } from './withMemoryFallback';
import type { SecureStore } from './secureStore';

export type { SecureStore } from './secureStore';

export const secureStoreProblem = (): null => null;

const options = { keychainAccessible: SecureStorage.WHEN_UNLOCKED };
// expo-secure-store only accepts letters, digits, ".", "-" and "_".
const nameOf = (key: string) => key.replace(/[^\w.-]/g, '_');

export const secureStore = withMemoryFallback<SecureStore>({
  get: (key) => SecureStorage.getItemAsync(nameOf(key), options),
  set: (key, value) => SecureStorage.setItemAsync(nameOf(key), value, options),
  remove: (key) => SecureStorage.deleteItemAsync(nameOf(key), options),
  onRemovedElsewhere: () => () => undefined,
});
