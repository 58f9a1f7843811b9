import { compare } from '#/data/core';

interface Ranked {
  Ordinal?: number | null;
}

// Turned round, so that what has no ordinal still sorts behind everything.
const place = ({ Ordinal }: Ranked) => (Ordinal == null ? null : -Ordinal);

/** In the order of the highest ordinal first. Those without one keep their order, behind the others. */
export const highestFirst = <T extends Ranked>(items: readonly T[]): T[] =>
  [...items].sort((a, b) => compare(place(a), place(b)));
