/** Browsers count hours where they are. */
export function followTimeZone(): void {}
