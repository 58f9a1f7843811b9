import * as SecureStorage from 'expo-secure-store';
import { currentAppState } from './appState';
import { holdingStore } from './holdingStore';
import type { SecureStore } from './secureStore';
import { whenActive } from './whenActive';

export type { SecureStore } from './secureStore';

export const obstacleToSecrets = (): null => null;

const options = { keychainAccessible: SecureStorage.WHEN_UNLOCKED };
// The service takes letters, digits, ".", "-" and "_" only.
const nameOf = (key: string) => key.replace(/[^\w.-]/g, '_');

export const secureStore = holdingStore<SecureStore>({
  get: (key) => SecureStorage.getItemAsync(nameOf(key), options),
  async set(key, value) {
    const write = () => SecureStorage.setItemAsync(nameOf(key), value, options);
    try {
      await write();
    } catch (error) {
      // An iPhone is locked seconds after somebody has left. The next start needs a token that was renewed since.
      if (currentAppState() === 'background') whenActive(() => void write().catch(() => undefined));
      throw error;
    }
  },
  remove: (key) => SecureStorage.deleteItemAsync(nameOf(key), options),
  onRemovedElsewhere: () => () => undefined,
});
