/*
 * Exercises the REST client against a replaced `fetch`: which requests carry the token, when it is
 * renewed, how responses are parsed, and what is sent as headers and body. Most cases use the
 * shared `ajax` object, so state such as its token has to be reset between them. Cases that need
 * their own renewal or address create a separate `PexaAjax`.
 */
import { lastValueFrom } from 'rxjs';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { serverNow, syncServerTime } from '#/platform/serverClock';
import { PexaAjax, RequestError, ajax } from './ajax';
import { mockFetch } from './mockFetch';

const api = ajax.getBaseUrl();
const identityServer = ajax.config?.IdmUrl;

// The token lives in the default headers of the shared client and would otherwise be sent by the
// next case too.
afterEach(() => ajax.setAuthorizationHeader(null));

describe('the REST client', () => {
  // The last two addresses begin with the text of the tenant's own origin but lead elsewhere. They
  // get no token because the client compares everything up to the first slash, question mark or
  // hash, not just a prefix.
  it.each([
    ['/api/Users/Current', 'Bearer mine'],
    [`${identityServer}/connect/token`, 'Bearer mine'],
    ['https://elsewhere.example/picture.png', null],
    [`${new URL(api).origin}.elsewhere.example/api`, null],
    [`${new URL(api).origin}@elsewhere.example/api`, null],
  ])("sends the token only to the tenant's hosts: %s", (path, expected) => {
    const sent = mockFetch();
    ajax.setAuthorizationHeader('Bearer mine');
    // Nothing has to subscribe: the client calls `fetch` at once, so the request is already
    // recorded on the next line.
    ajax.get(path);
    expect(sent[0]?.headers.get('Authorization')).toBe(expected);
  });

  it.each(['//elsewhere.example/a', '/\\elsewhere.example/a', '/\t/elsewhere.example/a'])(
    'recognizes a path that leads to another host: %s',
    (address) => expect(ajax.isOwnAddress(address)).toBe(false),
  );

  it('sends no token after the session has ended', () => {
    const sent = mockFetch();
    ajax.setAuthorizationHeader('Bearer mine');
    ajax.setAuthorizationHeader(null);
    ajax.get('/api/Apps');
    expect(sent[0]?.headers.has('Authorization')).toBe(false);
  });

  // The extra headers are merged into a copy of the defaults, so the second request carries the
  // user's token again.
  it('overrides the default headers for a single request', () => {
    const sent = mockFetch();
    ajax.setAuthorizationHeader('Bearer mine');
    ajax.get('/api/Apps', { Authorization: 'Bearer guest' });
    ajax.get('/api/Apps');
    expect(sent.map(({ headers }) => headers.get('Authorization'))).toEqual(['Bearer guest', 'Bearer mine']);
  });

  // Every response here is a 401, also the one to the repeated request, so a second renewal would
  // show up as a third token. The guest's header differs from the client's own token, and the
  // identity server is called by a full URL instead of a path; either rules out a renewal.
  it.each([
    ['a request of the user', '/api/Apps', {}, ['Bearer old', 'Bearer new']],
    ['a request of a guest', '/api/Apps', { Authorization: 'Bearer guest' }, ['Bearer guest']],
    ['a request for a token', `${identityServer}/connect/token`, {}, ['Bearer old']],
  ])('renews the token after a 401 once at most, and only for the user: %s', async (_what, path, headers, tokens) => {
    const sent = mockFetch(401, '{"ErrorCode":"401"}');
    const client = new PexaAjax();
    client.setAuthorizationHeader('Bearer old');
    client.renewAuthorization = async () => 'Bearer new';
    await expect(lastValueFrom(client.get(path, headers))).rejects.toMatchObject({ message: { ErrorCode: '401' } });
    expect(sent.map((request) => request.headers.get('Authorization'))).toEqual(tokens);
  });

  // No `renewAuthorization` is set, so the default one resolves with null. The error then keeps
  // the status but has an empty message.
  it("passes a 401 on without the server's text if the token can't be renewed now", async () => {
    mockFetch(401, '{"ErrorMessages":["Your session has ended."]}');
    const client = new PexaAjax();
    client.setAuthorizationHeader('Bearer old');
    await expect(lastValueFrom(client.get('/api/Apps'))).rejects.toEqual(new RequestError('', 401));
  });

  // The `Date` header is an hour ahead, so an accepted response moves the clock by 60 minutes and
  // an ignored one by 0. The second case fails on its content type, the third on its status.
  it.each([
    ['a response', 200, 'application/json; charset=utf-8', 60],
    ["a hotel's page", 200, 'text/html', 0],
    ['an error of a proxy', 502, 'application/json', 0],
  ])("takes the server's time only from its own responses: %s", async (_what, status, type, minutesAhead) => {
    const now = Date.now();
    const headers = { 'Content-Type': type, Date: new Date(now + 60 * 60_000).toUTCString() };
    vi.stubGlobal('fetch', async () => new Response('{}', { status, headers }));
    await lastValueFrom(ajax.get('/api/Apps')).catch(() => undefined);
    // `toUTCString` drops the milliseconds, so the difference is slightly off an hour until it is
    // rounded.
    expect(Math.round((serverNow() - now) / 60_000)).toBe(minutesAhead);
    // The clock is shared as well. Without this, the hour from the first case would still count in
    // the next one, which expects 0.
    syncServerTime(now, now);
  });

  // For a GET only 200 is a success, so a 201 fails with its parsed body as the message. The empty
  // 204 fails by its status, the HTML by its parsing.
  it.each([
    ['a response', 200, '{"Id":1}', { Id: 1 }],
    ['a response with a byte order mark', 200, '\uFEFF{"Id":1}', { Id: 1 }],
    ['a refusal', 400, '{"ErrorCode":"9010"}', { failure: { ErrorCode: '9010' } }],
    ['another success status', 201, '{"Id":1}', { failure: { Id: 1 } }],
    ['an empty response', 204, '', { failure: expect.any(String) }],
    ['an unreadable response', 200, '<html>', { failure: expect.any(String) }],
  ])('handles %s', async (_name, status, text, expected) => {
    mockFetch(status, text);
    const outcome = await lastValueFrom(ajax.get('/api/Apps')).catch((error) => ({ failure: error.message }));
    expect(outcome).toEqual(expected);
  });

  // Without a base URL the path stays relative, and the client returns an error before it reaches
  // `fetch`.
  it('sends nothing for a tenant without a server', async () => {
    const sent = mockFetch();
    const response = new PexaAjax({ url: '', headers: {} }).get('/api/Apps');
    await expect(lastValueFrom(response)).rejects.toThrow('no server');
    expect(sent).toEqual([]);
  });

  it('times out after one minute, or after ten for uploads', () => {
    vi.useFakeTimers();
    const signals: (AbortSignal | null | undefined)[] = [];
    vi.stubGlobal('fetch', (_url: string, { signal }: RequestInit) => {
      signals.push(signal);
      // A promise that never settles keeps both requests pending, so only the time limits can
      // abort their signals.
      return new Promise(() => undefined);
    });
    ajax.post('/api/Upload', new FormData(), { 'Content-Type': 'multipart/form-data' });
    ajax.get('/api/Apps');
    const running = () => signals.map((signal) => !signal?.aborted);
    // After nine minutes the GET is past its one minute, while the upload still has one of its ten
    // left.
    vi.advanceTimersByTime(9 * 60_000);
    expect(running()).toEqual([true, false]);
    vi.advanceTimersByTime(60_000);
    expect(running()).toEqual([false, false]);
    vi.useRealTimers();
  });

  // `FormData` and urlencoded text go out as they are, and only the plain object becomes JSON. The
  // multipart header is removed before sending, hence the null.
  it('sends forms unchanged, and leaves the multipart boundary to the platform', () => {
    const sent = mockFetch();
    const parts = new FormData();
    ajax.post('/api/Upload', parts, { 'Content-Type': 'multipart/form-data' });
    ajax.post('/connect/token', 'a=b%20c', { 'Content-Type': 'application/x-www-form-urlencoded' });
    ajax.post('/api/Apps', { Name: 'a' });
    expect(sent.map(({ headers, body }) => [headers.get('Content-Type'), body])).toEqual([
      [null, parts],
      ['application/x-www-form-urlencoded', 'a=b%20c'],
      ['application/json', '{"Name":"a"}'],
    ]);
  });
});
