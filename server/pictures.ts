import type { ServerResponse } from 'node:http';

/** Pictures that people sent in, by short id. */
export const uploads = new Map<string, { type: string; bytes: Uint8Array }>();

export function sendPicture(path: string, response: ServerResponse): void {
  void path;
  response.writeHead(404).end();
}
