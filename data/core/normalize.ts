// Servers are asked to send the right types. Converters from XML, PHP and many database drivers choose others all the
// same, and one such value must not take a whole screen.

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

// The server's records are known by their types only, so what a field should contain follows from its name.
const listField = /s$|^(?:Children(?:Evaluation)?|Data|Leaderboard|Media|TotalScore)$/;
const idListField = /(?:Ids|Options)$/;
const numberField =
  /(?:Count|Duration|Level|Ordinal|Percentage|Quantity|Rank|Rate|Score|(?:Earned|Prize|Theory|Threshold|Total)Value)$/;
const timeField = /Time$/;
const booleanField = /^(?:Is(?!Favourite)|Has|Can)[A-Z]|WinState$/;
const textField = /(?:Name|Summary|Description|Explanation|Specification|Icon|Url)$/;

/**
 * Removes missing values at any depth, so that default values apply, and corrects values of a wrong type. Lists of
 * objects lose their missing rows, lists of plain values keep them.
 */
export function normalize(value: unknown): unknown {
  if (Array.isArray(value)) {
    const hasRecords = value.every((row) => row === null || typeof row === 'object');
    return (hasRecords ? value.filter((row) => !isMissing(row)) : value).map(normalize);
  }
  if (!isRecord(value)) return value;
  const kept: Record<string, unknown> = {};
  for (const [name, member] of Object.entries(value)) {
    const normalized = isMissing(member, name) ? undefined : normalizeField(name, member);
    if (normalized !== undefined) kept[name] = normalized;
  }
  // Beside a code, a value is a text, such as "1" or "true". In other records it is a number.
  if ('Code' in kept && /number|boolean/.test(typeof kept.Value)) kept.Value = String(kept.Value);
  return kept;
}

/** Converters from XML and PHP replace null by `{}`, `[]` or an empty text. An empty list or text may also be meant. */
function isMissing(value: unknown, name = ''): boolean {
  if (value === '') return listField.test(name) || numberField.test(name);
  if (Array.isArray(value)) return !value.length && !listField.test(name);
  return value === null || (isRecord(value) && !Object.keys(value).length);
}

function normalizeField(name: string, value: unknown): unknown {
  if (timeField.test(name)) return parseTime(value);
  if (booleanField.test(name)) return parseBoolean(value) ?? value;
  if (numberField.test(name) && typeof value === 'string') return parseDecimal(value) ?? value;
  if (isOnlyRow(name, value)) return [normalize(value)];
  // Databases without column types return a text of digits as a number.
  return typeof value === 'number' && textField.test(name) ? String(value) : normalize(value);
}

/** Converters from XML send a list with one row as that row. `Data` can be a record, too: see `parsePage`. */
function isOnlyRow(name: string, value: unknown): boolean {
  if (isRecord(value)) return listField.test(name) && name !== 'Data';
  return !Array.isArray(value) && idListField.test(name);
}

/**
 * Returns a time in ISO 8601, or undefined for other formats, which `Date` may read with month and day exchanged. .NET
 * servers send the year 1 for a time that isn't set, MySQL the year 0. Others send seconds or milliseconds since 1970,
 * and then 0 or a negative number. The latest time of .NET, for what never ends, is 2.5e11 seconds.
 */
function parseTime(value: unknown): string | undefined {
  if (typeof value === 'number') {
    return value > 0 ? (new Date(value < 3e11 ? value * 1000 : value).toJSON() ?? undefined) : undefined;
  }
  return typeof value === 'string' && /^(?!000[01])\d{4}\D/.test(value) ? value : undefined;
}

const booleans: Partial<Record<string, boolean>> = { 0: false, 1: true, false: false, true: true };
/** Returns undefined for other values. Databases without booleans send 0 and 1, converters from XML send texts. */
export const parseBoolean = (value: unknown) => booleans[String(value).toLowerCase()];

/** Returns null for other texts, such as "1,500", which is 1500 for some servers. */
const parseDecimal = (text: string) => (/^-?\d+(?:\.\d+|,\d\d?)?$/.test(text) ? Number(text.replace(',', '.')) : null);
