/** Browsers keep a page running after an uncaught error. */
export function keepRunningAfterErrors(): void {}

/** Returns the function as it is: in browsers, an uncaught error doesn't affect other tasks. */
export function loggingErrors<Run>(run: Run): Run {
  return run;
}
