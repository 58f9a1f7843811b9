/*
 * Checks how `handlePages` passes requests on to Metro. One local server plays the bundler and
 * answers with the `host` and `origin` headers it has received, and a second one runs
 * `handlePages`. Each test sends a request to the second server and compares the status and the
 * body.
 */
import { createServer, request, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';

const servers: Server[] = [];

async function listen(answer: RequestListener): Promise<string> {
  const server = createServer(answer);
  servers.push(server);
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return `127.0.0.1:${(server.address() as AddressInfo).port}`;
}

let bundler = '';
let own = '';

beforeAll(async () => {
  bundler = await listen((asked, answer) => answer.end(`${asked.headers.host} ${asked.headers.origin}`));
  // The port is known only now, so `./pages` is imported dynamically below. A static import would
  // run before the variable is set.
  vi.stubEnv('BRELLIUM_METRO', `http://${bundler}`);
  const { handlePages } = await import('./pages');
  own = await listen((asked, answer) => void handlePages(asked, answer));
});

afterAll(() => servers.forEach((server) => server.close()));

/** Sends the headers unchanged, while `fetch` would replace some. */
const ask = (method: string, path: string, headers: Record<string, string> = {}): Promise<string> =>
  new Promise((resolve, reject) => {
    const [host, port] = own.split(':');
    request({ host, port, path, method, headers }, (answer) => {
      // Collects the status and then each part of the body after a space. An empty body leaves the
      // status alone.
      let body = String(answer.statusCode);
      answer.on('data', (part) => (body += ` ${part}`));
      answer.on('end', () => resolve(body));
    })
      .on('error', reject)
      .end();
  });

test('replaces the origin of its own pages for Metro, but keeps foreign host names', async () => {
  const seenByBundler = (origin: string, host = own) => ask('GET', '/index.bundle', { origin, host });
  expect(await seenByBundler(`http://${own}`)).toBe(`200 ${bundler} http://${bundler}`);
  expect(await seenByBundler('http://elsewhere.test')).toBe(`200 ${bundler} http://elsewhere.test`);
  const rebound = await seenByBundler('http://leads-here.test', 'leads-here.test');
  expect(rebound).toBe('200 leads-here.test http://leads-here.test');
});

test('answers latency measurements without a redirect', async () => {
  // `request` doesn't follow redirects, so one would show up here as its own status.
  expect(await ask('HEAD', '/Demo')).toBe('200');
});
