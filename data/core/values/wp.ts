/** A width as a share of the parent's: `wp(50)` is "50%". */
export const wp = (percent: number) => `${percent}%` as const;
