import { createReadStream } from 'node:fs';
import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { request as httpRequest } from 'node:http';
import path from 'node:path';
import type { Duplex } from 'node:stream';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import { chooseTenant, tenantKeys } from '#/config/tenants';
import { zoneScript } from './zone';

// The app comes from a browser build, or from Metro in development.
const buildFolder = process.env.BRELLIUM_PAGES;
const metro = process.env.BRELLIUM_METRO ? new URL(process.env.BRELLIUM_METRO) : null;

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.otf': 'font/otf',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.wav': 'audio/wav',
  '.mp4': 'video/mp4',
  '.wasm': 'application/wasm',
};

/** Serves the app: a page for each tenant, and the files that it loads. */
export async function handlePages(request: IncomingMessage, response: ServerResponse): Promise<void> {
  const url = new URL(request.url ?? '/', 'http://localhost');
  const segments = url.pathname.split('/');
  const key = segments[1] ?? '';
  if (url.pathname === '/') {
    return redirect(response, url.searchParams.get('theme') || 'Demo');
  }
  if (isThemeKey(key)) {
    // The app measures the server's response time with this request. A redirect would double it.
    if (request.method === 'HEAD') {
      response.end();
      return;
    }
    if (segments.length === 2) {
      return redirect(response, key);
    }
    return sendPage(response, key);
  }
  const known = tenantKeys.find((name) => name.toLowerCase() === key && !segments[2]);
  if (known) {
    return redirect(response, known);
  }
  if (metro) {
    return proxy(metro, request, response);
  }
  return sendFile(url.pathname, request, response);
}

/** Forwards a WebSocket to Metro, which uses it to reload changed code. */
export function upgradePages(request: IncomingMessage, socket: Duplex, head: Buffer): void {
  if (!metro) {
    socket.destroy();
    return;
  }
  const forwarded = httpRequest({ ...target(metro), path: request.url, headers: asMetro(metro, request) });
  forwarded.on('upgrade', (answer, metroSocket, metroHead) => {
    const lines = [`HTTP/1.1 ${answer.statusCode} ${answer.statusMessage}`];
    for (let i = 0; i + 1 < answer.rawHeaders.length; i += 2) {
      lines.push(`${answer.rawHeaders[i]}: ${answer.rawHeaders[i + 1]}`);
    }
    socket.write(`${lines.join('\r\n')}\r\n\r\n`);
    metroSocket.write(head);
    socket.write(metroHead);
    metroSocket.pipe(socket).pipe(metroSocket);
    metroSocket.on('error', () => socket.destroy());
    socket.on('error', () => metroSocket.destroy());
  });
  forwarded.on('response', () => socket.destroy());
  forwarded.on('error', () => socket.destroy());
  forwarded.end();
}

// Paths of files don't begin with a capital letter: "/_expo/…", "/assets/…", "/favicon.ico".
function isThemeKey(segment: string): boolean {
  return /^[A-Z][A-Za-z0-9]*$/.test(segment);
}

function redirect(response: ServerResponse, key: string) {
  response.writeHead(302, { Location: `/${encodeURIComponent(key)}/` }).end();
}

async function sendPage(response: ServerResponse, key: string) {
  const page = metro ? await pageOfMetro(metro) : await pageOfBuild();
  if (page === null) {
    response.writeHead(503, { 'Content-Type': 'text/plain; charset=utf-8' });
    response.end(metro ? "Metro isn't responding.\n" : 'No browser build found. Run "npm start" to open the app.\n');
    return;
  }
  // The key consists of letters and digits, so it needs no escaping.
  const { Colors, LangCode = 'tr' } = chooseTenant(key).block;
  const color = Colors?.PrimaryColor;
  const own = page
    .replace(/(<html lang=")[^"]*"/, `$1${LangCode}"`)
    .replace(/(<meta name="app-theme" content=")[^"]*"/, `$1${key}"`)
    .replace('</head>', `${zoneScript()}${metro ? reloadScript : ''}</head>`)
    .replace(/(<div id="launch"[^>]*background: )#\w+/, color ? `$1${color}` : '$&');
  response.writeHead(200, { 'Content-Type': types['.html'], 'Cache-Control': 'no-store' }).end(own);
}

/**
 * Reloads the page after a restart of this server, because its connections to Metro lead through here. Waits first:
 * Firefox also closes them when the user leaves the page.
 */
const reloadScript = `<script>
new WebSocket(location.origin.replace('http', 'ws') + '/message').onclose = async () => {
  do await new Promise((resolve) => setTimeout(resolve, 500));
  while (!(await fetch(location.href, { method: 'HEAD' }).catch(() => null)));
  location.reload();
};
</script>`;

async function pageOfBuild(): Promise<string | null> {
  return buildFolder ? readFile(path.join(buildFolder, 'index.html'), 'utf8').catch(() => null) : null;
}

async function pageOfMetro(origin: URL): Promise<string | null> {
  const answer = await fetch(new URL('/', origin), { headers: { Accept: 'text/html' } }).catch(() => null);
  return answer?.ok ? answer.text() : null;
}

const pack = promisify(gzip);
const gzippable = /\.(js|css|json|svg|ttf|otf)$/;
// Compressed like on a production server, because the start of the app waits for these files.
const gzipped = new Map<string, Promise<Buffer>>();

async function sendFile(pathname: string, request: IncomingMessage, response: ServerResponse) {
  const file = buildFolder ? fileIn(buildFolder, pathname) : null;
  const found = file ? await stat(file).catch(() => null) : null;
  if (!file || !found?.isFile()) {
    response.writeHead(404, { 'Content-Type': 'text/plain; charset=utf-8' }).end('Not found\n');
    return;
  }
  // The names of bundles and pictures contain a hash of their content.
  const isLasting = /[.-][0-9a-f]{32}\./.test(file);
  const headers = {
    'Content-Type': types[path.extname(file).toLowerCase()] ?? 'application/octet-stream',
    'Cache-Control': isLasting ? 'public, max-age=31536000, immutable' : 'no-cache',
  };
  if (isLasting && gzippable.test(file) && /\bgzip\b/.test(String(request.headers['accept-encoding']))) {
    if (!gzipped.has(file)) {
      gzipped.set(
        file,
        readFile(file).then((content) => pack(content)),
      );
    }
    const content = await gzipped.get(file);
    response.writeHead(200, { ...headers, 'Content-Encoding': 'gzip', 'Content-Length': content?.length }).end(content);
    return;
  }
  response.writeHead(200, { ...headers, 'Content-Length': found.size });
  createReadStream(file)
    .on('error', () => response.destroy())
    .pipe(response);
}

function fileIn(folder: string, pathname: string): string | null {
  let decoded: string;
  try {
    decoded = decodeURIComponent(pathname);
  } catch {
    return null;
  }
  const file = path.resolve(folder, `.${decoded}`);
  return file.startsWith(path.resolve(folder) + path.sep) && !file.includes('\0') ? file : null;
}

function proxy(origin: URL, request: IncomingMessage, response: ServerResponse): Promise<void> {
  return new Promise((resolve) => {
    const { method, url } = request;
    // Without an agent, each request has its own connection. Metro may close one just before it is used again.
    const options = { ...target(origin), method, path: url, headers: asMetro(origin, request), agent: false };
    const forwarded = httpRequest(options, (answer) => {
      response.writeHead(answer.statusCode ?? 502, answer.headers);
      answer.pipe(response);
    });
    forwarded.on('error', () => {
      if (!response.headersSent) {
        response.writeHead(502, { 'Content-Type': 'text/plain; charset=utf-8' });
      }
      response.end("Metro isn't responding.\n");
    });
    response.on('close', () => {
      forwarded.destroy();
      resolve();
    });
    request.pipe(forwarded);
  });
}

function target(origin: URL) {
  return { host: origin.hostname, port: origin.port };
}

// Metro only accepts requests from its own origin, so those from this server's pages get that origin. If another site's
// host name leads here (DNS rebinding), Metro must see that name.
function asMetro(metroUrl: URL, { headers }: IncomingMessage) {
  const { host = '', origin } = headers;
  const isByAddress = /^(localhost|[\d.]+|\[[\da-f:]+\])(:\d+)?$/.test(host);
  if (!isByAddress) return headers;
  return { ...headers, host: metroUrl.host, ...(origin === `http://${host}` && { origin: metroUrl.origin }) };
}
