import { buildThemeKey } from '#/config/theme-key';
import { resultOf, indexedDbStore, inTransaction } from './indexedDbStore';
import { withMemoryFallback } from './withMemoryFallback';

export interface SecureStore {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  /** Calls `listener` when another tab removes the value. Returns the function that stops listening. */
  onRemovedElsewhere(key: string, listener: () => void): () => void;
}

/**
 * Returns why this page can't store secrets, or null if it can. Browsers offer no encryption to pages without HTTPS,
 * and users can forbid a page to store anything.
 */
export function secureStoreProblem(): 'noHttps' | 'forbidden' | null {
  if (!globalThis.crypto?.subtle) return 'noHttps';
  try {
    void window.localStorage;
    return null;
  } catch {
    return 'forbidden';
  }
}

const secrets = indexedDbStore('secure');
const algorithm = 'AES-GCM';
const ivLength = 12;

/** Read each time, because users may clear the browser's data while the page is open. */
async function key(): Promise<CryptoKey> {
  const name = buildThemeKey() || 'default';
  // Generated before the transaction, which would end while this is awaited. If two tabs start at the same time, the
  // second one uses the key of the first.
  const fresh = await crypto.subtle.generateKey({ name: algorithm, length: 256 }, false, ['encrypt', 'decrypt']);
  return inTransaction('readwrite', async (table) => {
    const known: unknown = await resultOf(table.get(name));
    if (known instanceof CryptoKey) return known;
    await resultOf(table.put(fresh, name));
    return fresh;
  });
}

let otherPages: BroadcastChannel | null = null;
const channel = () => (otherPages ??= new BroadcastChannel(`${buildThemeKey()}/removed`));

/** Stores tokens and credentials. In browsers they are encrypted with a key that scripts can't read. */
export const secureStore = withMemoryFallback<SecureStore>({
  async get(name) {
    const stored = await secrets.get(name);
    if (stored === undefined) return null;
    const secret = await key();
    try {
      const bytes = stored as Uint8Array<ArrayBuffer>;
      const iv = bytes.slice(0, ivLength);
      const plain = await crypto.subtle.decrypt({ name: algorithm, iv }, secret, bytes.slice(ivLength));
      return new TextDecoder().decode(plain);
    } catch {
      // The value is damaged, or its key is lost.
      return null;
    }
  },
  async set(name, value) {
    const secret = await key();
    const iv = crypto.getRandomValues(new Uint8Array(ivLength));
    const hidden = await crypto.subtle.encrypt({ name: algorithm, iv }, secret, new TextEncoder().encode(value));
    await secrets.set(name, new Uint8Array([...iv, ...new Uint8Array(hidden)]));
  },
  async remove(name) {
    if (await secrets.remove(name)) channel().postMessage(name);
  },
  onRemovedElsewhere(name, listener) {
    // Firefox throws an error for the channel, too, if the user has forbidden the page to store anything.
    if (secureStoreProblem()) return () => undefined;
    const hear = ({ data }: MessageEvent) => data === name && listener();
    channel().addEventListener('message', hear);
    return () => channel().removeEventListener('message', hear);
  },
});
