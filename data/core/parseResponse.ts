import type { ApiError, PagedResult } from '../records';
import { RequestError } from './ajax';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

// The server's records are known by their types only, so what a field should contain follows from its name.
const isListField = (name: string) => /s$|^(?:Children(?:Evaluation)?|Data|Leaderboard|Media|TotalScore)$/.test(name);
const isNumberField = (name: string) =>
  /(?:Count|Duration|Level|Ordinal|Percentage|Quantity|Rank|Score|(?:Earned|Theory|Threshold|Total)Value)$/.test(name);
const isTimeField = (name: string) => name.endsWith('Time');
const isBooleanField = (name: string) => /^(?:Is(?!Favourite)|Has|Can)[A-Z]|WinState$/.test(name);
const isTextField = (name: string) => /(?:Name|Summary|Description|Explanation|Specification|Icon|Url)$/.test(name);

/** Converters from XML and PHP replace null by `{}`, `[]` or an empty text. An empty list or text may also be meant. */
function isMissing(value: unknown, name = ''): boolean {
  if (value === '') return isListField(name) || isNumberField(name);
  if (Array.isArray(value)) return !value.length && !isListField(name);
  return value === null || (isRecord(value) && !Object.keys(value).length);
}

/** Returns null for other texts, such as "1,500", which is 1500 for some servers. */
const parseDecimal = (text: string) => (/^-?\d+(?:\.\d+|,\d\d?)?$/.test(text) ? Number(text.replace(',', '.')) : null);

const booleans: Partial<Record<string, boolean>> = { 0: false, 1: true, false: false, true: true };
/** Returns undefined for other values. Databases without booleans send 0 and 1, converters from XML send texts. */
const parseBoolean = (value: unknown) => booleans[String(value).toLowerCase()];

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

function normalizeField(name: string, value: unknown): unknown {
  if (isTimeField(name)) return parseTime(value);
  if (isBooleanField(name)) return parseBoolean(value) ?? value;
  if (isNumberField(name) && typeof value === 'string') return parseDecimal(value) ?? value;
  // Converters from XML send a list with one row as that row. `Data` can be a record, too: see `parsePage`.
  if (isListField(name) && name !== 'Data' && isRecord(value)) return [normalize(value)];
  // Databases without column types return a text of digits as a number.
  return typeof value === 'number' && isTextField(name) ? String(value) : normalize(value);
}

/**
 * Removes missing values at any depth, so that default values apply, and corrects values of a wrong type. Lists of
 * objects lose their missing rows, lists of plain values keep them.
 */
function normalize(value: unknown): unknown {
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
  return kept;
}

const isRefusal = (body: unknown) => isRecord(body) && parseBoolean(body.IsError) === true;

/** Throws if the server refuses the request, which it may do with status 200. */
export function parseResponse<A>(body: A): A {
  if (isRefusal(body)) throw new RequestError(body as ApiError);
  return normalize(body) as A;
}

/** Screens iterate over lists without checking them, so anything else is an error. Servers may send null for no rows. */
function rowsOf<Item>(list: Item[] | null | undefined): Item[] {
  if (list && !Array.isArray(list)) throw new Error('The response is not a list');
  return list || [];
}

export const parseList = <Item>(body: Item[] | null): Item[] => rowsOf(parseResponse(body));

/** Like `parseList`, for a page of a list. Without rows, servers may send null, or a page without `Data`. */
export function parsePage<Item>(body: PagedResult<Item> | null, pageNumber: number): PagedResult<Item> {
  // Decide this before nulls are removed: `{"Data":null}` is a page, `{}` isn't.
  if (body !== null && !(isRecord(body) && ('PageNumber' in body || 'Data' in body || isRefusal(body)))) {
    throw new Error('The response is not a page of a list');
  }
  const response: Partial<PagedResult<Item>> = parseResponse(body) ?? {};
  // Otherwise the list would load the next page forever.
  if (pageNumber > 1 && Number(response.PageNumber) === 1) {
    throw new Error(`The server sent page 1 instead of ${pageNumber}. Is the page number sent?`);
  }
  const rows: unknown = response.Data;
  return { PageNumber: pageNumber, ...response, Data: rowsOf(isRecord(rows) ? [rows as Item] : response.Data) };
}

/**
 * Returns why the server refuses a mutation. After any other failure it returns null: the server may have applied the
 * mutation, so the user has to see whether it did before sending it again.
 */
export function refusalOf(error: unknown): ApiError | null {
  if (!(error instanceof RequestError)) return null;
  const { message, status } = error;
  if (!isRefusal(message) && (status < 400 || status > 499)) return null;
  if (!isRecord(message)) return {};
  // Some servers send a single text, others records, which no alert can show.
  const messages = [message.ErrorMessages].flat().filter((text) => typeof text === 'string');
  return { ...message, ErrorMessages: messages };
}

/** False if a gateway has refused the request, or if the token can't be renewed now. The server then hasn't seen it. */
export const hasReason = ({ ErrorCode, ErrorMessages }: ApiError): boolean => !!ErrorCode || !!ErrorMessages?.length;
