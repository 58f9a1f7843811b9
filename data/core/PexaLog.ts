/** Logs a line for diagnosis. Never pass it a token or anything that users have typed. */
export const PexaLog = {
  log(text: string): void {
    console.log(text);
  },
};
