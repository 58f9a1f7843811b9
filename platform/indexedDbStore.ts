import { buildThemeKey } from '#/config/theme-key';

/** Values under keys. All tenants are served from one origin, so each keeps to keys of its own. */
export interface IndexedDbStore {
  get(key: string): Promise<unknown>;
  set(key: string, value: unknown): Promise<void>;
  /** Whether there was anything to remove. */
  remove(key: string): Promise<boolean>;
  clear(): Promise<void>;
}

const databaseName = 'brellium-keys';
const tableName = 'keys';

export const resultOf = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error('The database of this browser failed'));
  });

let opening: Promise<IDBDatabase> | null = null;

function open(): Promise<IDBDatabase> {
  const forget = () => (opening = null);
  if (!opening) {
    const request = indexedDB.open(databaseName, 1);
    request.onupgradeneeded = () => request.result.createObjectStore(tableName);
    opening = resultOf(request);
    // Whoever clears the browser's data closes it.
    opening.then((database) => (database.onclose = forget), forget);
  }
  return opening;
}

/** Runs steps that no other page can come between. They may wait for nothing but the table. */
export async function inTransaction<T>(
  mode: IDBTransactionMode,
  steps: (table: IDBObjectStore) => Promise<T>,
): Promise<T> {
  const transaction = (await open()).transaction(tableName, mode);
  const written = new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error ?? new Error('The browser kept nothing'));
  });
  const [result] = await Promise.all([steps(transaction.objectStore(tableName)), written]);
  return result;
}

let isThere: Promise<boolean> | undefined;

/**
 * False where browsers refuse it: on a full disk, in some private windows. Asked once, because what a page has kept in its
 * memory would be gone if it turned to the database later.
 */
const hasDatabase = () =>
  (isThere ??= (async () => {
    try {
      await open();
      return true;
    } catch {
      return false;
    }
  })());

function memoryTable(): IndexedDbStore {
  const values = new Map<string, unknown>();
  return {
    get: async (key) => values.get(key),
    set: async (key, value) => void values.set(key, value),
    remove: async (key) => values.delete(key),
    clear: async () => values.clear(),
  };
}

/**
 * The browser's own database, or the page's memory where there is none. What one page has written is there for all
 * others at once. In localStorage it comes later than a lock does, so two pages that take turns would read old values.
 */
export function indexedDbStore(area: string): IndexedDbStore {
  const prefix = `${buildThemeKey() || 'default'}/${area}/`;
  const memory = memoryTable();
  const database: IndexedDbStore = {
    get: (key) => inTransaction('readonly', (table) => resultOf(table.get(prefix + key))),
    set: (key, value) =>
      inTransaction('readwrite', async (table) => void (await resultOf(table.put(value, prefix + key)))),
    remove: (key) =>
      inTransaction('readwrite', async (table) => {
        const isKnown = (await resultOf(table.count(prefix + key))) > 0;
        if (isKnown) await resultOf(table.delete(prefix + key));
        return isKnown;
      }),
    clear: () =>
      inTransaction('readwrite', (table) => resultOf(table.delete(IDBKeyRange.bound(prefix, `${prefix}\uffff`)))),
  };
  const table = async () => ((await hasDatabase()) ? database : memory);
  return {
    get: async (key) => (await table()).get(key),
    set: async (key, value) => (await table()).set(key, value),
    remove: async (key) => (await table()).remove(key),
    clear: async () => (await table()).clear(),
  };
}
