/** Phones move the focus by themselves. */
export const takeFocus = (_view: unknown) => () => undefined;
