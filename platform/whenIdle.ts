// Safari has no word for it.
const soonMs = 300;

/** Runs something that nobody waits for yet, once the screen stands and nothing else is to be done. */
export function whenIdle(run: () => void): void {
  if (typeof requestIdleCallback === 'function') requestIdleCallback(run);
  else setTimeout(run, soonMs);
}
