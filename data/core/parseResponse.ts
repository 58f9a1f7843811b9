import type { ApiError } from '../records';
import { RequestError } from './ajax';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Removes nulls at any depth, so that default values apply. Lists of objects lose their null rows, lists of plain
 * values keep them.
 */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) {
    const rows = value.every((row) => row === null || typeof row === 'object') ? value.filter((row) => row) : value;
    return rows.map(withoutNulls);
  }
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).flatMap(([name, member]) => (member === null ? [] : [[name, withoutNulls(member)]])),
  );
}

const isRefusal = (body: unknown) => isRecord(body) && body.IsError === true;

/** Throws if the server refuses the request, which it may do with status 200. */
export function parseResponse<A>(body: A): A {
  if (isRefusal(body)) throw new RequestError(body as ApiError);
  return withoutNulls(body) as A;
}

/** Screens iterate over lists without checking them, so anything else is an error. */
export function parseList<Item>(response: Item[]): Item[] {
  if (response && !Array.isArray(response)) throw new Error('The response is not a list');
  return response;
}

/** Like `parseList`, for a page of a list. Servers may omit `Data` if there are no rows. */
export function parsePage<Page extends { Data: unknown[]; PageNumber?: number }>(
  response: Page,
  pageNumber: number,
): Page {
  if (!response) return response;
  if (!isRecord(response) || !('PageNumber' in response || 'Data' in response)) {
    throw new Error('The response is not a page of a list');
  }
  // Otherwise the list would load the next page forever.
  if (pageNumber > 1 && response.PageNumber === 1) {
    throw new Error(`The server sent page 1 instead of ${pageNumber}. Is the page number sent?`);
  }
  return { ...response, Data: parseList(response.Data) ?? [] };
}

/**
 * Returns why the server refuses a mutation. After any other failure it returns null: the server may have applied the
 * mutation, so the user has to see whether it did before sending it again.
 */
export function refusalOf(error: unknown): ApiError | null {
  if (!(error instanceof RequestError)) return null;
  const { message, status } = error;
  if (!isRefusal(message) && (status < 400 || status > 499)) return null;
  return isRecord(message) ? message : {};
}
