import { setTimeout as pause } from 'node:timers/promises';
import type { PushHandlers, PushPayload } from '#/platform/pushNotifications';
import { defaultPassword } from '#/server/world/people';
import { timeZone } from '../Phone';
import { tokenOf } from '../storedSession';
import type { Platform } from './bundles';
import { Device, type DeviceOptions, type Launch, Memory } from './Device';
import { freshConnection } from './network';
import { type View, wordsOf } from './Screen';
import { isScroller } from './scrolling';

type Words = string | RegExp;

// Times without a zone mean the same hour as in the back end.
process.env.TZ = timeZone;

const patienceMs = 40_000;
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

/** A component as React keeps it. */
interface Fiber {
  return: Fiber | null;
  ref: Partial<Navigation> | null;
}

/**
 * A notification as the system hands it over: iPhones keep what the server has sent with the trigger, Androids its
 * data. Those that take each other's place have one name.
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

interface Keying {
  before?: string;
  /** Each key is pressed before the app has answered to the last one. */
  isQuick?: boolean;
}

/** One person's phone, used by what a screen reader finds on it. */
export class NativePhone {
  device: Device;
  private readonly options: DeviceOptions;

  constructor(options: Omit<DeviceOptions, 'memory'>) {
    this.options = { ...options, memory: new Memory() };
    this.device = new Device(this.options);
  }

  /** The application ends, and starts again with what the device has kept. */
  restart(launch?: Launch): void {
    this.device.switchOff();
    this.device = new Device(this.options, launch);
  }

  async start(): Promise<void> {
    this.restart();
    await this.until(
      () => this.routes().at(-1),
      () => 'the first page',
    );
  }

  /** Starts the application as somebody who has signed in before, and waits for the page that this leads to. */
  async startAs(userName: string): Promise<void> {
    const { server: url, theme, memory } = this.options;
    memory.secrets.set('KEY_ACCESS_TOKEN', await tokenOf({ url, theme, userName, password: defaultPassword }));
    memory.values.set('KEY_IS_LOGIN', 'true');
    await this.start();
    await this.until(
      () => this.routes().at(-1) !== 'Splash',
      () => 'the page behind the first one',
    );
  }

  async see(...all: Words[]): Promise<void> {
    for (const words of all) await this.find(words);
  }

  async waitUntilGone(words: Words): Promise<void> {
    await this.until(
      () => !this.device.screen.find(words),
      () => `the end of "${String(words)}"`,
    );
  }

  /** Waits until a screen reader says something by itself. What came before it has been heard. */
  async waitForAnnouncement(words: RegExp): Promise<void> {
    const { announcements } = this.device;
    const place = await this.until(
      () => announcements.findIndex((said) => words.test(said)) + 1,
      () => `${String(words)} among what was said: ${announcements.join(' | ')}`,
    );
    announcements.splice(0, place);
  }

  async press(words: Words): Promise<void> {
    // What has been typed may still be on its way to the button.
    await this.until(
      () => !this.device.isDrawing(),
      () => 'the end of short timers',
    );
    const view = await this.find(words);
    if (!this.device.screen.press(view)) throw new Error(`Nothing answers a press on "${String(words)}"`);
  }

  /** A finger throws what can be scrolled so far to the left, and takes hold of it at some words. */
  async swipe(words: Words, by: number): Promise<void> {
    const { screen } = this.device;
    const scroller = screen.around(await this.find(words)).find(isScroller);
    if (!scroller) throw new Error(`Nothing around "${String(words)}" can be scrolled`);
    screen.scrolling.throw(scroller, { x: by });
    await this.settle();
  }

  async type(field: Words, text: string): Promise<void> {
    this.device.screen.type(await this.find(field), text);
  }

  /** Presses keys in a text field, where its caret stands or else behind some of its text. "⌫" deletes. */
  async pressKeys(field: Words, keys: string, { before, isQuick }: Keying = {}): Promise<string> {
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

  /** Opens the keyboard for each field in sight, and tells what it is in the way of. */
  async keyboardTroubles(): Promise<string[]> {
    const { screen } = this.device;
    const troubles = new Set<string>();
    for (const field of screen.fields()) {
      screen.tell(field, 'topFocus');
      await this.moveKeyboard('Show', keyboardHeight);
      const { y, height } = screen.boxOf(field);
      if (y + height > this.device.shape.height - keyboardHeight) {
        troubles.add(`the keyboard covers "${wordsOf(field).join(', ')}"`);
      }
      screen.blockedByKeyboard().forEach((button) => troubles.add(`whoever types has to press "${button}" twice`));
      screen.tell(field, 'topBlur');
      await this.moveKeyboard('Hide', 0);
    }
    return [...troubles];
  }

  private async moveKeyboard(way: 'Show' | 'Hide', height: number) {
    const { shape } = this.device;
    const place = { endCoordinates: { screenX: 0, screenY: shape.height - height, width: shape.width, height } };
    if (this.options.platform === 'ios') {
      this.device.tell(`keyboardWill${way}`, place);
      await this.settle();
    }
    this.device.tell(`keyboardDid${way}`, place);
    await this.settle();
  }

  /** Android's button, or the swipe from an iPhone's edge, which only pages follow. */
  back(): void {
    const { screen, options } = this.device;
    const page = screen.visible().find((view) => view.kind === 'RNSScreen');
    if (options.platform === 'android') this.device.tell('hardwareBackPress');
    else if (page && page.props.gestureEnabled !== false) screen.tell(page, 'topDismissed', { dismissCount: 1 });
  }

  /** A push message arrives, or somebody has pressed one. */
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
      this.device.isHalted = options.platform === 'ios';
      const executionInfo = { taskName: 'push-in-background', eventId: '1' };
      const data = { ...payload, dataString: payload.body ?? null };
      tell('ExpoTaskManager', 'TaskManager.executeTask', { data: { data, notification: null }, executionInfo });
    }
  }

  /** Another application opens a link, or the application moves to the background or to the front. */
  openLink(url: string): void {
    this.device.link = url;
    this.device.tell('url', { url });
  }
  move(state: 'active' | 'background'): void {
    this.device.moveTo(state);
  }

  /** The switches of the local back end. */
  async control(name: string, values: Record<string, string> = {}): Promise<unknown> {
    const { server, theme } = this.options;
    const address = `${server}/${theme}/_control/${name}?${new URLSearchParams(values)}`;
    const answer = await fetch(address, { headers: freshConnection });
    return answer.json();
  }

  /** Opens a page by its route name, without walking there. */
  open(route: string, params?: object): void {
    this.device.guard(() => this.navigation()?.navigate(route, this.device.realm.copy(params)));
  }

  /** Waits until a route is open, and nothing more on its way. */
  async waitForRoute(route: string): Promise<void> {
    await this.until(
      () => this.routes().at(-1) === route,
      () =>
        `${route}, but ${this.routes().join(' > ') || 'no page'} is open: ${this.device.screen.words().join(' | ')}`,
    );
    await this.settle();
  }

  /** What a page says below its header. */
  contentWords(): string[] {
    const { screen } = this.device;
    const content = screen.visible().filter(({ props }) => !/^(header_back|MainMenuIcon)$/.test(String(props.testID)));
    const words = content.flatMap(wordsOf);
    for (const { kind, props } of screen.visible()) {
      // The system knows the title, and the header shows it.
      if (kind !== 'RNSScreenStackHeaderConfig') continue;
      for (let i = 0; i < 2; i++) {
        if (words.includes(String(props.title))) words.splice(words.indexOf(String(props.title)), 1);
      }
    }
    return words;
  }

  /** Whether the page in front can only be left by its own buttons. */
  preventsBack(): boolean {
    return this.device.screen.focusedScreen()?.props.gestureEnabled === false;
  }

  /** The route that is open, and those around it from the outermost on. */
  routes(): string[] {
    const names: string[] = [];
    for (let state = this.navigation()?.getRootState(); state;) {
      const route = state.routes[state.index ?? state.routes.length - 1];
      if (route) names.push(route.name);
      state = route?.state;
    }
    return names;
  }

  /** Every route that the navigators of the open page know. */
  knownRoutes(): string[] {
    const names: string[] = [];
    for (let state = this.navigation()?.getRootState(); state;) {
      names.push(...(state.routeNames ?? []));
      state = state.routes[state.index ?? 0]?.state;
    }
    return [...new Set(names)];
  }

  /** Waits until nothing more is on its way. */
  async settle(): Promise<void> {
    let still = 0;
    await this.until(
      () => (still = this.device.isBusy() ? 0 : still + 1) > 2,
      () => `the end of ${this.device.requests.join(', ') || 'short timers'}`,
    );
  }

  async until<T>(look: () => T | undefined, wanted: () => string): Promise<T> {
    const end = Date.now() + patienceMs;
    for (;;) {
      const found = look();
      if (found) return found;
      if (Date.now() > end || this.isBroken()) throw new Error(`Waited in vain for ${wanted()}`);
      await pause(10);
    }
  }

  /** Whether waiting is of no use. */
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

  /** What the application itself navigates with. React knows it, and which components stand around a view. */
  private navigation(): Navigation | undefined {
    let fiber = this.device.screen.focusedScreen()?.owner as Fiber | null | undefined;
    while (fiber && !fiber.ref?.getRootState) fiber = fiber.return;
    return fiber?.ref as Navigation | undefined;
  }
}
