type Comparable = number | string | boolean | Date | { valueOf(): number | string } | null | undefined;

let inTurkish: Intl.Collator | undefined;

/** Three-way comparison for sorting. Nothing sorts behind everything. */
export function compare(a: Comparable, b: Comparable): number {
  const left = a?.valueOf() ?? null;
  const right = b?.valueOf() ?? null;
  if (left === null || right === null) return left === right ? 0 : left === null ? 1 : -1;
  if (typeof left === 'string' && typeof right === 'string') {
    // The server sends a number now and then as a text.
    const difference = Number(left) - Number(right);
    // For `localeCompare` with a language, phones look up its rules at each call: a thousand names take seconds.
    return difference || (inTurkish ??= new Intl.Collator('tr')).compare(left, right);
  }
  return left < right ? -1 : left > right ? 1 : 0;
}

interface Placed {
  Ordinal?: number | null;
}

/** A server may leave out the 0 of what comes first. */
export const byOrdinal = (a: Placed, b: Placed): number => compare(a.Ordinal ?? 0, b.Ordinal ?? 0);
