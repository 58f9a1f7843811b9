/** Phones place the caret themselves. */
export function keepCaret(): void {}
