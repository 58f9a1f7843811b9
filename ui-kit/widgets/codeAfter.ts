interface Entry {
  count: number;
  /** The wrong code that the user returns to, or nothing. The next digit starts a new code. */
  wrongCode: string;
}

/** Returns the digits that were inserted into a code, wherever the caret was. */
function addedTo(before: string, now: string): string {
  const length = now.length - before.length;
  if (length <= 0) return '';
  const start = [...before].findIndex((digit, at) => digit !== now[at]);
  const from = start < 0 ? before.length : start;
  const isSame = now.slice(0, from) + now.slice(from + length) === before;
  return isSame ? now.slice(from, from + length) : '';
}

/** Returns the code that the user means after the text of the field has changed from `before` to `now`. */
export function codeAfter(before: string, now: string, { count, wrongCode }: Entry): string {
  const { length } = wrongCode;
  if (length && now.length > length && now.startsWith(wrongCode)) return now.slice(length, length + count);
  const added = addedTo(before, now);
  // The phone may fill in a whole code that ends with the digit typed before.
  const isFilledIn = added.length > 1 && now.length === count;
  const isAnother = (wrongCode && before === wrongCode) || added.length >= count;
  const code = !added || isFilledIn ? now : isAnother ? added : before + added;
  return code.slice(0, count);
}
