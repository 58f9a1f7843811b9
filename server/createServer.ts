import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { answerControl, interfere, isFromHere } from './control';
import { issuerOf } from './identity/sessions';
import { readToken, type AccessClaims } from './identity/tokens';
import { handlePages, upgradePages } from './pages';
import { sendPicture } from './pictures';
import { sendPortalPage } from './portal';
import { Query, Refusal, Reply, Router, type Call } from './router';
import { openRoutes, signedInRoutes } from './routes';
import { worldOf } from './world';

const open = new Router(openRoutes);
const signedIn = new Router(signedInRoutes);

const largestBody = 20 * 1024 * 1024;

const forEveryPage = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PATCH, DELETE',
  'Access-Control-Allow-Headers':
    'Accept, Content-Type, Cache-Control, Pragma, Expires, Authorization, AppVersion, Version, cache, X-Requested-With, X-SignalR-User-Agent',
  'Access-Control-Max-Age': '600',
};

/** The whole back end: identity server, API, portal and pages of every theme key, each under a path of its own. */
export function createBackEnd(): Server {
  const server = createServer((request, response) => {
    answer(request, response).catch((failure: unknown) => {
      console.error(failure);
      if (!response.headersSent)
        sendJson(response, 500, { ErrorCode: '500', ErrorMessages: [String(failure)] });
      else response.destroy();
    });
  });
  server.on('upgrade', upgradePages);
  return server;
}

async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
  const url = new URL(request.url ?? '/', `http://${request.headers.host ?? 'localhost'}`);
  if (url.pathname.startsWith('/_control/')) {
    return control(request, response, url.searchParams.get('theme') || 'Demo', url);
  }
  const [, key = '', rest = ''] = /^\/([A-Z][A-Za-z0-9]*)(\/.*)$/.exec(url.pathname) ?? [];
  if (rest.startsWith('/_control/')) {
    return control(request, response, key, new URL(rest + url.search, url));
  }
  const picture = /^(?:\/mx)?(\/(?:pictures|uploads)\/.*)$/.exec(rest)?.[1];
  if (picture) {
    return sendPicture(picture, response);
  }
  if (rest && request.method === 'GET' && sendPortalPage(key, rest, response)) {
    return;
  }
  if (/^\/(api|idm|mx)\//.test(rest)) {
    return api(request, response, key, rest, url);
  }
  return handlePages(request, response);
}

async function api(request: IncomingMessage, response: ServerResponse, key: string, path: string, url: URL) {
  if (request.method === 'OPTIONS') {
    response.writeHead(204, forEveryPage).end();
    return;
  }
  const world = worldOf(key);
  const method = request.method ?? 'GET';
  try {
    const body = await readBody(request);
    if (await interfere(key, method, path + url.search, response)) return;

    const claims = tokenOf(request, issuerOf(world));
    const person = claims ? (world.people.byUId.get(claims.sub) ?? null) : null;
    const openRoute = open.find(method, path);
    const found = openRoute ?? signedIn.find(method, path);
    if (!found) {
      console.log(`${key}: nobody answers ${method} ${path}`);
      throw new Refusal(501, '501', `The local back end has no answer to ${method} ${path} yet.`);
    }
    if (!person && !openRoute) {
      throw new Refusal(401, '401', 'Oturumunuz sonlandı. Lütfen tekrar giriş yapınız.');
    }
    const call: Call = {
      world,
      base: `${url.origin}/${key}`,
      params: found.params,
      query: new Query(url.searchParams),
      body,
      request,
      me: person as Call['me'],
      claims,
    };
    const result = await found.handler(call);
    if (!(result instanceof Reply)) sendJson(response, 200, result ?? {});
    else if (result.body instanceof Uint8Array || typeof result.body === 'string') {
      response.writeHead(result.status, { ...forEveryPage, ...result.headers }).end(result.body);
    } else sendJson(response, result.status, result.body, result.headers);
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure;
    sendJson(response, failure.status, { ErrorCode: failure.code, ErrorMessages: [failure.message] });
  }
}

function control(request: IncomingMessage, response: ServerResponse, key: string, url: URL) {
  const reply = (status: number, body: unknown) =>
    response.writeHead(status, { 'Content-Type': 'application/json' }).end(JSON.stringify(body));
  if (!isFromHere(request)) {
    reply(403, { error: 'Only from this machine.' });
    return;
  }
  try {
    reply(200, answerControl(key, url.pathname.slice('/_control/'.length), new Query(url.searchParams)));
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure;
    reply(failure.status, { error: failure.message });
  }
}

function tokenOf(request: IncomingMessage, issuer: string): AccessClaims | null {
  const [, token] = /^Bearer (.+)$/i.exec(request.headers.authorization ?? '') ?? [];
  return token ? readToken(token, issuer) : null;
}

function sendJson(
  response: ServerResponse,
  status: number,
  body: unknown,
  headers: Record<string, string> = {},
) {
  response.writeHead(status, {
    'Content-Type': 'application/json; charset=utf-8',
    'Cache-Control': 'no-store',
    ...forEveryPage,
    ...headers,
  });
  response.end(JSON.stringify(body));
}

async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size > largestBody) throw new Refusal(413, '413', 'Dosya çok büyük.');
    chunks.push(chunk);
  }
  const bytes = Buffer.concat(chunks);
  const type = request.headers['content-type'] ?? '';
  if (!bytes.length) return {};
  if (type.includes('urlencoded')) return Object.fromEntries(new URLSearchParams(bytes.toString()));
  if (type.includes('multipart'))
    return new Response(bytes, { headers: { 'Content-Type': type } }).formData();
  try {
    return JSON.parse(bytes.toString()) as unknown;
  } catch {
    throw new Refusal(400, '400', 'The body is no JSON.');
  }
}
