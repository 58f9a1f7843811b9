/*
 * Runs a real back end on a local port for the length of a test file, and wraps fetch so that
 * tests can send requests under one theme. The hooks are registered when runBackEnd is called, so
 * it must be called while tests are being collected, and requests work only once beforeAll has
 * run.
 */
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, vi } from 'vitest';
import { settings } from '#/config/settings';
import { createBackEnd } from './createServer';

export type TestResponse = { status: number; body: unknown };

/** Starts a back end for a test file, and returns functions that send requests to it. */
export function runBackEnd(theme = 'Demo') {
  const server = createBackEnd();
  // Empty until the server listens, which is why the result offers origin as a function and not as
  // a value.
  let origin = '';

  beforeAll(async () => {
    // Keep one-time codes out of the test output.
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
    // Port 0 lets the system choose a free port, so test files can run side by side.
    await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
    origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  });
  afterAll(() => {
    // Connections that fetch keeps alive could otherwise delay the closing.
    server.closeAllConnections();
    server.close();
  });

  const send = async (method: string, path: string, { token = '', body }: { token?: string; body?: unknown } = {}) => {
    // For a form, fetch sets the content type itself, including the boundary of multipart data.
    const isForm = body instanceof URLSearchParams || body instanceof FormData;
    const answer = await fetch(`${origin}/${theme}${path}`, {
      method,
      redirect: 'manual',
      headers: {
        ...(token ? { Authorization: `Bearer ${token}` } : {}),
        ...(isForm ? {} : { 'Content-Type': 'application/json' }),
      },
      body: body === undefined ? undefined : isForm ? body : JSON.stringify(body),
    });
    // Read as text first, as parsing an empty JSON body would throw.
    const text = await answer.text();
    const isJson = answer.headers.get('content-type')?.includes('json');
    return {
      status: answer.status,
      headers: answer.headers,
      body: (isJson && text ? JSON.parse(text) : text) as never,
    };
  };
  // Given fields come last, so a test can replace the client id or secret.
  const grant = (fields: Record<string, string>) =>
    send('POST', '/idm/connect/token', {
      body: new URLSearchParams({
        client_id: settings.clientId,
        client_secret: settings.clientSecret,
        ...fields,
      }),
    });

  return {
    origin: () => origin,
    send,
    grant,
    get: async <T>(path: string, token: string) => (await send('GET', path, { token })).body as T,
    control: async <T>(name: string) => (await send('GET', `/_control/${name}`)).body as T,
    async signIn(username = 'ayse', password = 'Parola1'): Promise<string> {
      const { body } = await grant({ grant_type: 'password', username, password });
      return (body as { access_token: string }).access_token;
    },
  };
}
