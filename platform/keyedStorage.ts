import { buildThemeKey } from '#/config/theme-key';

/** Texts under keys. All tenants are served from one origin, so each keeps to keys of its own. */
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

/** The page's storage, or the process's memory where there is no page or its browser refuses. */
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
