import { randomUUID } from 'node:crypto';

/** Returns what SignalR clients request before they connect. This server only supports WebSockets. */
export const negotiation = () => ({
  negotiateVersion: 1,
  connectionId: randomUUID(),
  connectionToken: randomUUID(),
  availableTransports: [{ transport: 'WebSockets', transferFormats: ['Text'] }],
});
