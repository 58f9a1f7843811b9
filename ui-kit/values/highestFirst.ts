import { compare } from '#/data/core';

interface Ranked {
  Ordinal?: number | null;
}

// Negated instead of sorted in reverse, so that items without an ordinal still come last.
const sortKey = ({ Ordinal }: Ranked) => (Ordinal == null ? null : -Ordinal);

/** Sorts by ordinal, the highest first. Items without one come last, in their old order. */
export const highestFirst = <T extends Ranked>(items: readonly T[]): T[] =>
  [...items].sort((a, b) => compare(sortKey(a), sortKey(b)));
