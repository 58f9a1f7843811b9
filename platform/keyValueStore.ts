import { keyedStorage } from './keyedStorage';

export interface KeyValueStore {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  clear(): Promise<void>;
}

const storage = keyedStorage('async');

/** Texts that outlive a restart. Every operation reports a failure by rejecting. */
export const keyValueStore: KeyValueStore = {
  get: async (key) => storage.get(key),
  set: async (key, value) => storage.set(key, value),
  remove: async (key) => storage.remove(key),
  clear: async () => storage.clear(),
};
