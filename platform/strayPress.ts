/** In browsers, focus.ts handles double presses. */
export const isStrayPress = (_control: object, _event?: unknown) => false;
