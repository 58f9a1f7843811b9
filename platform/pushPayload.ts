import type { PushPayload } from './pushNotifications';

/** The parts of a notification that may contain the server's message. */
export interface NotificationContent {
  title?: string | null;
  body?: string | null;
  data?: object | null;
}

/** The server's message is in `payload` on iOS, and in `remoteMessage` on Android. */
interface Trigger {
  payload?: PushPayload;
  remoteMessage?: { data?: PushPayload };
}

/**
 * Returns the server's message. It is in `data`, but iOS only fills the trigger. So does Android if the text begins
 * like "[News] …", which Expo takes for JSON.
 */
export function payloadOf({ title, body, data }: NotificationContent, trigger: unknown): PushPayload {
  const { payload, remoteMessage } = (trigger ?? {}) as Trigger;
  const sent = (data ?? payload ?? remoteMessage?.data ?? {}) as PushPayload;
  return { ...sent, title: sent.title ?? title ?? undefined, body: sent.body ?? body ?? undefined };
}

/** Returns the server's message to an app in the background. `dataString` is its text, or JSON with all its fields. */
export function backgroundPayloadOf(data: object | null | undefined): PushPayload {
  const { dataString, ...sent } = (data ?? {}) as PushPayload & { dataString?: string | null };
  try {
    const inner = JSON.parse(dataString ?? '') as unknown;
    return inner && typeof inner === 'object' ? inner : sent;
  } catch {
    return sent;
  }
}
