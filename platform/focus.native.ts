/** Phones move the focus by themselves. */
export const takeFocus = (_view: unknown) => () => undefined;
export const enterPage = (_page: unknown) => undefined;
export const returnFocus = () => undefined;
