/** A browser can move things by an empty range. */
export function fillEmptyRanges(): void {}
