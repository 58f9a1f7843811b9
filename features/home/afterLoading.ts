import { homeStore } from './homeStore';

const maxWaitMs = 2000;

/** Calls `run` once the home screen has finished loading, after two seconds at the latest. */
export function afterLoading(run: () => void): void {
  const isLoading = () => Object.keys(homeStore.getState().currentInfo.actionStatuses).length > 0;
  // The epics of the screen haven't sent their requests yet.
  setTimeout(() => {
    if (!isLoading()) return run();
    const finish = () => {
      clearTimeout(timer);
      stop();
      run();
    };
    const timer = setTimeout(finish, maxWaitMs);
    const stop = homeStore.subscribe(() => !isLoading() && finish());
  }, 0);
}
