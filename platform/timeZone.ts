/** Browsers count hours where they are. */
export function watchTimeZone(): void {}
