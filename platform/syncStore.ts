import { keyedStorage } from './keyedStorage';
import { syncStoreOver } from './syncStoreValues';

/** Stores values that components need while they render. */
export const syncStore = syncStoreOver(keyedStorage('sync'));
