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

/** What the identity server answers when it refuses a token. */
export interface IdentityError {
  error?: string;
  error_description?: string;
  ErrorCode?: string;
}

/** An answer that is none: the server's parsed body, empty where it cannot be read, and the status that it came with. */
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

/** A photo has a long way to go over a weak line. */
const pictureMs = 10 * 60_000;

const noCache = { 'Cache-Control': 'no-cache, no-store, must-revalidate', Pragma: 'no-cache', Expires: 0 };

interface RequestTemplate {
  url: string;
  headers: Headers;
}

/** The one REST client: the tenant's addresses, the fixed headers and the signed-in user's token. */
export class PexaAjax {
  readonly AppTheme: string;
  readonly config: { ApiUrl: string; IdmUrl: string } | null;
  /** The signed-in person's; null when there is none. */
  authorization: string | null = null;
  /** Tells that nobody is signed in any more. */
  readonly signedOut = createEmitter();
  /** Gets the signed-in person a new authorization when the server takes the old one no longer; null when it cannot. */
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
    const own = [this.defaultRequest.url, this.config?.IdmUrl, block.DefaultUrl];
    this.ownHosts = new Set(own.map(originOf).filter((host) => host !== null));
  }

  getBaseUrl(): string {
    return this.defaultRequest.url;
  }

  /** Null at the end of a session: nothing may be asked for in the name of the former user. */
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

  /** Whether an address lies on a host of the tenant: only those may see the user's token. */
  isOwnAddress(url: string): boolean {
    const origin = originOf(url);
    // Browsers read "//", "/\\" and a slash before a line break or tab as the start of another host.
    return origin === null ? /^\/[^/\\\s]/.test(url) : this.ownHosts.has(origin);
  }

  /** For what is fetched past this client: a picture, a document. Other hosts get no token. */
  authorizationFor(url: string): { Authorization: string } | undefined {
    return this.authorization && this.isOwnAddress(url) ? { Authorization: this.authorization } : undefined;
  }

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

  /** The parsed body of a status-200 answer, or a failure. */
  toObservable<A>(pending: Promise<Response>): Observable<A> {
    const parsed = pending.then(async (response) => {
      // Browsers take the mark away with which some servers begin.
      const text = (await response.text()).replace(/^\uFEFF/, '');
      if (response.status !== 200) throw new RequestError(bodyOf(text), response.status);
      return JSON.parse(text) as A;
    });
    // The request has started whether anybody listens or not, so its failure may go unheard.
    parsed.catch(() => undefined);
    return from(parsed);
  }

  private send<A>(method: string, path: string, body: unknown, extra?: Headers): Observable<A> {
    const url = this.getUrl(path);
    // A page would take this for a path of its own host.
    if (url.startsWith('/')) return throwError(() => new Error('This tenant has no server'));
    const headers = this.getHeaders(extra);
    // An empty one asks in nobody's name.
    if (!headers.Authorization || !this.isOwnAddress(url)) delete headers.Authorization;
    console.log(`${method}: ${url.split('?')[0]}`);

    const contentType = String(headers['Content-Type']);
    const isForm = method === 'POST' && contentType.includes('multipart');
    // The platform adds the boundary that a hand-written header would lack.
    if (isForm) delete headers['Content-Type'];
    const isReady = isForm || contentType.includes('urlencoded');

    const send = async (given: Headers) => {
      const sentAt = Date.now();
      const response = await fetch(url, {
        method,
        credentials: 'omit',
        headers: Object.entries(given).map(([name, value]): [string, string] => [name, String(value)]),
        signal: timeoutSignal(isForm ? pictureMs : undefined),
        body: body === undefined ? undefined : isReady ? (body as string | FormData) : JSON.stringify(body),
      });
      // An answer that was kept tells when it was given.
      const isFresh = given['Cache-Control'] === noCache['Cache-Control'];
      if (isFresh && this.isOwnAddress(url)) syncServerTime(Date.parse(response.headers.get('Date') ?? ''), sentAt);
      return response;
    };
    const { authorization } = this;
    // The identity server refuses clients and codes in the same way, which no new token would change.
    const isAuthenticated = path.startsWith('/') && !!authorization && headers.Authorization === authorization;
    const retryWithNewToken = async (refusal: Response) => {
      const renewed = isAuthenticated && refusal.status === 401 && (await this.renewAuthorization(authorization));
      return renewed ? send({ ...headers, Authorization: renewed }) : refusal;
    };
    return this.toObservable(send(headers).then(retryWithNewToken));
  }
}

function originOf(url: string | undefined): string | null {
  return /^[a-z][a-z0-9+.-]*:\/\/[^/?#]+/i.exec(url ?? '')?.[0].toLowerCase() ?? null;
}

export const ajax = new PexaAjax();

/** Marks a REST call whose application lets answers be kept for so many seconds. */
export const cache = (seconds: number) => (): void => ajax.setCacheHeader(seconds);

/** Marks a REST call after which kept answers are stale; answers are not kept for now. */
export const clearCache = (): void => undefined;
