import { compare } from '#/data/core';

interface Ranked {
  Ordinal?: number | null;
}

// Negated instead of sorted in reverse, so that items without an ordinal still come last.
const place = ({ Ordinal }: Ranked) => (Ordinal == null ? null : -Ordinal);

/** Sorts by ordinal, the highest first. Items without one come last, in their old order. */
export const highestFirst = <T extends Ranked>(items: readonly T[]): T[] =>
  [...items].sort((a, b) => compare(place(a), place(b)));
