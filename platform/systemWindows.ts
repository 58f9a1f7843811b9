import { watched } from './watched';

/** How many windows of the system are open over the application. */
export const systemWindows = watched(0);

// So long such a window may take to come, and to slide away.
const comingMs = 2000;
const leavingMs = 500;

interface SystemWindow {
  since: number;
}
const open = new Set<SystemWindow>();
const count = () => systemWindows.set(open.size);
const leave = (one: SystemWindow) => open.delete(one) && count();

/**
 * Somebody touches the application, so nothing lies over it any more. What was chosen there may still be on its way: an
 * iPhone fetches a photo from elsewhere only after its window has gone.
 */
export function noteTouch(): void {
  for (const one of open) if (Date.now() - one.since > comingMs) leave(one);
}

export const systemWindowsGone = (): Promise<void> =>
  new Promise((resolve) => {
    const look = () => {
      if (systemWindows.get()) return;
      stop();
      resolve();
    };
    const stop = systemWindows.listen(look);
    look();
  });

/** Runs what opens a window of the system over the application. An iPhone shows no other one beside it. */
export async function inSystemWindow<T>(run: () => Promise<T>): Promise<T> {
  const one = { since: Date.now() };
  open.add(one);
  count();
  try {
    return await run();
  } finally {
    setTimeout(() => leave(one), leavingMs);
  }
}
