/*
 * Connects devices to the hubs of the features over WebSockets, in messages of JSON text. An
 * upgrade request is matched to a hub, a world and a person before the handshake, and refused with
 * a plain HTTP status if one of them doesn't fit. After that, `serve` keeps the state of one
 * connection: the first message settles the protocol, later ones call hub methods, and a timer
 * sends pings and notices silence. `leave` ends the connection and tells the hub.
 */
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type RawData, type WebSocket, WebSocketServer } from 'ws';
import { allFeatures } from './features';
import { claimsIn } from './identity/claimsIn';
import type { Hub, Peer } from './Hub';
import { Connection } from './Connection';
import type { Person } from './world/people';
import { inLanguage, languageOf } from './world/texts';
import type { World } from './world/World';
import { worldOf } from './worlds';

// Each message ends with this character. Several may arrive together.
const end = '\u001e';
const messageTypes = { invocation: 1, completion: 3, ping: 6, close: 7 };
const pingIntervalMs = 15_000;
/** A device that is silent for this long is disconnected. It sends a ping every 15 seconds. */
const timeoutMs = 30_000;

/**
 * Has no server of its own, because `upgradeHub` hands over the sockets. A message above 64 KiB
 * makes `ws` close the connection.
 */
const sockets = new WebSocketServer({ noServer: true, maxPayload: 64 * 1024 });

/** Accepts a WebSocket to a hub. Returns false for other paths. */
export function upgradeHub(request: IncomingMessage, socket: Duplex, head: Buffer): boolean {
  const url = new URL(request.url ?? '/', 'http://localhost');
  // Splits "/Demo/chat" into the key "Demo" and the path "/chat". Without a match both are empty.
  const [, key = '', path = ''] = /^\/([A-Z][A-Za-z0-9]*)(\/.*)$/.exec(url.pathname) ?? [];
  const hub = allFeatures.flatMap(({ hubs = {} }) => hubs[path] ?? [])[0];
  if (!hub) return false;
  const world = worldOf(key);
  // Browsers can't send headers with a WebSocket.
  const token = url.searchParams.get('access_token');
  const claims = claimsIn(token ? `Bearer ${token}` : request.headers.authorization, world);
  const person = claims && world.people.byUId.get(claims.sub);
  // Answered before the handshake, so the device gets an HTTP status: 401 without a known person,
  // 503 if the hub refuses that person.
  if (!person || hub.refuses?.(world, person)) {
    socket.end(`HTTP/1.1 ${person ? '503 Service Unavailable' : '401 Unauthorized'}\r\nConnection: close\r\n\r\n`);
    return true;
  }
  const locale = claims.locale ?? world.tenant.lang;
  const open = () =>
    sockets.handleUpgrade(request, socket, head, (opened) => serve(hub, opened, { world, person, locale }));
  const waitMs = hub.blockedForMs?.(world, person) ?? 0;
  if (waitMs <= 0) open();
  else {
    // The device may disconnect before.
    socket.on('error', () => socket.destroy());
    // `unref` lets the process exit while a device is still waiting.
    setTimeout(open, waitMs).unref();
  }
  return true;
}

function serve(
  hub: Hub,
  socket: WebSocket,
  { world, person, locale }: { world: World; person: Person; locale: string },
) {
  const connection = new Connection();
  const write = (message: object) =>
    connection.pass(() => socket.readyState === socket.OPEN && socket.send(JSON.stringify(message) + end));
  // Objects travel as JSON text in the language of this connection, and so does null, whose type
  // is "object". Strings, numbers and booleans stay as they are.
  const asText = (value: unknown) =>
    typeof value === 'object' ? inLanguage(JSON.stringify(value), languageOf(locale)) : value;
  const peer: Peer = {
    world,
    person,
    send: (target, ...values) => write({ type: messageTypes.invocation, target, arguments: values.map(asText) }),
    connection,
    drop: () => socket.terminate(),
  };
  let hasJoined = false;
  let lastMessageAt = Date.now();
  const pings = setInterval(() => {
    // Checked at each tick only. A device whose last message came after 1 second passes at 30
    // seconds (29 of silence) and is dropped at 45.
    if (Date.now() - lastMessageAt > timeoutMs) leave();
    else if (hasJoined) write({ type: messageTypes.ping });
  }, pingIntervalMs);
  const leave = () => {
    clearInterval(pings);
    socket.terminate();
    // `terminate` also leads to a "close" event, which may call `leave` again. The flag keeps the
    // hub from hearing of it twice.
    if (hasJoined) hub.left(peer);
    hasJoined = false;
  };

  const handleMessage = (message: Message) => {
    if (!hasJoined) {
      // The first message is the handshake. Its reply is written before `joined` runs, so that it
      // precedes whatever the hub sends there.
      hasJoined = message.protocol === 'json';
      write(hasJoined ? {} : { error: 'Only the JSON protocol is supported.' });
      if (hasJoined) hub.joined(peer);
      else socket.close();
    } else if (message.type === messageTypes.invocation) {
      const error = invoke(hub, peer, message);
      // Without an `invocationId` the device expects no reply, and an error is dropped.
      if (message.invocationId) write({ type: messageTypes.completion, invocationId: message.invocationId, ...error });
    } else if (message.type === messageTypes.close) socket.close();
  };
  socket.on('message', (data) =>
    connection.pass(() => {
      lastMessageAt = Date.now();
      const messages = messagesIn(data);
      if (messages) messages.forEach(handleMessage);
      else socket.close();
    }),
  );
  socket.on('error', () => socket.terminate());
  // The end of a dead connection goes unnoticed, too, until the timeout.
  socket.on('close', () => connection.isDead || leave());
}

interface Message {
  protocol?: string;
  type?: number;
  invocationId?: string;
  target?: string;
  arguments?: unknown[];
}

function messagesIn(data: RawData): Message[] | null {
  try {
    // The text after the last end character is empty and has to go, because `JSON.parse` would
    // throw on it.
    const messages = String(data)
      .split(end)
      .filter(Boolean)
      .map((text) => JSON.parse(text) as Message | null);
    // One null or unreadable message rejects the whole batch, and the caller closes the socket.
    return messages.every((message) => message !== null) ? messages : null;
  } catch {
    return null;
  }
}

function invoke(hub: Hub, peer: Peer, { target = '', arguments: values = [] }: Message): { error?: string } {
  try {
    // `hasOwn` keeps a device from calling inherited members such as "constructor".
    const method = Object.hasOwn(hub.methods, target) && hub.methods[target];
    if (!method) return { error: `Unknown method "${target}".` };
    method(peer, values[0]);
    return {};
  } catch (failure) {
    return { error: failure instanceof Error ? failure.message : String(failure) };
  }
}
