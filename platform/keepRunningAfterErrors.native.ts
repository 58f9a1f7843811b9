const report = ErrorUtils.getGlobalHandler();
const log = (error: unknown) => report(error, false);

type Run = (...values: never[]) => unknown;
type Start = (run: Run, ...values: unknown[]) => unknown;

const { setTimeout, setInterval, setImmediate, requestAnimationFrame, queueMicrotask } = globalThis;
const starts = { setTimeout, setInterval, setImmediate, requestAnimationFrame, queueMicrotask } as object;

/**
 * Makes uncaught errors log a message and nothing else, as in browsers. By default, React Native removes all screens on
 * Android, and ends the app on iOS.
 */
export function keepRunningAfterErrors(): void {
  ErrorUtils.setGlobalHandler(log);
  for (const [name, start] of Object.entries(starts) as [string, Start][]) {
    Object.assign(globalThis, { [name]: (run: Run, ...values: unknown[]) => start(loggingErrors(run), ...values) });
  }
}

/**
 * Logs the errors of a function instead of throwing them. Since React Native 0.88, an uncaught error drops all queued
 * tasks, so responses from the server or the storage would never arrive.
 */
export function loggingErrors<Values extends unknown[]>(run: (...values: Values) => unknown) {
  return (...values: Values): void => {
    try {
      run(...values);
    } catch (error) {
      log(error);
    }
  };
}
