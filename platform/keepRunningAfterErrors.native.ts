const report = ErrorUtils.getGlobalHandler();
const log = (error: unknown) => report(error, false);

type Run = (...values: never[]) => unknown;
type Start = (run: Run, ...values: unknown[]) => unknown;

const { setTimeout, setInterval, setImmediate, requestAnimationFrame, queueMicrotask } = globalThis;
const starts = { setTimeout, setInterval, setImmediate, requestAnimationFrame, queueMicrotask } as object;

/**
 * From here on, an error that nobody has caught is logged, and the application goes on as a page does in a browser.
 * Otherwise Android takes all pages away and leaves an empty one, and an iPhone ends the application.
 */
export function keepRunningAfterErrors(): void {
  ErrorUtils.setGlobalHandler(log);
  for (const [name, start] of Object.entries(starts) as [string, Start][]) {
    Object.assign(globalThis, { [name]: (run: Run, ...values: unknown[]) => start(loggingErrors(run), ...values) });
  }
}

/**
 * Lets no error out to React Native, which then forgets all that waits for its turn: answers from the server and from
 * the store never arrive, and whoever waits for them does so for good.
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
