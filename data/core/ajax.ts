import type { Observable } from 'rxjs';
import { from, throwError } from 'rxjs';
import { chooseTenant, TenantConfiguration } from '#/config/tenants';
import { buildThemeKey } from '#/config/theme-key';
import { syncServerTime } from '#/platform/serverClock';
import { createEmitter } from '#/platform/createEmitter';
import { timeoutSignal } from '#/platform/timeoutSignal';
import type { ApiError } from '../records';
import { combineUrls } from './combineUrls';

export type Headers = Record<string, string | number>;

/** The identity server's response when it refuses a token. */
export interface IdentityError {
  error?: string;
  error_description?: string;
  ErrorCode?: string;
}

/** An error response. `message` is its parsed body, or empty if that isn't JSON. */
export class RequestError {
  constructor(
    readonly message: ApiError | IdentityError | string | null,
    readonly status = 200,
  ) {}
}

function bodyOf(text: string): ApiError | string {
  try {
    return JSON.parse(text) as ApiError;
  } catch {
    return '';
  }
}

/**
 * Returns the result of a mutation, or null without one. Some servers confirm with an empty body, others with a word
 * such as "Created", and some send an id without quotes. Throws for HTML, which comes from another server, such as a
 * hotel's login page.
 */
const parseResult = (text: string): unknown =>
  /^\s*[<{["]/.test(text) ? JSON.parse(text) : (/^[\w-]*\d[\w-]*$/.exec(text.trim())?.[0] ?? null);

/** Uploading a photo can take minutes on a slow connection. */
const uploadTimeoutMs = 10 * 60_000;

const noCache = { 'Cache-Control': 'no-cache, no-store, must-revalidate', Pragma: 'no-cache', Expires: 0 };

interface RequestTemplate {
  url: string;
  headers: Headers;
}

/** Sends all REST requests, with the tenant's address, the default headers and the user's token. */
export class PexaAjax {
  readonly AppTheme: string;
  readonly config: { ApiUrl: string; IdmUrl: string } | null;
  /** The signed-in user's `Authorization` header. */
  authorization: string | null = null;
  readonly signedOut = createEmitter();
  /** Called when the server no longer accepts the token. Resolves with a new `Authorization` header, or with null. */
  renewAuthorization: (refused: string) => Promise<string | null> = async () => null;
  readonly defaultRequest: RequestTemplate;
  private readonly ownHosts: Set<string>;

  constructor(template?: RequestTemplate) {
    const { key, block } = chooseTenant(buildThemeKey());
    this.AppTheme = key;
    this.config = block.App ?? null;
    this.defaultRequest = template ?? {
      url: this.config?.ApiUrl ?? '',
      headers: { Accept: 'application/json', 'Content-Type': 'application/json', ...noCache },
    };
    const ownUrls = [this.defaultRequest.url, this.config?.IdmUrl, block.DefaultUrl];
    this.ownHosts = new Set(ownUrls.map(originOf).filter((host) => host !== null));
  }

  getBaseUrl(): string {
    return this.defaultRequest.url;
  }

  /** Pass null when the session ends, so that nothing more is requested as this user. */
  setAuthorizationHeader(value: string | null): void {
    this.authorization = value;
    if (value) this.defaultRequest.headers.Authorization = value;
    else delete this.defaultRequest.headers.Authorization;
    if (!value) this.signedOut.emit();
  }

  setCacheHeader(seconds: number): void {
    const caching =
      seconds > 0 ? { 'Cache-Control': `public, max-age=${seconds}`, Pragma: 'public', Expires: 0 } : noCache;
    Object.assign(this.defaultRequest.headers, caching);
  }

  /** Whether a URL belongs to one of the tenant's servers. Only these may get the user's token. */
  isOwnAddress(url: string): boolean {
    const origin = originOf(url);
    // Browsers read "//", "/\\" and a slash before a line break or tab as the start of another host.
    return origin === null ? /^\/[^/\\\s]/.test(url) : this.ownHosts.has(origin);
  }

  /** For pictures and documents, which are loaded without this client. Other servers get no token. */
  authorizationFor(url: string): { Authorization: string } | undefined {
    return this.authorization && this.isOwnAddress(url) ? { Authorization: this.authorization } : undefined;
  }

  /** No screen uses this yet, but other programs may. */
  tryFindConfig(): typeof TenantConfiguration {
    return TenantConfiguration;
  }

  getUrl(path: string): string {
    const base = this.getBaseUrl();
    return base && path.startsWith('/') ? combineUrls(base, path) : path;
  }

  getHeaders(extra: Headers = {}): Headers {
    return { ...this.defaultRequest.headers, ...extra };
  }

  get<A>(path: string, headers?: Headers): Observable<A> {
    return this.send('GET', path, undefined, headers);
  }
  post<A>(path: string, body?: unknown, headers?: Headers): Observable<A> {
    return this.send('POST', path, body, headers);
  }
  patch<A>(path: string, body?: unknown, headers?: Headers): Observable<A> {
    return this.send('PATCH', path, body, headers);
  }
  delete<A>(path: string, headers?: Headers): Observable<A> {
    return this.send('DELETE', path, undefined, headers);
  }

  /**
   * Emits the parsed body of a response with status 200. Any other status is an error, except for mutations: each 2xx
   * status confirms them, with or without a body.
   */
  toObservable<A>(pending: Promise<Response>, isMutation = false): Observable<A> {
    const parsed = pending.then(async (response) => {
      // Some servers send a byte order mark. Browsers remove it from `text()`, phones don't.
      const text = (await response.text()).replace(/^\uFEFF/, '');
      const { status } = response;
      const isSuccess = isMutation ? status >= 200 && status <= 299 : status === 200;
      if (!isSuccess) throw new RequestError(bodyOf(text), status);
      return (isMutation ? parseResult(text) : JSON.parse(text)) as A;
    });
    // The request runs even if nothing subscribes. Don't report an unhandled rejection then.
    parsed.catch(() => undefined);
    return from(parsed);
  }

  private send<A>(method: string, path: string, body: unknown, extra?: Headers): Observable<A> {
    const url = this.getUrl(path);
    // A browser would send this to the server that the app itself comes from.
    if (url.startsWith('/')) return throwError(() => new Error('This tenant has no server'));
    const headers = this.getHeaders(extra);
    // Some callers pass an empty header, to send a request without the user's token.
    if (!headers.Authorization || !this.isOwnAddress(url)) delete headers.Authorization;
    console.log(`${method}: ${url.split('?')[0]}`);

    const contentType = String(headers['Content-Type']);
    const isForm = method === 'POST' && contentType.includes('multipart');
    // The platform sets this header itself, including the boundary.
    if (isForm) delete headers['Content-Type'];
    const isReady = isForm || contentType.includes('urlencoded');

    const send = async (requestHeaders: Headers) => {
      const sentAt = Date.now();
      const response = await fetch(url, {
        method,
        credentials: 'omit',
        headers: Object.entries(requestHeaders).map(([name, value]): [string, string] => [name, String(value)]),
        signal: timeoutSignal(isForm ? uploadTimeoutMs : undefined),
        body: body === undefined ? undefined : isReady ? (body as string | FormData) : JSON.stringify(body),
      });
      // A cached response has an old date.
      const isFresh = requestHeaders['Cache-Control'] === noCache['Cache-Control'];
      // Pages and errors may come from another server with another clock, such as a hotel's or a proxy.
      const isFromServer = response.ok && /json/.test(response.headers.get('Content-Type') ?? '');
      if (isFresh && isFromServer && this.isOwnAddress(url)) {
        syncServerTime(Date.parse(response.headers.get('Date') ?? ''), sentAt);
      }
      return response;
    };
    const { authorization } = this;
    // The identity server also refuses wrong codes with a 401, which a new token wouldn't change.
    const isAuthenticated = path.startsWith('/') && !!authorization && headers.Authorization === authorization;
    const retryWithNewToken = async (response: Response) => {
      if (!isAuthenticated || response.status !== 401) return response;
      const renewed = await this.renewAuthorization(authorization);
      if (renewed) return send({ ...headers, Authorization: renewed });
      // The server's message says that the session is over, but only the renewal has failed.
      throw new RequestError('', 401);
    };
    return this.toObservable(send(headers).then(retryWithNewToken), method !== 'GET');
  }
}

function originOf(url: string | undefined): string | null {
  return /^[a-z][a-z0-9+.-]*:\/\/[^/?#]+/i.exec(url ?? '')?.[0].toLowerCase() ?? null;
}

export const ajax = new PexaAjax();

// No screen uses the following two yet, but other programs may.

/** Lets the HTTP cache keep responses for so many seconds. */
export const cache = (seconds: number) => (): void => ajax.setCacheHeader(seconds);

/** Does nothing, since responses aren't kept at the moment. */
export const clearCache = (): void => undefined;
