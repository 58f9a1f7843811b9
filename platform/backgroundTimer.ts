import { onAppStateChange } from './appState';

/**
 * Calls back after the delay, also when the application was in the background meanwhile: a phone halts timers
 * there, so an overdue one fires as soon as the application is back. Returns the function that cancels it.
 */
export function startBackgroundTimer(callback: () => void, delayMs: number): () => void {
  const dueAt = Date.now() + delayMs;
  let timer = setTimeout(fire, delayMs);
  const stopListening = onAppStateChange((state) => {
    if (state !== 'active') return;
    clearTimeout(timer);
    timer = setTimeout(fire, Math.max(0, dueAt - Date.now()));
  });
  function stop() {
    clearTimeout(timer);
    stopListening();
  }
  function fire() {
    stop();
    callback();
  }
  return stop;
}
