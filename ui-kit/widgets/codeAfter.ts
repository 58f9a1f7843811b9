interface Entry {
  count: number;
  /** What is typed next begins another code. */
  isOld: boolean;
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
export function codeAfter(before: string, now: string, { count, isOld }: Entry): string {
  const added = addedTo(before, now);
  // A whole code may end with the digit that somebody has typed already.
  const isFilledIn = added.length > 1 && now.length === count;
  const isAnother = isOld || added.length >= count;
  const code = !added || isFilledIn ? now : isAnother ? added : before + added;
  return code.slice(0, count);
}
