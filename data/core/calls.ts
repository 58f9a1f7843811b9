import type { Observable } from 'rxjs';
import { catchError, map, of } from 'rxjs';
import type { PagedResult } from '../records';
import { parseResponse, parseList, parsePage } from './parseResponse';
import type { Headers } from './ajax';
import { ajax, RequestError } from './ajax';
import type { CacheTag } from './tags';
import type { RequestOptions } from './epics';
import { pageOf } from './queryKeyOf';

/**
 * A REST call as a row of data. `path` holds `{Field}` for a field of the payload and `{}` for the payload
 * itself. `query` lists the parameters in the order in which they are sent:
 *
 *   expand            from the field of the same name, when it is set (not empty, 0 or false)
 *   expand=Expand     from another field
 *   pageNumber~       when it is present, also as 0, false or an empty text
 *   formId!           always
 *   code!={}          from the payload itself
 *   expand:Nodes      always this text
 *   ? formId! …       a lone question mark in front: no query at all without a payload
 */
interface CallOptions<P> {
  headers?: Headers | ((payload: P) => Headers);
}
interface BodyOptions<P> extends CallOptions<P> {
  query?: string;
}
export interface Call<P, A> {
  (payload: P): Observable<A>;
  /** It changes nothing on the server, so it may be sent again and only its last answer counts. */
  readonly isQuery?: true;
  /** What it tells that something sent may change. */
  readonly tags?: readonly CacheTag[];
  /** It changes something, and a failure leaves open whether it has. */
  readonly isMutation?: true;
  readonly options?: RequestOptions<P, A>;
}

type CallFlags<P, A> = { -readonly [K in keyof Call<P, A>]?: Call<P, A>[K] };

/** A call that goes out in another way, or with other words, and stays what it is: one that reads, or one that writes. */
export function wrapCall<P, A>(
  call: Call<never, A>,
  send: (payload: P) => Observable<A>,
  more?: CallFlags<P, A>,
): Call<P, A> {
  const { isQuery, tags, isMutation, options } = call as Call<unknown, A>;
  return Object.assign((payload: P) => send(payload), { isQuery, tags, isMutation, options }, more) as Call<P, A>;
}

/** A call whose request does more than ask and hand over the answer. */
export const withOptions = <P, A>(call: Call<P, A>, options: RequestOptions<P, A>): Call<P, A> =>
  wrapCall(call, call, { options });

/** For what is put together from calls that all read. */
export const asQuery = <P, A>(call: (payload: P) => Observable<A>): Call<P, A> =>
  Object.assign((payload: P) => call(payload), { isQuery: true } as const);

/** Percent-encodes only what would break an address; commas and colons between listed codes stay readable. */
export function encodeValue(value: unknown): string {
  return encodeURIComponent(String(value ?? ''))
    .replace(/%2C/g, ',')
    .replace(/%3A/g, ':');
}

function segment(value: unknown): string {
  // What is left without an id is often the address of a list, and the list would pass for the one record.
  if (value === undefined || value === null) throw new Error('an id is missing');
  const text = String(value);
  // A browser resolves these inside the path, and another resource would answer.
  if (text === '.' || text === '..') throw new Error('not an id');
  return encodeValue(text);
}

const fieldOf = (payload: unknown, name: string): unknown =>
  name === '{}' ? payload : (payload as Record<string, unknown> | null | undefined)?.[name];

type Part = (payload: unknown) => string | null;

function queryPart(text: string): Part {
  const fixed = /^([^:=!~]+):(.*)$/.exec(text);
  if (fixed) return () => `${fixed[1]}=${fixed[2]}`;
  const [, key = '', mark, source] = /^([^=!~]+)([!~]?)(?:=(.+))?$/.exec(text) ?? [];
  const name = source ?? key;
  return (payload) => {
    const value = fieldOf(payload, name);
    const isSent = mark === '!' || (mark === '~' ? value !== undefined && value !== null : !!value);
    return isSent ? `${key}=${encodeValue(value)}` : null;
  };
}

/** The address of a call for a payload. */
export function addressOf(path: string, query = ''): (payload: unknown) => string {
  const isOptional = query.startsWith('?');
  // Of the hundreds of rows, a session calls few.
  let parts: Part[] | undefined;
  return (payload) => {
    const filled = path.replace(/\{(\w*)\}/g, (_all, name: string) => segment(fieldOf(payload, name || '{}')));
    if (isOptional && (payload === undefined || payload === null)) return filled;
    parts ??= query.replace('?', '').split(/\s+/).filter(Boolean).map(queryPart);
    const sent = parts.map((part) => part(payload)).filter((part) => part !== null);
    return sent.length ? `${filled}?${sent.join('&')}` : filled;
  };
}

const headersFor = <P>(headers: CallOptions<P>['headers'], payload: P) =>
  typeof headers === 'function' ? headers(payload) : headers;

export function get<P, A>(path: string, query?: string, options?: CallOptions<P>): Call<P, A> {
  const call = getRaw<P, A>(path, query, options);
  return asQuery((payload) => call(payload).pipe(map(parseResponse)));
}

const isNotFound = (failure: unknown) =>
  failure instanceof RequestError && (failure.status === 204 || failure.status === 404);

/** For a record that not everybody has: servers say so with null, or with a status that is otherwise a failure. */
export function getOrNull<P, A>(path: string, query?: string): Call<P, A | null> {
  const call = get<P, A | null>(path, query);
  const readNone = (failure: unknown) => {
    if (isNotFound(failure)) return of(null);
    throw failure;
  };
  return wrapCall(call, (payload: P) => call(payload).pipe(catchError(readNone)));
}

/** For answers that are lists. */
export function getList<P, Item>(path: string, query?: string, options?: CallOptions<P>): Call<P, Item[]> {
  const call = get<P, Item[]>(path, query, options);
  return wrapCall(call, (payload: P) => call(payload).pipe(map(parseList)));
}

/** For answers that bring a list page by page. */
export function getPage<P, Item>(path: string, query?: string, options?: CallOptions<P>): Call<P, PagedResult<Item>> {
  const call = get<P, PagedResult<Item>>(path, query, options);
  return wrapCall(call, (payload: P) => call(payload).pipe(map((response) => parsePage(response, pageOf(payload)))));
}

/** For addresses that do something when they are read, and for those where a refusal is the answer that was asked for. */
export function getRaw<P, A>(path: string, query?: string, { headers }: CallOptions<P> = {}): Call<P, A> {
  const address = addressOf(path, query);
  return (payload) => ajax.get(address(payload), headersFor(headers, payload));
}

export function del<P, A>(path: string, query?: string, { headers }: CallOptions<P> = {}): Call<P, A> {
  const address = addressOf(path, query);
  return asMutation((payload) => ajax.delete(address(payload), headersFor(headers, payload)));
}

const asMutation = <P, A>(call: (payload: P) => Observable<A>): Call<P, A> =>
  Object.assign((payload: P) => call(payload).pipe(map(parseResponse)), { isMutation: true } as const);

/** `body` picks what is sent from the payload; without it the request has none. */
export function post<P, A>(path: string, body?: (payload: P) => unknown, options?: BodyOptions<P>): Call<P, A> {
  const call = postRaw<P, A>(path, body, options);
  return asMutation(call);
}

/** For what the server answers with a code, whether it has done what it was asked for or not. */
export function postRaw<P, A>(
  path: string,
  body?: (payload: P) => unknown,
  { query, headers }: BodyOptions<P> = {},
): Call<P, A> {
  const address = addressOf(path, query);
  return (payload) => ajax.post(address(payload), body?.(payload), headersFor(headers, payload));
}

export function patch<P, A>(
  path: string,
  body?: (payload: P) => unknown,
  { query, headers }: BodyOptions<P> = {},
): Call<P, A> {
  const address = addressOf(path, query);
  return asMutation((payload) => ajax.patch(address(payload), body?.(payload), headersFor(headers, payload)));
}

/** Bodies: the whole payload, or an empty record. */
export const wholePayload = <P>(payload: P): P => payload;
export const emptyBody = (): Record<string, never> => ({});
