import { buildThemeKey } from '#/config/theme-key';
import { resultOf, indexedDbStore, inTransaction } from './indexedDbStore';
import { withMemoryFallback } from './withMemoryFallback';

export interface SecureStore {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  /** Tells when another page of the same browser removes this. Returns the function that ends it. */
  onRemovedElsewhere(key: string, listener: () => void): () => void;
}

/**
 * Why this page can hold no secrets, if that is so: browsers encrypt nothing for one that comes over an open line, and
 * people can forbid it to keep anything.
 */
export function secureStoreProblem(): 'openLine' | 'forbidden' | null {
  if (!globalThis.crypto?.subtle) return 'openLine';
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

/** Looked up each time: whoever empties the browser's data takes it away, also from a page that is open. */
async function key(): Promise<CryptoKey> {
  const name = buildThemeKey() || 'default';
  // Made before the transaction, which ends by itself while anything else is awaited. Two pages that start
  // at once must end up with the same key, so the one that comes second takes what it finds.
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

/** Tokens and credentials. In a browser they are encrypted with a key that no script can read out. */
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
      // Damaged, or written with a key that the browser has since thrown away: nobody can read it any more.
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
    const hear = ({ data }: MessageEvent) => data === name && listener();
    channel().addEventListener('message', hear);
    return () => channel().removeEventListener('message', hear);
  },
});
