import { homeStore } from './homeStore';

const maxWaitMs = 2000;

/** Runs something once all that the home waits for is there, or has kept it waiting for long. */
export function afterLoading(run: () => void): void {
  const isLoading = () => Object.keys(homeStore.getState().currentInfo.actionStatuses).length > 0;
  // The page's steps ask in the next moment.
  setTimeout(() => {
    if (!isLoading()) return run();
    const goOn = () => {
      clearTimeout(timer);
      stop();
      run();
    };
    const timer = setTimeout(goOn, maxWaitMs);
    const stop = homeStore.subscribe(() => !isLoading() && goOn());
  }, 0);
}
