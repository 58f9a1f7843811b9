/** The same for every firm: right and wrong must never depend on its colours. */
export const rightColor = '#40C41A';
export const wrongColor = '#FF004D';
