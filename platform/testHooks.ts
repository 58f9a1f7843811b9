import type { Presentation, PushHandlers, PushPayload } from './pushNotifications';

/** Lets browser tests and developers act as the device, or as another app. */
export interface TestHooks {
  /** Opens a screen with route parameters, which an address can't contain. */
  brelliumOpen?(route: string, params?: object): void;
  /** Opens a link as another app would. */
  brelliumLink?(url: string): void;
  brelliumPush?(state: keyof PushHandlers, payload: PushPayload | null): Presentation | void;
  /** The link or notification that has started the app. Set it before the page loads. */
  brelliumLaunchLink?: string;
  brelliumLaunchPush?: PushPayload;
}

const { location } = globalThis as { location?: { hostname?: string } };
const isOfThisMachine = /^(localhost|127\.0\.0\.1|\[::1\])$/.test(location?.hostname ?? '');

/** The global object on localhost. Elsewhere, an object that other scripts can't reach. */
export const testHooks: TestHooks = isOfThisMachine ? (globalThis as TestHooks) : {};
