/** Stores strings and booleans, and tells the string "true" from the boolean. */
export interface SyncStore {
  getString(key: string): string | undefined;
  getBoolean(key: string): boolean | undefined;
  set(key: string, value: string | boolean): void;
  remove(key: string): void;
  clear(): void;
}

interface TextStorage {
  get(key: string): string | null;
  set(key: string, value: string): void;
  remove(key: string): void;
  clear(): void;
}

const textMark = 't';
const booleanMark = 'b';

/** Keeps changes in memory when the device is too full to store them. */
export function syncStoreOver(storage: TextStorage): SyncStore {
  const unsaved = new Map<string, string | null>();
  const read = (key: string, mark: string) => {
    const stored = unsaved.has(key) ? unsaved.get(key) : storage.get(key);
    return stored?.startsWith(mark) ? stored.slice(1) : undefined;
  };
  const remove = (key: string) => {
    unsaved.delete(key);
    try {
      storage.remove(key);
    } catch {
      unsaved.set(key, null);
    }
  };
  return {
    getString: (key) => read(key, textMark),
    getBoolean(key) {
      const stored = read(key, booleanMark);
      return stored === undefined ? undefined : stored === 'true';
    },
    set(key, value) {
      const text = (typeof value === 'boolean' ? booleanMark : textMark) + String(value);
      unsaved.delete(key);
      try {
        storage.set(key, text);
      } catch {
        // Otherwise the next start would read the old value.
        remove(key);
        unsaved.set(key, text);
      }
    },
    remove,
    clear() {
      unsaved.clear();
      storage.clear();
    },
  };
}
