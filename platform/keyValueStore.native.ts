import AsyncStorage from '@react-native-async-storage/async-storage';
import { withMemoryFallback } from './withMemoryFallback';
import type { KeyValueStore } from './keyValueStore';

export type { KeyValueStore } from './keyValueStore';

export const keyValueStore = withMemoryFallback<KeyValueStore>({
  get: (key) => AsyncStorage.getItem(key),
  set: (key, value) => AsyncStorage.setItem(key, value),
  remove: (key) => AsyncStorage.removeItem(key),
  clear: async () => {
    // A phone without free space refuses to clear even an empty storage.
    if ((await AsyncStorage.getAllKeys()).length) await AsyncStorage.clear();
  },
});
