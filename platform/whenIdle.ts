// For Safari, which has no `requestIdleCallback`.
const fallbackDelayMs = 300;

/** Runs a task that isn't urgent, once the app has nothing else to do. */
export function whenIdle(run: () => void): void {
  if (typeof requestIdleCallback === 'function') requestIdleCallback(run);
  else setTimeout(run, fallbackDelayMs);
}
