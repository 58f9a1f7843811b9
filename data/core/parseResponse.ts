import type { ApiError, PagedResult } from '../records';
import { RequestError } from './ajax';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * .NET servers send the year 1 for a date that isn't set. Converters from XML and from PHP send `{}` for null, even in
 * place of a list.
 */
const isMissing = (value: unknown) =>
  typeof value === 'string'
    ? /^0001-\d\d-\d\d(?:[T ]|$)/.test(value)
    : value === null || (isRecord(value) && Object.keys(value).length === 0);

/** Databases without column types return a text of digits as a number. Screens expect texts in these fields. */
const isTextField = (name: string) =>
  /(?:Name|Summary|Description|Explanation|Specification|Icon|Url|Time)$/.test(name);

/**
 * Removes missing values at any depth, so that default values apply, and turns numbers into texts where texts belong.
 * Lists of objects lose their missing rows, lists of plain values keep them.
 */
function normalize(value: unknown): unknown {
  if (Array.isArray(value)) {
    const hasRecords = value.every((row) => row === null || typeof row === 'object');
    return (hasRecords ? value.filter((row) => !isMissing(row)) : value).map(normalize);
  }
  if (!isRecord(value)) return value;
  const kept: Record<string, unknown> = {};
  for (const [name, member] of Object.entries(value)) {
    if (isMissing(member)) continue;
    kept[name] = typeof member === 'number' && isTextField(name) ? String(member) : normalize(member);
  }
  return kept;
}

const isRefusal = (body: unknown) => isRecord(body) && body.IsError === true;

/** Throws if the server refuses the request, which it may do with status 200. */
export function parseResponse<A>(body: A): A {
  if (isRefusal(body)) throw new RequestError(body as ApiError);
  return normalize(body) as A;
}

/** Screens iterate over lists without checking them, so anything else is an error. Servers may send null for no rows. */
function rowsOf<Item>(list: Item[] | null | undefined): Item[] {
  if (list && !Array.isArray(list)) throw new Error('The response is not a list');
  return list ?? [];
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
  return { PageNumber: pageNumber, ...response, Data: rowsOf(response.Data) };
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
