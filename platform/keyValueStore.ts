import { indexedDbStore } from './indexedDbStore';
import { withMemoryFallback } from './withMemoryFallback';

export interface KeyValueStore {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  clear(): Promise<void>;
}

const texts = indexedDbStore('async');

/** Stores strings across restarts. */
export const keyValueStore = withMemoryFallback<KeyValueStore>({
  get: async (key) => ((await texts.get(key)) as string | undefined) ?? null,
  set: (key, value) => texts.set(key, value),
  remove: async (key) => void (await texts.remove(key)),
  clear: () => texts.clear(),
});
