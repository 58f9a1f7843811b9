type Comparable = number | string | boolean | Date | { valueOf(): number | string } | null | undefined;

let inTurkish: Intl.Collator | undefined;

/** Compares two values for sorting. Missing values come last. */
export function compare(a: Comparable, b: Comparable): number {
  const left = a?.valueOf() ?? null;
  const right = b?.valueOf() ?? null;
  if (left === null || right === null) return left === right ? 0 : left === null ? 1 : -1;
  if (typeof left === 'string' && typeof right === 'string') {
    // The server sometimes sends numbers as texts.
    const difference = Number(left) - Number(right);
    // `localeCompare` with a language takes seconds for a thousand names on phones, because it looks up the rules each
    // time.
    return difference || (inTurkish ??= new Intl.Collator('tr')).compare(left, right);
  }
  return left < right ? -1 : left > right ? 1 : 0;
}

interface Placed {
  Ordinal?: number | null;
}

/** Servers may omit an `Ordinal` of 0. */
export const byOrdinal = (a: Placed, b: Placed): number => compare(a.Ordinal ?? 0, b.Ordinal ?? 0);
