/*
 * Routes each request by its path: first the switches and the time zone, then, below a theme key,
 * pictures, portal pages and the API, and finally the pages of the app. An API call passes through
 * its faults, the contract and the list switches before one function writes the translated reply.
 * Expected failures travel as a thrown Refusal and keep their status, and other errors reach the
 * outermost handler as a 500. The state of a tenant comes from its world, which is looked up by
 * the key.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { Refusal, Reply } from './answers';
import { applyContract } from './contract/applyContract';
import { handleControl, applyEmptyLists, applyFault, isFromHere, isOwnCall, responseFaultOf } from './control';
import { upgradeHub } from './hubSockets';
import { claimsIn } from './identity/claimsIn';
import { isForIdentityServer, serveIdentity } from './identity/identityServer';
import { handlePages, upgradePages } from './pages';
import { sendPicture } from './pictures';
import { sendPortalPage } from './portal';
import { Query } from './Query';
import { localized, inLanguage, languageOf, type Language } from './world/texts';
import { localizeProducts } from './world/productText';
import { worldOf } from './worlds';
import { useZone } from './zone';

/**
 * In bytes: 20,971,520. A body of exactly this size still passes.
 */
const largestBody = 20 * 1024 * 1024;

const corsHeaders = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PATCH, DELETE',
  'Access-Control-Allow-Headers':
    'Accept, Content-Type, Cache-Control, Pragma, Expires, Authorization, AppVersion, Version, cache, X-Requested-With, X-SignalR-User-Agent',
  'Access-Control-Max-Age': '600',
  'Access-Control-Expose-Headers': 'Date',
};

/** Creates the back end of all tenants. Each has its identity server, API, portal and app below its theme key. */
export function createBackEnd(): Server {
  const server = createServer((request, response) => {
    answer(request, response).catch((failure: unknown) => {
      console.error(failure);
      // After the headers are out, the status can't change any more, so cutting the connection is
      // the only way left to signal the failure.
      if (response.headersSent) response.destroy();
      else send(response, new Reply(500, { ErrorCode: '500', ErrorMessages: [String(failure)] }), 'en');
    });
  });
  server.on('upgrade', (request, socket, head) => {
    // Node.js doesn't handle errors of an upgraded socket, and an unhandled one would end the process.
    socket.on('error', () => socket.destroy());
    if (!URL.canParse(request.url ?? '/', 'http://localhost')) {
      // An upgrade comes with a bare socket and no response object, so the status line and headers
      // are written by hand.
      socket.end('HTTP/1.1 400 Bad Request\r\nConnection: close\r\n\r\n');
    } else if (!upgradeHub(request, socket, head)) upgradePages(request, socket, head);
  });
  return server;
}

async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
  const address = `http://${request.headers.host ?? 'localhost'}`;
  // A malformed Host header or path would make the URL constructor below throw, which would end as
  // a 500 instead of a 400.
  if (!URL.canParse(request.url ?? '/', address)) {
    response.writeHead(400).end();
    return;
  }
  const url = new URL(request.url ?? '/', address);
  if (url.pathname.startsWith('/_control/')) {
    return control(request, response, url.searchParams.get('theme') || 'Demo', url);
  }
  if (url.pathname === '/_zone') {
    // If the request isn't the caller's own, useZone isn't called at all, so the zone stays as it
    // was.
    response.writeHead(isOwnCall(request) && useZone(url.searchParams.get('name')) ? 204 : 400).end();
    return;
  }
  // "/Demo/api/Users/Current" gives the key "Demo" and the rest "/api/Users/Current". Without a
  // capitalized first segment and a slash after it, both are empty, and the request falls through
  // to handlePages.
  const [, key = '', rest = ''] = /^\/([A-Z][A-Za-z0-9]*)(\/.*)$/.exec(url.pathname) ?? [];
  if (rest.startsWith('/_control/')) {
    // Removes the key from the path, because control cuts off a fixed "/_control/" prefix to get
    // the name of the switch.
    return control(request, response, key, new URL(rest + url.search, url));
  }
  // "/mx/pictures/a.png" and "/pictures/a.png" both become "/pictures/a.png".
  const picture = /^(?:\/mx)?(\/(?:pictures|uploads)\/.*)$/.exec(rest)?.[1];
  if (picture) {
    return sendPicture(picture, response, worldOf(key).people, url.searchParams.has('mode'));
  }
  // This comes before the API test, so the portal gets the first chance at GET requests below
  // "/mx/". A false result passes the request on.
  if (rest && request.method === 'GET' && sendPortalPage(key, rest, response)) {
    return;
  }
  // The app looks for Orvik's policies outside the portal.
  const path = rest.replace(/^\/[a-z]+\/[a-z]+-policy-/, '/mx$&');
  if (/^\/(api|idm|mx)\//.test(path)) {
    return api(request, response, key, path, url);
  }
  return handlePages(request, response);
}

async function api(request: IncomingMessage, response: ServerResponse, key: string, path: string, url: URL) {
  // Preflights end here, before any fault is looked up, so they don't use up the count of an armed
  // switch.
  if (request.method === 'OPTIONS') {
    response.writeHead(204, corsHeaders).end();
    return;
  }
  const world = worldOf(key);
  const method = request.method ?? 'GET';
  // The app compares this with the ends of quizzes and missions, so it has to be the tenant's clock.
  response.setHeader('Date', new Date(world.clock.now()).toUTCString());
  if (isForIdentityServer(path)) {
    // Only faults that come before the handling apply in this branch. The body is left unread for
    // serveIdentity.
    if (await applyFault(key, method, path + url.search, response)) return;
    await serveIdentity(() => worldOf(key), `${url.origin}/${key}`, request, response);
    return;
  }
  // The locale of a signed-in user takes precedence over the language of the tenant.
  const claims = claimsIn(request.headers.authorization, world);
  const language = languageOf(claims?.locale ?? world.tenant.lang);
  const base = `${url.origin}/${key}`;
  try {
    // Reading comes before the faults, so a body that is too large or malformed is refused without
    // using up a fault.
    const uncheckedBody = await readBody(request);
    if (await applyFault(key, method, path + url.search, response)) return;
    const query = new Query(url.searchParams);
    const { headers } = request;
    const call = { world, claims, query, uncheckedBody, headers, base };
    const result = applyEmptyLists(key, await applyContract(method, path, call));
    // By now the request has been handled, so its changes remain even if the response is dropped
    // or replaced. A Refusal from the contract skips this line and leaves the fault armed.
    const fault = responseFaultOf(key, method, path + url.search);
    if (fault?.dropsResponse) {
      // Without the headers, browsers would send the request again.
      response.writeHead(200, corsHeaders).flushHeaders();
      // The short wait lets the flushed headers leave before the connection is cut.
      setTimeout(() => response.destroy(), 50);
      return;
    }
    // JSON has no undefined, so that becomes an empty object, while null is sent as null.
    // Serializing here also gives a plain string its quotes, since send passes strings on as they
    // are.
    const reply = result instanceof Reply ? result : new Reply(200, JSON.stringify(result === undefined ? {} : result));
    send(response, fault?.emptyStatus ? new Reply(fault.emptyStatus, '') : reply, language, world.tenant.id);
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure;
    const { status, code, message } = failure;
    send(response, new Reply(status, { ErrorCode: code, ErrorMessages: [message] }), language);
  }
}

function control(request: IncomingMessage, response: ServerResponse, key: string, url: URL) {
  const reply = (status: number, body: unknown) =>
    response
      .writeHead(status, { 'Content-Type': 'application/json' })
      .end(localizeProducts(inLanguage(JSON.stringify(body), 'en'), 'en'));
  if (!isFromHere(request)) {
    reply(403, { error: 'Switches only work from this machine, at "localhost".' });
    return;
  }
  try {
    reply(200, handleControl(key, url.pathname.slice('/_control/'.length), new Query(url.searchParams)));
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure;
    reply(failure.status, { error: failure.message });
  }
}

function send(response: ServerResponse, { status, body, headers }: Reply, language: Language, tenantId?: number) {
  const json = { 'Content-Type': 'application/json; charset=utf-8', 'Cache-Control': 'no-store' };
  // The reply's own headers come last, so they can replace the JSON type and the caching rule.
  response.writeHead(status, { ...json, ...corsHeaders, ...headers });
  // Bytes skip the translation, which works on text.
  if (body instanceof Uint8Array) response.end(body);
  else {
    const text = inLanguage(typeof body === 'string' ? body : JSON.stringify(body), language);
    response.end(localizeProducts(text, language, tenantId));
  }
}

async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    // Counts the bytes as they arrive, so the limit doesn't depend on a Content-Length header, and
    // the chunk that exceeds it isn't kept.
    if (size > largestBody) throw new Refusal(413, '413', localized('Dosya çok büyük.', 'The file is too large.'));
    chunks.push(chunk);
  }
  const bytes = Buffer.concat(chunks);
  const type = request.headers['content-type'] ?? '';
  // Has to come before the parsers, because JSON.parse throws on empty text.
  if (!bytes.length) return {};
  // If a name is repeated, its last value wins: "a=1&a=2" gives a = "2".
  if (type.includes('urlencoded')) return Object.fromEntries(new URLSearchParams(bytes.toString()));
  try {
    if (!type.includes('multipart')) return JSON.parse(bytes.toString()) as unknown;
    // Without the await, a rejected promise would leave the try block, and the catch below would
    // miss it.
    return await new Response(bytes, { headers: { 'Content-Type': type } }).formData();
  } catch {
    throw new Refusal(400, '400', "The body doesn't match its Content-Type.");
  }
}
