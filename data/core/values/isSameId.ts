/** The server sends ids as numbers or texts. A missing id equals nothing, not even another missing one. */
export const isSameId = (a: string | number | null | undefined, b: string | number | null | undefined): boolean =>
  a != null && String(a) === String(b);
