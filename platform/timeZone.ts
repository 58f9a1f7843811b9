/** Browsers follow the time zone themselves. */
export function watchTimeZone(): void {}
