import { serverNow } from '#/platform/serverClock';
import { syncStore } from '#/platform/syncStore';
import { tokenClaims } from './tokenClaims';
import { uuidv4 } from './uuidv4';

interface Attempt {
  /** In server time. */
  sentAt: number;
}

/** FNV-1a with 32 bits: enough to recognize a content, too little to restore it. */
function hashOf(text: string): number {
  let hash = 0x811c9dc5;
  for (let index = 0; index < text.length; index++) hash = Math.imul(hash ^ text.charCodeAt(index), 0x01000193);
  return hash >>> 0;
}

/**
 * Remembers what the user has sent, also after a restart, until they sign out. The device stores a hash of the content,
 * never the content itself.
 */
export function createAttemptList<A extends Attempt>(storeKey: string, lifetimeMs: number) {
  type Stored = A & { salt: string; hash: number };
  const hashFor = (content: string, salt: string) => hashOf([salt, tokenClaims()?.sub, content].join());
  const read = (): Stored[] => {
    try {
      const attempts = JSON.parse(syncStore.getString(storeKey) ?? '[]') as Stored[];
      return attempts.filter(({ sentAt }) => serverNow() - sentAt <= lifetimeMs);
    } catch {
      // The request has to go out even if the device can't read.
      return [];
    }
  };
  const replace = (content: string, ...attempts: Stored[]) => {
    const others = read().filter(({ salt, hash }) => hash !== hashFor(content, salt));
    if (others.length + attempts.length) syncStore.set(storeKey, JSON.stringify([...others, ...attempts]));
    else syncStore.remove(storeKey);
  };
  return {
    find: (content: string): A | undefined => read().find(({ salt, hash }) => hash === hashFor(content, salt)),
    remember(content: string, attempt: A): void {
      // After the sign-out, nothing of the user may stay on the device.
      if (!tokenClaims()?.sub) return;
      const salt = uuidv4();
      replace(content, { ...attempt, salt, hash: hashFor(content, salt) });
    },
    forget: (content: string): void => replace(content),
  };
}
