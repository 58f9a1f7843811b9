import type { PushPayload } from './pushNotifications';

/** The parts of a shown notification that carry what the server has sent. */
export interface ShownContent {
  title?: string | null;
  body?: string | null;
  data?: object | null;
}

/** iOS leaves `data` empty and keeps everything with the trigger; there the texts lie deeper. */
export function payloadOf({ title, body, data }: ShownContent, trigger: unknown): PushPayload {
  const sent = (data ?? (trigger as { payload?: PushPayload } | null)?.payload ?? {}) as PushPayload;
  return { ...sent, title: sent.title ?? title ?? undefined, body: sent.body ?? body ?? undefined };
}

/** In the background, `dataString` repeats the body: plain words, or an object that holds everything. */
export function backgroundPayloadOf(data: object | null | undefined): PushPayload {
  const { dataString, ...sent } = (data ?? {}) as PushPayload & { dataString?: string | null };
  try {
    const inner = JSON.parse(dataString ?? '') as unknown;
    return inner && typeof inner === 'object' ? inner : sent;
  } catch {
    return sent;
  }
}
