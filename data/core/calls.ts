import type { Observable } from 'rxjs';
import { catchError, map, of } from 'rxjs';
import type { PagedResult } from '../records';
import { parseResponse, parseList, parsePage } from './parseResponse';
import type { Headers } from './ajax';
import { ajax, RequestError } from './ajax';
import type { ActionRecord } from './actions';
import type { CacheTag } from './tags';
import { pageOf } from './queryKeyOf';

/**
 * Makes a query. In `path`, `{Field}` stands for a field of the payload and `{}` for the payload itself. `query` lists
 * the query parameters in the order in which they are sent:
 *
 *     expand            from the field of the same name, unless that is empty, 0 or false
 *     expand=Expand     from another field
 *     pageNumber~       if the field is present, also as 0, false or an empty text
 *     formId!           always
 *     code={}!          from the payload itself
 *     expand:Nodes      always this text
 *     ? formId! …       starts with a lone question mark: no query string without a payload
 */
export function get<P, A>(path: string, query?: string, options?: CallOptions<P>): Call<P, A> {
  const call = getRaw<P, A>(path, query, options);
  return asQuery((payload) => call(payload).pipe(map(parseResponse)));
}

interface CallOptions<P> {
  headers?: Headers | ((payload: P) => Headers);
}
interface BodyOptions<P> extends CallOptions<P> {
  query?: string;
}
/** Extra steps of a request, set with `withOptions`. */
export interface RequestOptions<P, A> {
  /** Records to dispatch between the success and the fulfill record. They get the trigger's meta. */
  thenDispatch?: (response: A, payload: P) => ActionRecord[];
  /** Changes the response before it is stored. */
  transformResponse?: (response: A, payload: P) => A;
  /** Returns a record to dispatch instead of sending the request, or null to send it. */
  replaceWith?: (payload: P, state: unknown) => ActionRecord | null;
}

export interface Call<P, A> {
  (payload: P): Observable<A>;
  /** It changes nothing on the server, so it can be refetched, and only the latest response counts. */
  readonly isQuery?: true;
  /** Mutations that invalidate one of these tags make the response stale. */
  readonly tags?: readonly CacheTag[];
  /** It changes something on the server, and may have done so even if it fails. */
  readonly isMutation?: true;
  readonly options?: RequestOptions<P, A>;
}

type CallFlags<P, A> = { -readonly [K in keyof Call<P, A>]?: Call<P, A>[K] };

/** Changes how a call is sent, and keeps its flags, tags and options. */
export function wrapCall<P, A>(
  call: Call<never, A>,
  send: (payload: P) => Observable<A>,
  more?: CallFlags<P, A>,
): Call<P, A> {
  const { isQuery, tags, isMutation, options } = call as Call<unknown, A>;
  return Object.assign((payload: P) => send(payload), { isQuery, tags, isMutation, options }, more) as Call<P, A>;
}

export const withOptions = <P, A>(call: Call<P, A>, options: RequestOptions<P, A>): Call<P, A> =>
  wrapCall(call, call, { options });

/** Marks a function as a query, for example one that combines several queries. */
export const asQuery = <P, A>(call: (payload: P) => Observable<A>): Call<P, A> =>
  Object.assign((payload: P) => call(payload), { isQuery: true } as const);

/** Percent-encodes a value, but keeps commas and colons readable. */
export function encodeValue(value: unknown): string {
  return encodeURIComponent(String(value ?? ''))
    .replace(/%2C/g, ',')
    .replace(/%3A/g, ':');
}

function segment(value: unknown): string {
  // Without the id, the path often names a list, and its response would be taken for the record.
  if (value === undefined || value === null) throw new Error('An id in the path is missing');
  const text = String(value);
  // Browsers resolve these in a path, and the request would reach another resource.
  if (text === '.' || text === '..') throw new Error(`"${text}" is not an id`);
  return encodeValue(text);
}

const fieldOf = (payload: unknown, name: string): unknown =>
  name === '{}' ? payload : (payload as Record<string, unknown> | null | undefined)?.[name];

type Part = (payload: unknown) => string | null;

function queryPart(text: string): Part {
  const fixed = /^([^:=!~]+):(.*)$/.exec(text);
  if (fixed) return () => `${fixed[1]}=${fixed[2]}`;
  const [, key = '', source, mark] = /^([^=!~]+)(?:=([^!~]+))?([!~]?)$/.exec(text) ?? [];
  const name = source ?? key;
  return (payload) => {
    const value = fieldOf(payload, name);
    const isSent = mark === '!' || (mark === '~' ? value !== undefined && value !== null : !!value);
    return isSent ? `${key}=${encodeValue(value)}` : null;
  };
}

/** Returns a function that fills path and query string from a payload. */
export function addressOf(path: string, query = ''): (payload: unknown) => string {
  const isOptional = query.startsWith('?');
  // Parsed when first needed: a session uses few of the hundreds of calls.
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

/** Emits null instead of an error with one of these statuses. */
export const nullAfter = <A>(...statuses: number[]) =>
  catchError<A, Observable<null>>((failure: unknown) => {
    if (failure instanceof RequestError && statuses.includes(failure.status)) return of(null);
    throw failure;
  });

/**
 * For a record that may not exist: some servers then send null, others the status 204 or 404. {@link get} explains
 * `path` and `query`.
 */
export function getOrNull<P, A>(path: string, query?: string): Call<P, A | null> {
  const call = get<P, A>(path, query);
  return asQuery((payload) => call(payload).pipe(nullAfter(204, 404)));
}

/**
 * For lists: emits an empty one if the server sends null or the status 204. {@link get} explains `path` and `query`.
 */
export function getList<P, Item>(path: string, query?: string, options?: CallOptions<P>): Call<P, Item[]> {
  const call = getRaw<P, Item[] | null>(path, query, options);
  return asQuery((payload) => call(payload).pipe(nullAfter(204), map(parseList)));
}

const toPage = <Item>(payload: unknown) => map((body: PagedResult<Item> | null) => parsePage(body, pageOf(payload)));

/**
 * For pages of a list: emits one without rows if the server sends null or the status 204. {@link get} explains `path`
 * and `query`.
 */
export function getPage<P, Item>(path: string, query?: string, options?: CallOptions<P>): Call<P, PagedResult<Item>> {
  const call = getRaw<P, PagedResult<Item> | null>(path, query, options);
  return asQuery((payload) => call(payload).pipe(nullAfter(204), toPage(payload)));
}

/** Like `getPage`, if the server expects a POST request. {@link get} explains `path` and `query`. */
export function postForPage<P, Item>(path: string, query: string): Call<P, PagedResult<Item>> {
  const address = addressOf(path, query);
  return asQuery((payload) => ajax.post<PagedResult<Item> | null>(address(payload)).pipe(toPage(payload)));
}

/**
 * For a GET request that changes something on the server, or whose refusal the caller needs as a response.
 * {@link get} explains `path` and `query`.
 */
export function getRaw<P, A>(path: string, query?: string, { headers }: CallOptions<P> = {}): Call<P, A> {
  const address = addressOf(path, query);
  return (payload) => ajax.get(address(payload), headersFor(headers, payload));
}

/** Makes a mutation. {@link get} explains `path` and `query`. */
export function del<P, A>(path: string, query?: string, { headers }: CallOptions<P> = {}): Call<P, A> {
  const address = addressOf(path, query);
  return asMutation((payload) => ajax.delete(address(payload), headersFor(headers, payload)));
}

/** Callers read fields of the result, so without one they get an empty object. */
export const orNoResult = <A>(result: A | null): A => result ?? ({} as A);

const asMutation = <P, A>(call: (payload: P) => Observable<A>): Call<P, A> =>
  Object.assign((payload: P) => call(payload).pipe(map(orNoResult), map(parseResponse)), { isMutation: true } as const);

/**
 * Makes a mutation, with the request body that `body` builds from the payload, or without one. {@link get} explains
 * `path` and `query`.
 */
export function post<P, A>(path: string, body?: (payload: P) => unknown, options?: BodyOptions<P>): Call<P, A> {
  const call = postRaw<P, A>(path, body, options);
  return asMutation(call);
}

/**
 * For responses whose code says whether the server has done it: a refusal isn't an error here. {@link get} explains
 * `path` and `query`.
 */
export function postRaw<P, A>(
  path: string,
  body?: (payload: P) => unknown,
  { query, headers }: BodyOptions<P> = {},
): Call<P, A> {
  const address = addressOf(path, query);
  return (payload) =>
    ajax.post<A | null>(address(payload), body?.(payload), headersFor(headers, payload)).pipe(map(orNoResult));
}

/** Like {@link post}, but sends a PATCH request. {@link get} explains `path` and `query`. */
export function patch<P, A>(
  path: string,
  body?: (payload: P) => unknown,
  { query, headers }: BodyOptions<P> = {},
): Call<P, A> {
  const address = addressOf(path, query);
  return asMutation((payload) => ajax.patch(address(payload), body?.(payload), headersFor(headers, payload)));
}

/** For `body`: the whole payload, or an empty object. */
export const wholePayload = <P>(payload: P): P => payload;
export const emptyBody = (): Record<string, never> => ({});
