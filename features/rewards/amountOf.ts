import { parseNumber } from '#/data/core';

/** The number that a text is or begins with; null where there is none that could be an amount. */
export function amountOf(typed: string): number | null {
  const amount = parseNumber(typed) ?? Number.parseFloat(typed);
  return Number.isFinite(amount) && amount >= 0 ? amount : null;
}
