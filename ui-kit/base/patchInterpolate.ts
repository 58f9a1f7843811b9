/** Browsers have no native driver, and React Native's JavaScript handles empty ranges. */
export function patchInterpolate(): void {}
