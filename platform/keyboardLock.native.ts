/** What lies over a phone's screen keeps everything out by itself. */
export const lockKeyboard = (_areaOf: () => unknown) => () => undefined;
