/** The server sends an id now as a number, now as a text. No id is the same as none. */
export const isSameId = (a: string | number | null | undefined, b: string | number | null | undefined): boolean =>
  a != null && String(a) === String(b);
