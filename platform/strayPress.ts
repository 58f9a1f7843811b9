/** A browser counts the presses by itself: see focus.ts. */
export const isStrayPress = (_control: object, _event?: unknown) => false;
