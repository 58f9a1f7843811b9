import type { Chapter } from '#/data/records';

/** How much of a chapter is done, in per cent. */
export function progressOf({ CompletedTask: done, TotalTask: all }: Chapter): number {
  return done && all ? Math.round((done / all) * 100) : 0;
}
