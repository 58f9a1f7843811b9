const watchers = new Set<() => void>();
let open = 0;

function count(change: 1 | -1) {
  open += change;
  watchers.forEach((watcher) => watcher());
}

// So long such a window may take to slide away.
const leavingMs = 500;

/** Runs what opens a window of the system over the application. An iPhone shows no other one beside it. */
export async function inSystemWindow<T>(run: () => Promise<T>): Promise<T> {
  count(1);
  try {
    return await run();
  } finally {
    setTimeout(() => count(-1), leavingMs);
  }
}

export const isSystemWindowOpen = (): boolean => open > 0;

export function watchSystemWindows(watcher: () => void): () => void {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}
