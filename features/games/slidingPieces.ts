/** The piece at each place, row by row. */
export type Pieces = readonly number[];

export const startOrder: Pieces = [0, 3, 2, 1, 4, 6, 7, 5, 8];
export const solvedOrder: Pieces = [0, 1, 2, 3, 4, 5, 6, 7, 8];
/** Stays blank. All other pieces swap places with it. */
export const blankPiece = 2;

/**
 * Any piece may swap with the blank one. If only its neighbors could move, as in usual sliding puzzles, this start
 * order couldn't be solved.
 */
export const movePiece = (pieces: Pieces, piece: number): Pieces =>
  pieces.map((one) => (one === piece ? blankPiece : one === blankPiece ? piece : one));

export const isSolved = (pieces: Pieces): boolean => pieces.every((piece, place) => piece === place);
