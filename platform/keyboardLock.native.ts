/** On phones, the layer above a screen blocks the keyboard, too. */
export const lockKeyboard = (_areaOf: () => unknown) => () => undefined;
