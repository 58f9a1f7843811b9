import { currentAppState, onAppStateChange } from './appState';

/** Calls `run` now, or as soon as the app leaves the background. */
export function whenActive(run: () => void): void {
  if (currentAppState() !== 'background') return run();
  const stop = onAppStateChange((state) => {
    if (state === 'background') return;
    stop();
    run();
  });
}

/** Resolves once the app isn't in the background. */
export const untilActive = () => new Promise<void>(whenActive);
