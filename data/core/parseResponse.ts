import type { ApiError, PagedResult } from '../records';
import { RequestError } from './ajax';
import { isRecord, normalize, parseBoolean } from './normalize';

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
