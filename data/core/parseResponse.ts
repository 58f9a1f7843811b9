import type { ApiError } from '../records';
import { RequestError } from './ajax';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Without what is null, however deep it lies: a value that isn't there is missing, and defaults take its place. Lists of
 * records lose their empty rows, those of plain values keep their gaps.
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

/** An answer, fit for the rest of the application. The server's own refusal is a failure, also as a 200. */
export function parseResponse<A>(body: A): A {
  if (isRefusal(body)) throw new RequestError(body as ApiError);
  return withoutNulls(body) as A;
}

/** Whoever gets a list goes through it without another look, so anything else in its place is a failure. */
export function parseList<Item>(response: Item[]): Item[] {
  if (response && !Array.isArray(response)) throw new Error('The answer is no list.');
  return response;
}

/** The same for a page of a list. It is known by its number: servers may leave the rows out where there are none. */
export function parsePage<Page extends { Data: unknown[]; PageNumber?: number }>(response: Page, asked: number): Page {
  if (!response) return response;
  if (!isRecord(response) || !('PageNumber' in response || 'Data' in response)) {
    throw new Error('The answer is no page.');
  }
  // A list would ask for the next one without end.
  if (asked > 1 && response.PageNumber === 1) throw new Error(`Page 1 has come for page ${asked}: is its number sent?`);
  return { ...response, Data: parseList(response.Data) ?? [] };
}

/**
 * Why the server has refused what was sent. Null after any other failure: then it may have got through, and nobody may
 * be asked to send it again before they can see whether it has.
 */
export function refusalOf(error: unknown): ApiError | null {
  if (!(error instanceof RequestError)) return null;
  const { message, status } = error;
  if (!isRefusal(message) && (status < 400 || status > 499)) return null;
  return isRecord(message) ? message : {};
}
