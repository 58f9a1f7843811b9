/** On phones, screen readers follow the positions of rows, so FlashList's own cell will do. */
export const Cell = undefined;
