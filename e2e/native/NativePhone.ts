import { setTimeout as pause } from 'node:timers/promises';
import type { PushHandlers, PushPayload } from '#/platform/pushNotifications';
import { defaultPassword } from '#/server/world/people';
import { timeZone } from '../Phone';
import { signInTo } from '../signInMethods';
import { fetchToken } from '../storedSession';
import type { Platform } from './bundles';
import { Device, type DeviceOptions, type Launch, Memory } from './Device';
import { withoutKeepAlive } from './network';
import { type View, wordsOf } from './Screen';
import { isScroller } from './scrolling';

type Words = string | RegExp;

// Times without an offset must mean the same here as in the back end.
process.env.TZ = timeZone;

const timeoutMs = 40_000;
const keyboardHeight = 336;

interface State {
  index?: number;
  routes: { name: string; state?: State }[];
  routeNames?: string[];
}

interface Navigation {
  navigate(route: string, params?: object): void;
  getRootState(): State | undefined;
}

/** A mounted component, as React stores it. */
interface Fiber {
  return: Fiber | null;
  ref: Partial<Navigation> | null;
}

/**
 * Returns a notification as the system delivers it: iOS has the payload in the trigger, Android in the data.
 * Notifications that replace each other share an identifier.
 */
export function notificationOf(platform: Platform, payload: PushPayload): object {
  const { title, body } = payload;
  const [content, trigger] =
    platform === 'ios'
      ? [
          { title, body, data: null },
          { type: 'push', payload: { aps: { alert: { title, body } }, ...payload } },
        ]
      : [{ title, body, data: payload }, { type: 'push' }];
  return { date: Date.now(), request: { identifier: 'news', content, trigger } };
}

interface KeyOptions {
  before?: string;
  /** Presses each key before the app has handled the last one. */
  isQuick?: boolean;
}

/** One user's simulated phone. Finds things by what a screen reader says. */
export class NativePhone {
  device: Device;
  private readonly options: DeviceOptions;

  constructor(options: Omit<DeviceOptions, 'memory'>) {
    this.options = { ...options, memory: new Memory() };
    this.device = new Device(this.options);
  }

  /** Ends the app and starts it again. The device's memory stays. */
  restart(launch?: Launch): void {
    this.device.switchOff();
    this.device = new Device(this.options, launch);
  }

  async start(): Promise<void> {
    this.restart();
    await this.until(
      () => this.routes().at(-1),
      () => 'the first screen',
    );
  }

  /** Starts the app for a user who has already signed in, and waits for the first screen after Splash. */
  async startAs(userName: string): Promise<void> {
    const { server: url, theme, memory } = this.options;
    memory.secrets.set('KEY_ACCESS_TOKEN', await fetchToken({ url, theme, userName, password: defaultPassword }));
    memory.values.set('KEY_IS_LOGIN', 'true');
    await this.start();
    await this.until(
      () => this.routes().at(-1) !== 'Splash',
      () => 'the screen after Splash',
    );
  }

  /** Signs in as the tenant's users do, and waits for the home screen. */
  async signIn(): Promise<void> {
    await signInTo(this, this.options.theme);
    await this.waitForRoute('Index');
  }

  async see(...all: Words[]): Promise<void> {
    for (const words of all) await this.find(words);
  }

  async waitUntilGone(words: Words): Promise<void> {
    await this.until(
      () => !this.device.screen.find(words),
      () => `"${String(words)}" to disappear`,
    );
  }

  /** Waits for a screen reader announcement, and discards it with all earlier ones. */
  async waitForAnnouncement(words: RegExp): Promise<void> {
    const { announcements } = this.device;
    const place = await this.until(
      () => announcements.findIndex((said) => words.test(said)) + 1,
      () => `${String(words)} among the announcements: ${announcements.join(' | ')}`,
    );
    announcements.splice(0, place);
  }

  async press(words: Words): Promise<void> {
    // Wait until the button is rendered with the text that was typed last.
    await this.until(
      () => !this.device.hasShortTimers(),
      () => 'the end of short timers',
    );
    const view = await this.find(words);
    if (!this.device.screen.press(view)) throw new Error(`Nothing responds to a press on "${String(words)}"`);
  }

  /** Swipes the scroll view around these words to the left, by so many points. */
  async swipe(words: Words, by: number): Promise<void> {
    const { screen } = this.device;
    const scroller = screen.ancestorsOf(await this.find(words)).find(isScroller);
    if (!scroller) throw new Error(`Nothing around "${String(words)}" can be scrolled`);
    screen.scrolling.fling(scroller, { x: by });
    await this.settle();
  }

  async type(field: Words, text: string): Promise<void> {
    this.device.screen.type(await this.find(field), text);
  }

  /** Presses keys in a text field, at the caret or after the text `before`. "⌫" deletes. Returns the resulting text. */
  async pressKeys(field: Words, keys: string, { before, isQuick }: KeyOptions = {}): Promise<string> {
    const { textFields } = this.device.screen;
    if (before !== undefined) textFields.moveCaret(await this.find(field), before.length);
    for (const key of keys) {
      const view = await this.find(field);
      if (key === '⌫') textFields.edit(view, '', 1);
      else textFields.edit(view, key);
      if (!isQuick) await this.settle();
    }
    await this.settle();
    return textFields.of(await this.find(field)).text;
  }

  /** Opens the keyboard for each visible field, and returns the problems that it causes. */
  async keyboardProblems(): Promise<string[]> {
    const { screen } = this.device;
    const problems = new Set<string>();
    for (const field of screen.fields()) {
      screen.sendEvent(field, 'topFocus');
      await this.moveKeyboard('Show');
      const { y, height } = screen.boxOf(field);
      // A button may stand above the keyboard. Android then scrolls to the field, which isn't simulated.
      const scroller = this.options.platform === 'ios' && screen.ancestorsOf(field).find(isScroller);
      const room = scroller ? screen.boxOf(scroller) : { y: 0, height: Infinity };
      const end = Math.min(this.device.shape.height - keyboardHeight, room.y + room.height + 1);
      // A field that is too high has to begin at the top.
      if (y + height > end && y > room.y + 1) {
        problems.add(`the keyboard, or a button above it, covers "${wordsOf(field).join(', ')}"`);
      }
      screen
        .blockedByKeyboard()
        .forEach((button) => problems.add(`"${button}" needs two presses while the keyboard is open`));
      screen.sendEvent(field, 'topBlur');
      await this.moveKeyboard('Hide', 0);
    }
    return [...problems];
  }

  /** Reports that the system has shown or hidden the keyboard. */
  async moveKeyboard(way: 'Show' | 'Hide', height = keyboardHeight): Promise<void> {
    const { shape } = this.device;
    const place = { endCoordinates: { screenX: 0, screenY: shape.height - height, width: shape.width, height } };
    if (this.options.platform === 'ios') {
      this.device.emit(`keyboardWill${way}`, place);
      await this.settle();
    }
    this.device.emit(`keyboardDid${way}`, place);
    await this.settle();
  }

  /** Presses Android's back button, or swipes from an iPhone's edge, which only closes screens. */
  back(): void {
    const { screen, options } = this.device;
    const topScreen = screen.visible().find((view) => view.kind === 'RNSScreen');
    if (options.platform === 'android') this.device.emit('hardwareBackPress');
    else if (topScreen && topScreen.props.gestureEnabled !== false) {
      screen.sendEvent(topScreen, 'topDismissed', { dismissCount: 1 });
    }
  }

  /** Delivers a push message, or opens one. */
  push(state: keyof PushHandlers, payload: PushPayload): void {
    const { expo, realm, options } = this.device;
    const notification = notificationOf(options.platform, payload);
    const tell = (module: string, event: string, value: object) =>
      this.device.guard(() => expo[module]?.emit(event, realm.copy(value)));
    if (state === 'foreground') {
      tell('ExpoNotificationsHandlerModule', 'onHandleNotification', { id: '1', notification });
    } else if (state === 'opened') {
      tell('ExpoNotificationsEmitter', 'onDidReceiveNotificationResponse', { notification, actionIdentifier: '' });
    } else {
      this.device.isSuspended = options.platform === 'ios';
      const executionInfo = { taskName: 'push-in-background', eventId: '1' };
      const data = { ...payload, dataString: payload.body ?? null };
      tell('ExpoTaskManager', 'TaskManager.executeTask', { data: { data, notification: null }, executionInfo });
    }
  }

  /** Opens a link, as another app would. */
  openLink(url: string): void {
    this.device.link = url;
    this.device.emit('url', { url });
  }
  setAppState(state: 'active' | 'background'): void {
    this.device.setAppState(state);
  }

  /** Sends a switch to the local back end. */
  async control(name: string, values: Record<string, string> = {}): Promise<unknown> {
    const { server, theme } = this.options;
    const address = `${server}/${theme}/_control/${name}?${new URLSearchParams(values)}`;
    const answer = await fetch(address, { headers: withoutKeepAlive });
    return answer.json();
  }

  /** Opens a screen by its route name. */
  open(route: string, params?: object): void {
    this.device.guard(() => this.navigation()?.navigate(route, this.device.realm.copy(params)));
  }

  /** Waits until this route is open and has settled. */
  async waitForRoute(route: string): Promise<void> {
    await this.until(
      () => this.routes().at(-1) === route,
      () =>
        `${route}, but ${this.routes().join(' > ') || 'no screen'} is open: ${this.device.screen.words().join(' | ')}`,
    );
    await this.settle();
  }

  /** Returns the texts of the open screen, without its header. */
  contentWords(): string[] {
    const { screen } = this.device;
    const content = screen.visible().filter(({ props }) => !/^(header_back|MainMenuIcon)$/.test(String(props.testID)));
    const words = content.flatMap(wordsOf);
    for (const { kind, props } of screen.visible()) {
      // The title is found twice: in the native header's props, and as text in our header.
      if (kind !== 'RNSScreenStackHeaderConfig') continue;
      for (let i = 0; i < 2; i++) {
        if (words.includes(String(props.title))) words.splice(words.indexOf(String(props.title)), 1);
      }
    }
    return words;
  }

  /** True if only the screen's own buttons lead back. */
  preventsBack(): boolean {
    return this.device.screen.focusedScreen()?.props.gestureEnabled === false;
  }

  /** Returns the open route after those that contain it, the outermost first. */
  routes(): string[] {
    const names: string[] = [];
    for (let state = this.navigation()?.getRootState(); state;) {
      const route = state.routes[state.index ?? state.routes.length - 1];
      if (route) names.push(route.name);
      state = route?.state;
    }
    return names;
  }

  /** Returns all routes of the navigators around the open screen. */
  knownRoutes(): string[] {
    const names: string[] = [];
    for (let state = this.navigation()?.getRootState(); state;) {
      names.push(...(state.routeNames ?? []));
      state = state.routes[state.index ?? 0]?.state;
    }
    return [...new Set(names)];
  }

  /** Waits until no requests or short timers are pending. */
  async settle(): Promise<void> {
    let still = 0;
    await this.until(
      () => (still = this.device.isBusy() ? 0 : still + 1) > 2,
      () => `the end of ${this.device.requests.join(', ') || 'short timers'}`,
    );
  }

  async until<T>(look: () => T | undefined, wanted: () => string): Promise<T> {
    const end = Date.now() + timeoutMs;
    for (;;) {
      const found = look();
      if (found) return found;
      if (Date.now() > end || this.isBroken()) throw new Error(`Gave up waiting for ${wanted()}`);
      await pause(10);
    }
  }

  /** True if waiting is pointless. */
  private isBroken(): boolean {
    const { errors, screen } = this.device;
    return errors.length > 0 && !screen.visible().length;
  }

  private find(words: Words): Promise<View> {
    const { screen } = this.device;
    return this.until(
      () => screen.find(words),
      () => `"${String(words)}" among ${screen.words().join(' | ') || 'nothing'}`,
    );
  }

  /** Finds the app's navigation ref among the components around the focused screen. */
  private navigation(): Navigation | undefined {
    let fiber = this.device.screen.focusedScreen()?.owner as Fiber | null | undefined;
    while (fiber && !fiber.ref?.getRootState) fiber = fiber.return;
    return fiber?.ref as Navigation | undefined;
  }
}
