import { testHooks } from './testHooks';

export interface PushPayload {
  title?: string;
  body?: string;
  /** The link that a press opens. Plain messages have none. */
  url?: string;
  imageUrl?: string;
}

export interface PushNotification {
  payload?: PushPayload | null;
}

/** How the device announces a notification. */
export interface Presentation {
  alert: boolean;
  sound: boolean;
  badge: boolean;
}

export interface PushHandlers {
  foreground(notification: PushNotification): Presentation;
  background(notification: PushNotification): Presentation;
  /** The user has pressed the notification outside the app. */
  opened(notification: PushNotification): void;
}

export interface PushChannel {
  id: string;
  name: string;
  description?: string;
  importance: 'high' | 'max';
  isSilent?: boolean;
}

export interface PushNotifications {
  /** Whether this device can receive push messages. */
  isReached(): Promise<boolean>;
  /** Asks for permission and starts listening; a second call replaces the handlers. */
  register(handlers: PushHandlers): void;
  /** Only Android has channels. */
  createChannels(channels: readonly PushChannel[]): void;
  /** Returns the notification that has started the app. */
  launchNotification(): Promise<PushNotification | null>;
  /** Shows a notification that doesn't come from the server. */
  showLocal(notification: { title: string; body: string }): void;
  cancelLocal(): void;
  removeDelivered(): void;
}

/** Browsers get no push messages. Tests and developers send them with `brelliumPush`. */
export const pushNotifications: PushNotifications = {
  isReached: async () => false,
  register(handlers) {
    testHooks.brelliumPush = (state, payload) => handlers[state]({ payload });
  },
  createChannels: () => undefined,
  launchNotification: async () => (testHooks.brelliumLaunchPush ? { payload: testHooks.brelliumLaunchPush } : null),
  showLocal: () => undefined,
  cancelLocal: () => undefined,
  removeDelivered: () => undefined,
};
