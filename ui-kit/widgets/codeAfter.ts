interface Entry {
  count: number;
  /** A wrong code, or nothing. What is typed next begins another one. */
  old: string;
}

/** The digits that have come into a code, wherever somebody has pressed before. */
function addedTo(before: string, now: string): string {
  const length = now.length - before.length;
  if (length <= 0) return '';
  const start = [...before].findIndex((digit, at) => digit !== now[at]);
  const from = start < 0 ? before.length : start;
  const isSame = now.slice(0, from) + now.slice(from + length) === before;
  return isSame ? now.slice(from, from + length) : '';
}

/** The code that somebody means when these digits stand in its field. */
export function codeAfter(before: string, now: string, { count, old }: Entry): string {
  if (old && now.length > old.length && now.startsWith(old)) return now.slice(old.length, old.length + count);
  const added = addedTo(before, now);
  // A whole code may end with the digit that somebody has typed already.
  const isFilledIn = added.length > 1 && now.length === count;
  const isAnother = (old && before === old) || added.length >= count;
  const code = !added || isFilledIn ? now : isAnother ? added : before + added;
  return code.slice(0, count);
}
