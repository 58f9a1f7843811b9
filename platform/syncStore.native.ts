import { SQLiteStorage } from 'expo-sqlite/kv-store';
import { syncStoreOver } from './syncStoreValues';

const storage = new SQLiteStorage('sync-store');

export const syncStore = syncStoreOver({
  get: (key) => storage.getItemSync(key),
  set: (key, value) => storage.setItemSync(key, value),
  remove: (key) => void storage.removeItemSync(key),
  // A phone without free space refuses to clear even an empty storage.
  clear: () => void (storage.getLengthSync() && storage.clearSync()),
});
