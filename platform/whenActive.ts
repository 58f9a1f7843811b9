import { currentAppState, onAppStateChange } from './appState';

/** Runs now, or as soon as the application comes out of the background. */
export function whenActive(run: () => void): void {
  if (currentAppState() !== 'background') return run();
  const stop = onAppStateChange((state) => {
    if (state === 'background') return;
    stop();
    run();
  });
}

/** Ends once somebody looks at the application. */
export const untilActive = () => new Promise<void>(whenActive);
