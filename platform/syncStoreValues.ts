/** The synchronous store holds texts and real booleans; the text "true" is not the boolean. */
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

export function syncStoreOver(storage: TextStorage): SyncStore {
  const read = (key: string, mark: string) => {
    const stored = storage.get(key);
    return stored?.startsWith(mark) ? stored.slice(1) : undefined;
  };
  return {
    getString: (key) => read(key, textMark),
    getBoolean(key) {
      const stored = read(key, booleanMark);
      return stored === undefined ? undefined : stored === 'true';
    },
    set: (key, value) => storage.set(key, (typeof value === 'boolean' ? booleanMark : textMark) + String(value)),
    remove: (key) => storage.remove(key),
    clear: () => storage.clear(),
  };
}
