import { vi } from 'vitest';

export interface SentRequest {
  method: string;
  url: string;
  headers: Headers;
  body: unknown;
}

/** For tests: answers every request with this response, and returns the list of sent requests. */
export function mockFetch(status = 200, text = '{}'): SentRequest[] {
  const sent: SentRequest[] = [];
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  vi.stubGlobal('fetch', async (url: string, { method, headers, body }: RequestInit) => {
    sent.push({ method: String(method), url, headers: new Headers(headers), body });
    return { status, headers: new Headers(), text: async () => text };
  });
  return sent;
}
