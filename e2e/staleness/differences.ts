/** Ignored, because they don't depend on the rows. */
const pageWords = new Set(['PageNumber', 'PageSize', 'HasNext', 'TotalPageCount']);

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

const textOf = (value: unknown): string => {
  const text = JSON.stringify(value) ?? 'nothing';
  return text.length > 80 ? `${text.slice(0, 80)}…` : text;
};

export interface Difference {
  /** The path of the value, such as "posts.Data[0].Name". */
  place: string;
  here: string;
  there: string;
}

/** Returns the differences between two values. */
export function differences(here: unknown, there: unknown, place: string): Difference[] {
  if (Array.isArray(here) && Array.isArray(there) && here.length !== there.length) {
    return [{ place, here: `with ${here.length} rows`, there: `with ${there.length}` }];
  }
  if (isRecord(here) && isRecord(there) && !(here instanceof Date)) {
    const names = [...new Set([...Object.keys(here), ...Object.keys(there)])].filter((name) => !pageWords.has(name));
    const within = (name: string) => (Array.isArray(here) ? `${place}[${name}]` : `${place}.${name}`);
    return names.flatMap((name) => differences(here[name], there[name], within(name)));
  }
  const isSame = JSON.stringify(here) === JSON.stringify(there);
  return isSame ? [] : [{ place, here: textOf(here), there: textOf(there) }];
}
