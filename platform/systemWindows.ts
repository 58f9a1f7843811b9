import { watched } from './watched';

/** How many windows of the system are open over the application. */
export const systemWindows = watched(0);
const count = (change: 1 | -1) => systemWindows.set(systemWindows.get() + change);

// So long such a window may take to slide away.
const leavingMs = 500;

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
  count(1);
  try {
    return await run();
  } finally {
    setTimeout(() => count(-1), leavingMs);
  }
}
