import { buildThemeKey } from '#/config/theme-key';

/** Stores values by key. Tenants share one origin, so each has its own key prefix. */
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
    request.onerror = () => reject(request.error ?? new Error('IndexedDB request failed'));
  });

let opening: Promise<IDBDatabase> | null = null;

function open(): Promise<IDBDatabase> {
  const forget = () => (opening = null);
  if (!opening) {
    const request = indexedDB.open(databaseName, 1);
    request.onupgradeneeded = () => request.result.createObjectStore(tableName);
    opening = resultOf(request);
    // The browser closes the database when the user clears its data.
    opening.then((database) => (database.onclose = forget), forget);
  }
  return opening;
}

/** Runs `steps` without interference from other tabs. They may only await requests to the table, or it ends early. */
export async function inTransaction<T>(
  mode: IDBTransactionMode,
  steps: (table: IDBObjectStore) => Promise<T>,
): Promise<T> {
  const transaction = (await open()).transaction(tableName, mode);
  const written = new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error ?? new Error('IndexedDB transaction aborted'));
  });
  const [result] = await Promise.all([steps(transaction.objectStore(tableName)), written]);
  return result;
}

let isThere: Promise<boolean> | undefined;

/**
 * False if the browser refuses a database: on a full disk, or in some private windows. Checked only once, because the
 * values in memory would be lost if the database was used later.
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
 * Stores values in IndexedDB, or in memory if the browser refuses. Not in localStorage: its changes reach other tabs
 * later than a lock does, so tabs that take turns would read old values.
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
