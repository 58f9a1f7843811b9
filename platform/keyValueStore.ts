import { browserTable } from './browserTable';
import { holdingStore } from './holdingStore';

export interface KeyValueStore {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  clear(): Promise<void>;
}

const texts = browserTable('async');

/** Texts that outlive a restart. */
export const keyValueStore = holdingStore<KeyValueStore>({
  get: async (key) => ((await texts.get(key)) as string | undefined) ?? null,
  set: (key, value) => texts.set(key, value),
  remove: async (key) => void (await texts.remove(key)),
  clear: () => texts.clear(),
});
