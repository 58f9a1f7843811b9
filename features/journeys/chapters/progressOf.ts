import type { Chapter } from '#/data/records';

/** Returns the progress of a chapter in percent. */
export function progressOf({ CompletedTask: done, TotalTask: all }: Chapter): number {
  return done && all ? Math.round((done / all) * 100) : 0;
}
