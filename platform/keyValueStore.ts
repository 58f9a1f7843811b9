import { browserTable } from './browserTable';

export interface KeyValueStore {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  clear(): Promise<void>;
}

const texts = browserTable('async');

/** Texts that outlive a restart. Every operation reports a failure by rejecting. */
export const keyValueStore: KeyValueStore = {
  get: async (key) => ((await texts.get(key)) as string | undefined) ?? null,
  set: (key, value) => texts.set(key, value),
  remove: async (key) => void (await texts.remove(key)),
  clear: () => texts.clear(),
};
