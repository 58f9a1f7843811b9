interface WakeLock {
  release(): Promise<void>;
}
interface WakeLocks {
  wakeLock?: { request(type: 'screen'): Promise<WakeLock> };
}

const holders = new Map<string, Promise<WakeLock | null>>();

/** Keeps the screen on until `allowSleep` is called with the same name. */
export function keepAwake(holder: string): void {
  if (holders.has(holder)) return;
  const locks = (globalThis.navigator as WakeLocks | undefined)?.wakeLock;
  // Browsers refuse while the page is hidden. Then the screen turns off as usual.
  holders.set(holder, locks ? locks.request('screen').catch(() => null) : Promise.resolve(null));
}

export function allowSleep(holder: string): void {
  const lock = holders.get(holder);
  holders.delete(holder);
  lock?.then((held) => held?.release()).catch(() => undefined);
}
