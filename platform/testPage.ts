import type { Presentation, PushHandlers, PushPayload } from './pushNotifications';

/** What browser tests and developers do in the place of the device and of other applications. */
export interface TestPage {
  /** Opens a page with parameters, which the address never carries. */
  brelliumOpen?(route: string, params?: object): void;
  /** A link that another application hands over. */
  brelliumLink?(url: string): void;
  brelliumPush?(state: keyof PushHandlers, payload: PushPayload | null): Presentation | void;
  /** The link or the notification that "started" the page; set it before the page loads. */
  brelliumLaunchLink?: string;
  brelliumLaunchPush?: PushPayload;
}

const { location } = globalThis as { location?: { hostname?: string } };
const isOfThisMachine = /^(localhost|127\.0\.0\.1|\[::1\])$/.test(location?.hostname ?? '');

/** The page itself where this machine serves it; on any other page nobody can reach these. */
export const testPage: TestPage = isOfThisMachine ? (globalThis as TestPage) : {};
