/** One diagnostic line. Never pass it a token or anything that somebody has typed. */
export const PexaLog = {
  log(text: string): void {
    console.log(text);
  },
};
