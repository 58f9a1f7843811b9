/** Which piece lies at each place, row by row. */
export type Pieces = readonly number[];

export const startOrder: Pieces = [0, 3, 2, 1, 4, 6, 7, 5, 8];
export const solvedOrder: Pieces = [0, 1, 2, 3, 4, 5, 6, 7, 8];
/** Left blank; the others change places with it. */
export const blankPiece = 2;

/**
 * Any piece changes places with the blank one. Moving only its neighbours, as such puzzles usually do, could never put
 * this start in order.
 */
export const movePiece = (pieces: Pieces, piece: number): Pieces =>
  pieces.map((one) => (one === piece ? blankPiece : one === blankPiece ? piece : one));

export const isSolved = (pieces: Pieces): boolean => pieces.every((piece, place) => piece === place);
