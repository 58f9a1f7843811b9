/*
 * Runs `handlePages` in a real server on a temporary build folder, and compares status and result
 * for a table of paths. A secret file lies beside the build, where no path may reach it.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, request, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';

let server: Server;
const folder = mkdtempSync(path.join(tmpdir(), 'pages-'));

beforeAll(async () => {
  const build = path.join(folder, 'build');
  mkdirSync(build);
  writeFileSync(path.join(folder, 'secret.txt'), 'secret');
  // Has only the two attributes that the server fills in. Without a `</head>`, no scripts are
  // inserted, so the expected pages stay short.
  writeFileSync(path.join(build, 'index.html'), '<html lang=""><meta name="app-theme" content="" />');
  writeFileSync(path.join(build, 'icon.png'), 'picture');
  // Must come before the import, because `pages.ts` reads the variable once, when it loads.
  vi.stubEnv('BRELLIUM_PAGES', build);
  const { handlePages } = await import('./pages');
  server = createServer((asked, answer) => void handlePages(asked, answer));
  // Port 0 lets the system pick a free port, which `get` looks up.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
});

afterAll(() => {
  server.close();
  rmSync(folder, { recursive: true });
});

/** Sends the path unchanged, while `fetch` would normalize it. */
function get(pathname: string): Promise<string> {
  const { port } = server.address() as AddressInfo;
  return new Promise((resolve, reject) => {
    request({ port, path: pathname }, (answer) => {
      let body = '';
      answer.on('data', (part) => (body += part));
      answer.on('end', () => resolve(`${answer.statusCode} ${answer.headers.location ?? body.trim()}`));
    })
      .on('error', reject)
      .end();
  });
}

test.each([
  ['/', '302 /Demo/'],
  ['/?theme=Velmora', '302 /Velmora/'],
  ['/?theme=//elsewhere.test', '302 /%2F%2Felsewhere.test/'],
  ['/Orvik', '302 /Orvik/'],
  ['/orvik', '302 /Orvik/'],
  ['/demo/', '302 /Demo/'],
  ['/Orvik/', '200 <html lang="tr"><meta name="app-theme" content="Orvik" />'],
  ['/Hollisbrand/Missions', '200 <html lang="en"><meta name="app-theme" content="Hollisbrand" />'],
  ['/icon.png', '200 picture'],
  ['/nothing.png', '404 Not found'],
  ['/../secret.txt', '404 Not found'],
  ['/%2e%2e/secret.txt', '404 Not found'],
  ['/%2e%2e%2fsecret.txt', '404 Not found'],
  ['/%', '404 Not found'],
])('answers %s with %s', async (pathname, answer) => {
  // Parsing the URL already resolves `/../` and `/%2e%2e/`. In `/%2e%2e%2f` the dots survive until
  // the file name is decoded, so there the folder check must refuse it.
  expect(await get(pathname)).toBe(answer);
});
