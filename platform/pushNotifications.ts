import { testPage } from './testPage';

export interface PushPayload {
  title?: string;
  body?: string;
  /** Where the notification leads; plain messages have none. */
  url?: string;
  imageUrl?: string;
  /** How iOS carries the texts of the notification that started the application. */
  aps?: { alert?: { title?: string; body?: string } };
}

export interface PushNotification {
  payload?: PushPayload | null;
  url?: string;
}

/** What the device itself does with a notification. */
export interface Presentation {
  alert: boolean;
  sound: boolean;
  badge: boolean;
}

export interface PushHandlers {
  foreground(notification: PushNotification): Presentation;
  background(notification: PushNotification): Presentation;
  /** Somebody has pressed the notification outside the application. */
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
  /** Whether the server's messages arrive here, for whoever is signed in. */
  isReached(): Promise<boolean>;
  /** Asks for permission and starts listening; a second call replaces the handlers. */
  register(handlers: PushHandlers): void;
  /** Only Android has channels. */
  createChannels(channels: readonly PushChannel[]): void;
  /** The notification that started the application. */
  launchNotification(): Promise<PushNotification | null>;
  /** Shows a notification of the application's own at once. */
  showLocal(notification: { title: string; body: string }): void;
  cancelLocal(): void;
  removeDelivered(): void;
}

/** A page has no push service of its own. */
export const pushNotifications: PushNotifications = {
  isReached: async () => false,
  register(handlers) {
    testPage.brelliumPush = (state, payload) => handlers[state]({ payload });
  },
  createChannels: () => undefined,
  launchNotification: async () => (testPage.brelliumLaunchPush ? { payload: testPage.brelliumLaunchPush } : null),
  showLocal: () => undefined,
  cancelLocal: () => undefined,
  removeDelivered: () => undefined,
};
