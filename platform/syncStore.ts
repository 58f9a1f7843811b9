import { keyedStorage } from './keyedStorage';
import { syncStoreOver } from './syncStoreValues';

/** What must be known while drawing; answers at once. */
export const syncStore = syncStoreOver(keyedStorage('sync'));
