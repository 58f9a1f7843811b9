import { parseNumber } from '#/data/core';

/** Returns the number that a text consists of or starts with, or null if it can't be an amount. */
export function parseAmount(typed: string): number | null {
  const amount = parseNumber(typed) ?? Number.parseFloat(typed);
  return Number.isFinite(amount) && amount >= 0 ? amount : null;
}
