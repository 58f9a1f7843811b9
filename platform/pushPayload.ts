import type { PushPayload } from './pushNotifications';

/** The parts of a shown notification that carry what the server has sent. */
export interface ShownContent {
  title?: string | null;
  body?: string | null;
  data?: object | null;
}

/** What has brought a notification, with what the server has sent: on an iPhone, and on Android. */
interface Trigger {
  payload?: PushPayload;
  remoteMessage?: { data?: PushPayload };
}

/**
 * iOS leaves `data` empty and keeps everything with the trigger; there the texts lie deeper. So does Android where the text
 * begins like "[News] …", which reads as code.
 */
export function payloadOf({ title, body, data }: ShownContent, trigger: unknown): PushPayload {
  const { payload, remoteMessage } = (trigger ?? {}) as Trigger;
  const sent = (data ?? payload ?? remoteMessage?.data ?? {}) as PushPayload;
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
