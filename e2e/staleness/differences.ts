/** Ignored, because they don't depend on the rows. */
const ignoredFields = new Set(['PageNumber', 'PageSize', 'HasNext', 'TotalPageCount']);

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

const textOf = (value: unknown): string => {
  // `JSON.stringify` returns undefined for undefined itself, which would make `text.length` fail.
  const text = JSON.stringify(value) ?? 'undefined';
  return text.length > 80 ? `${text.slice(0, 80)}…` : text;
};

export interface Difference {
  /** The path of the value, such as "posts.Data[0].Name". */
  path: string;
  actual: string;
  expected: string;
}

/** Returns the differences between two values. */
export function differences(actual: unknown, expected: unknown, path: string): Difference[] {
  // Without this, one missing row at the start would shift the others and report them all. Three
  // rows against five give just "3 rows" and "5".
  if (Array.isArray(actual) && Array.isArray(expected) && actual.length !== expected.length) {
    return [{ path, actual: `${actual.length} rows`, expected: String(expected.length) }];
  }
  if (isRecord(actual) && isRecord(expected) && !(actual instanceof Date)) {
    // Takes the names from both sides, so a field that only one has is compared with undefined and
    // reported.
    const names = [...new Set([...Object.keys(actual), ...Object.keys(expected)])].filter(
      (name) => !ignoredFields.has(name),
    );
    const within = (name: string) => (Array.isArray(actual) ? `${path}[${name}]` : `${path}.${name}`);
    return names.flatMap((name) => differences(actual[name], expected[name], within(name)));
  }
  // Dates, simple values and pairs of different kinds arrive here. As JSON, a date equals its ISO
  // text.
  const isSame = JSON.stringify(actual) === JSON.stringify(expected);
  return isSame ? [] : [{ path, actual: textOf(actual), expected: textOf(expected) }];
}
