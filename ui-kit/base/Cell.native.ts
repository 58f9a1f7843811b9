/** Phones go by where rows lie. */
export const Cell = undefined;
