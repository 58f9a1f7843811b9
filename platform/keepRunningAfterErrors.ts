/** An error that nobody has caught ends no page. */
export function keepRunningAfterErrors(): void {}

/** Here it costs nobody else an answer either. */
export function loggingErrors<Run>(run: Run): Run {
  return run;
}
