import { buildThemeKey } from '#/config/theme-key';

interface Locks {
  request<T>(name: string, task: () => Promise<T>): Promise<T>;
}

const last = new Map<string, Promise<unknown>>();

/** Runs tasks of this name one after the other, also those of the tenant's other pages in the same browser. */
export function withLock<T>(name: string, task: () => Promise<T>): Promise<T> {
  const locks = (globalThis as { navigator?: { locks?: Locks } }).navigator?.locks;
  if (locks) return locks.request(`${buildThemeKey()}/${name}`, task);
  const next = (last.get(name) ?? Promise.resolve()).then(task, task);
  last.set(
    name,
    next.catch(() => undefined),
  );
  return next;
}
