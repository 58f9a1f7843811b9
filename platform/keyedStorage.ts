import { buildThemeKey } from '#/config/theme-key';

/** Stores strings by key. Tenants share one origin, so each has its own key prefix. */
export interface KeyedStorage {
  get(key: string): string | null;
  set(key: string, value: string): void;
  remove(key: string): void;
  clear(): void;
}

function pageStorage(): Storage | null {
  try {
    return window.localStorage;
  } catch {
    return null;
  }
}

/** Uses localStorage, or memory in Node.js and in browsers that refuse it. */
export function keyedStorage(area: string): KeyedStorage {
  const prefix = `${buildThemeKey() || 'default'}/${area}/`;
  const page = pageStorage();
  if (!page) {
    const values = new Map<string, string>();
    return {
      get: (key) => values.get(key) ?? null,
      set: (key, value) => void values.set(key, value),
      remove: (key) => void values.delete(key),
      clear: () => values.clear(),
    };
  }
  return {
    get: (key) => page.getItem(prefix + key),
    set: (key, value) => page.setItem(prefix + key, value),
    remove: (key) => page.removeItem(prefix + key),
    clear() {
      const keys = Array.from({ length: page.length }, (_, index) => page.key(index) ?? '');
      for (const key of keys) if (key.startsWith(prefix)) page.removeItem(key);
    },
  };
}
