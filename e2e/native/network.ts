import { WebSocket } from 'ws';
import type { Device } from './Device';
import { Emitter } from './Emitter';

/** After a pause, Node.js may reuse a connection that the server has closed, and fail. Phones don't. */
export const withoutKeepAlive = { connection: 'close' };

/** The native side of `fetch`. */
export function networkOf(device: Device) {
  const { requests, responses } = device;
  class NativeResponse extends Emitter {
    answer = new Response();
    content = new ArrayBuffer(0);

    get status() {
      return this.answer.status;
    }
    get statusText() {
      return this.answer.statusText;
    }
    get url() {
      return this.answer.url;
    }
    get redirected() {
      return this.answer.redirected;
    }
    get _rawHeaders() {
      return [...this.answer.headers];
    }
    async arrayBuffer() {
      return this.content;
    }
    async text() {
      return new TextDecoder().decode(this.content);
    }
  }

  class NativeRequest extends Emitter {
    private readonly aborter = new AbortController();

    constructor(private readonly response: NativeResponse) {
      super();
    }
    async start(url: string, init: RequestInit, body: Uint8Array<ArrayBuffer> | null) {
      requests.push(url);
      const { isSuspended } = device;
      try {
        const headers = { ...Object.fromEntries(new Headers(init.headers)), ...withoutKeepAlive };
        const answer = await fetch(url, { ...init, headers, body, signal: this.aborter.signal });
        this.response.content = await answer.arrayBuffer();
        if (isSuspended) throw new Error('The network connection was lost.');
        this.response.answer = answer;
        if (answer.ok) responses.set(url, Buffer.from(this.response.content).toString());
      } finally {
        requests.splice(requests.indexOf(url), 1);
        // Otherwise the ended app would go on, and could register its push token again.
        if (device.isOff) await new Promise(() => undefined);
      }
    }
    cancel() {
      this.aborter.abort();
    }
  }
  return { NativeRequest, NativeResponse };
}

/** The native side of `WebSocket`. */
export function webSocketsOf(device: Device) {
  const { webSockets } = device;
  return {
    connect(url: string, protocols: string[] | null, { headers }: { headers?: Record<string, string> }, id: number) {
      const socket = new WebSocket(url, protocols ?? [], { headers });
      webSockets.set(id, socket);
      socket.on('open', () => device.emit('websocketOpen', { id, protocol: socket.protocol }));
      socket.on('message', (data) => device.emit('websocketMessage', { id, type: 'text', data: String(data) }));
      socket.on('close', (code, reason) => device.emit('websocketClosed', { id, code, reason: String(reason) }));
      socket.on('error', ({ message }) => device.emit('websocketFailed', { id, message }));
    },
    send: (text: string, id: number) => webSockets.get(id)?.send(text),
    close: (code: number, reason: string, id: number) => webSockets.get(id)?.close(code, reason),
  };
}
