import { buildThemeKey } from '#/config/theme-key';
import { keyedStorage } from './keyedStorage';

export interface SecureStore {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  /** Tells when another page of the same browser removes this. Returns the function that ends it. */
  onRemovedElsewhere(key: string, listener: () => void): () => void;
}

/** The page cannot hold a secret: it is not served securely, or its browser keeps no keys. */
export class NoSecureStorageError extends Error {
  constructor() {
    super('This page has no secure storage. Open it over https or on localhost.');
  }
}

/** Whether this page can hold a secret at all. */
export const hasSecureStorage = (): boolean => typeof indexedDB !== 'undefined' && !!globalThis.crypto?.subtle;

const storage = keyedStorage('secure');
const databaseName = 'brellium-keys';
const tableName = 'keys';
const algorithm = 'AES-GCM';
const ivLength = 12;

function answerOf<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error('The key database failed'));
  });
}

async function loadKey(): Promise<CryptoKey> {
  if (!hasSecureStorage()) throw new NoSecureStorageError();
  const opening = indexedDB.open(databaseName, 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore(tableName);
  const database = await answerOf(opening);
  try {
    const name = buildThemeKey() || 'default';
    // Made before the transaction, which ends by itself while anything else is awaited. Two pages that start
    // at once must end up with the same key, so the one that comes second takes what it finds.
    const fresh = await crypto.subtle.generateKey({ name: algorithm, length: 256 }, false, ['encrypt', 'decrypt']);
    const table = database.transaction(tableName, 'readwrite').objectStore(tableName);
    const known = (await answerOf(table.get(name))) as CryptoKey | undefined;
    if (known) return known;
    await answerOf(table.put(fresh, name));
    return fresh;
  } finally {
    database.close();
  }
}

let pendingKey: Promise<CryptoKey> | null = null;

function key(): Promise<CryptoKey> {
  pendingKey ??= loadKey().catch((error: unknown) => {
    pendingKey = null;
    throw error;
  });
  return pendingKey;
}

const toText = (bytes: Uint8Array) => btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
const toBytes = (text: string) => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));

/** Tokens and credentials. In a browser they are encrypted with a key that no script can read out. */
export const secureStore: SecureStore = {
  async get(name) {
    const stored = storage.get(name);
    if (stored === null) return null;
    const secret = await key();
    try {
      const bytes = toBytes(stored);
      const iv = bytes.slice(0, ivLength);
      const plain = await crypto.subtle.decrypt({ name: algorithm, iv }, secret, bytes.slice(ivLength));
      return new TextDecoder().decode(plain);
    } catch {
      // Damaged, or written with a key that the browser has since thrown away: nobody can read it any more.
      return null;
    }
  },
  async set(name, value) {
    const secret = await key();
    const iv = crypto.getRandomValues(new Uint8Array(ivLength));
    const hidden = await crypto.subtle.encrypt({ name: algorithm, iv }, secret, new TextEncoder().encode(value));
    storage.set(name, toText(new Uint8Array([...iv, ...new Uint8Array(hidden)])));
  },
  async remove(name) {
    storage.remove(name);
  },
  onRemovedElsewhere: storage.onRemovedElsewhere,
};
