import type { AddressInfo } from 'node:net';
import { createBackEnd } from './createServer';

const host = process.env.HOST || '127.0.0.1';
const server = createBackEnd();

server.listen(Number(process.env.PORT ?? 8090), host, () => {
  const { port } = server.address() as AddressInfo;
  console.log(`listening http://${process.env.HOST || 'localhost'}:${port}`);
  // What signs people in takes a moment to load, and the first of them need a longer one to get here.
  void import('oidc-provider');
});

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.on(signal, () => {
    server.closeAllConnections();
    server.close(() => process.exit(0));
  });
}
