import { randomUUID } from 'node:crypto';

/** What a device hears before it connects to a hub: who it is there, and that only web sockets lead to it. */
export const negotiation = () => ({
  negotiateVersion: 1,
  connectionId: randomUUID(),
  connectionToken: randomUUID(),
  availableTransports: [{ transport: 'WebSockets', transferFormats: ['Text'] }],
});
