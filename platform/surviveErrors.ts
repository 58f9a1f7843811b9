/** An error that nobody has caught ends no page. */
export function surviveErrors(): void {}
