import { vi } from 'vitest';

export interface SentRequest {
  method: string;
  url: string;
  headers: Headers;
  body: unknown;
}

/** For tests: every request gets this answer, and what was sent is kept. */
export function mockFetch(status = 200, text = '{}'): SentRequest[] {
  const sent: SentRequest[] = [];
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  vi.stubGlobal('fetch', async (url: string, { method, headers, body }: RequestInit) => {
    sent.push({ method: String(method), url, headers: new Headers(headers), body });
    return { status, headers: new Headers(), text: async () => text };
  });
  return sent;
}
