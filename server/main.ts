/*
 * Starts the back end on the loopback address unless `HOST` names another.
 */
import type { AddressInfo } from 'node:net';
import { createBackEnd } from './createServer';

const host = process.env.HOST || '127.0.0.1';
const server = createBackEnd();

server.listen(Number(process.env.PORT ?? 8090), host, () => {
  // Read back from the server, because with port 0 the system picks a free one.
  const { port } = server.address() as AddressInfo;
  console.log(`listening http://${process.env.HOST || 'localhost'}:${port}`);
  // Loads slowly, so begin before the first user signs in.
  void import('oidc-provider');
});

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.on(signal, () => process.exit(0));
}
