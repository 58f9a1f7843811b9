import { buildThemeKey } from '#/config/theme-key';

interface Locks {
  request<T>(name: string, task: () => Promise<T>): Promise<T>;
}

const last = new Map<string, Promise<unknown>>();

/** Runs tasks with the same name one after another, including those of the tenant's other tabs. */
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
