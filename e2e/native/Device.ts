import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { createContext, Script } from 'node:vm';
import type { WebSocket } from 'ws';
import { bundleOf, type Platform } from './bundles';
import { expoGlobal, type ExpoModules } from './expoModules';
import { Movements } from './movements';
import { reactModules } from './reactModules';
import { realmOf, type Realm } from './realm';
import { Screen } from './Screen';
import { type Shape, defaultShape } from './shapes';
import type { Typeface } from './typefaces';

export interface DeviceOptions {
  platform: Platform;
  theme: string;
  /** The local back end. */
  server: string;
  /** What the device keeps when the application ends. */
  memory: Memory;
  shape?: Shape;
}

export class Memory {
  /** The device's own id. */
  readonly id = randomUUID();
  /** Where messages can be pushed to, while the push service knows it. */
  pushToken: string | null = null;
  readonly values = new Map<string, string>();
  readonly secrets = new Map<string, string>();
  readonly database = new Map<string, unknown>();
  /** It takes nothing more, and then phones refuse to delete, too. */
  isFull = false;
}

/** The link or the notification that starts the application. */
export interface Launch {
  link?: string;
  notification?: object;
  /** The system starts it for a message, and nobody looks. */
  isUnseen?: boolean;
}

type CallableModule = Record<string, (...values: unknown[]) => void>;

// Nothing else puts a bar above the keyboard for e-mail addresses.
const knownWarning = /^InputAccessoryView is deprecated/;

const scripts = new Map<string, Script>();

function scriptFor(platform: Platform): Script {
  const file = bundleOf(platform);
  const script = scripts.get(file) ?? new Script(readFileSync(file, 'utf8'), { filename: 'bundle' });
  scripts.set(file, script);
  return script;
}

/** The application's finished script, started on a native side that only pretends to be one. */
export class Device {
  /** Whatever a person would see as a crash or a developer as a red box, and what the log warns of: missing texts, too. */
  readonly errors: string[] = [];
  readonly platform: Platform;
  shape: Shape;
  readonly screen: Screen;
  readonly movements = new Movements(this);
  /** Those that the application has loaded, by family. */
  readonly typefaces = new Map<string, Typeface>();
  readonly expo: ExpoModules;
  readonly realm: Realm;
  /** What the script has asked native modules for that do nothing here. */
  readonly asked = new Set<string>();
  /** What a screen reader has been told to say. */
  readonly announcements: string[] = [];
  /** The pictures that its owner finds there. */
  readonly library: string[] = [];
  /** Whether there is an app for links of other kinds. */
  opensLinks = true;
  /** What the user has answered when asked for the camera. */
  camera: 'given' | 'refused' | 'refusedForGood' = 'given';
  /** Android's own dialog, with what a press on each of its buttons does. */
  alert: Record<string, () => void> | null = null;
  /** The last link that the system has brought, until the script forgets it. */
  link: string | null;
  /** An iPhone starts or wakes the application for a message alone, and halts it again as soon as that is heard. */
  isHalted: boolean;
  /** React's number for what is on the screen. */
  window = 1;
  /** Requests under way, by their address. */
  readonly requests: string[] = [];
  /** What the server has last answered to each. */
  readonly answers = new Map<string, string>();
  /** Live connections, by the script's own numbers. */
  readonly lines = new Map<number, WebSocket>();
  private readonly modules = new Map<string, () => CallableModule>();
  private readonly timers = new Map<NodeJS.Timeout, number>();
  /** What the script's timers would have done while it lay in the background, where Android halts them. */
  private overdue: Map<NodeJS.Timeout, () => void> | null = null;

  constructor(
    readonly options: DeviceOptions,
    readonly launch: Launch = {},
  ) {
    const { platform, theme, server, shape = defaultShape[platform] } = options;
    this.platform = platform;
    this.shape = shape;
    this.link = launch.link ?? null;
    this.isHalted = !!launch.isUnseen && platform === 'ios';
    this.screen = new Screen(this);
    const { global: expo, modules } = expoGlobal(this);
    this.expo = modules;

    const context = createContext({
      // A bundle that was made for no tenant asks for both when it starts.
      process: { env: { APP_THEME: theme, APP_SERVER: server } },
      // What the phones' engine has beyond the language itself.
      ...{ TextEncoder, atob, btoa, HermesInternal: { hasPromise: () => true } },
      ...this.clock(),
      expo,
      nativeFabricUIManager: this.screen.manager,
      __turboModuleProxy: reactModules(this),
      nativeModuleProxy: {},
      nativeLoggingHook: (text: string, level: number) =>
        void (level > 1 && !knownWarning.test(text) && this.reportError(text)),
      RN$Bridgeless: true,
      RN$LegacyInterop_UIManager_getConstants: () => ({}),
      RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
      RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
      RN$registerCallableModule: (name: string, module: () => CallableModule) => void this.modules.set(name, module),
      RN$handleException: (error: unknown, isFatal: boolean) =>
        this.reportError(isFatal ? `Ended by ${String(error)}` : error),
    });
    this.realm = realmOf(context);

    this.guard(() => scriptFor(platform).runInContext(context));
    this.openWindow();
  }

  private openWindow() {
    this.window += 10;
    this.call('AppRegistry', 'runApplication', 'main', { rootTag: this.window, initialProps: {}, fabric: true });
  }

  /** The system makes another window before it lets go of the old one. */
  renewWindow(): void {
    this.wake();
    const old = this.window;
    this.openWindow();
    const stop = this.realm.RN$stopSurface as (window: number) => void;
    this.after(() => stop(old), 500);
  }

  /** Tells what only the system knows: a press on the back button, a link, a change of the application's state. */
  tell(event: string, value?: unknown): void {
    this.call('RCTDeviceEventEmitter', 'emit', event, this.realm.copy(value));
  }

  /** What the system's own bars lie over. */
  get insets() {
    const { top, bottom } = this.shape;
    return { top, right: 0, bottom, left: 0 };
  }

  /** As the system tells it: Android in pixels. */
  dimensions(): object {
    const { width, height, scale, letters: fontScale } = this.shape;
    const size = { width, height, scale, fontScale };
    const pixels = { ...size, width: width * scale, height: height * scale, densityDpi: 160 * scale };
    return this.platform === 'ios'
      ? { window: size, screen: size }
      : { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels };
  }

  reshape(shape: Shape): void {
    this.shape = shape;
    this.tell('didUpdateDimensions', this.dimensions());
    this.screen.reshape();
  }

  moveTo(state: 'active' | 'background'): void {
    // An iPhone gives whoever leaves half a minute.
    if (state === 'background' && this.platform === 'android') this.overdue ??= new Map();
    this.tell('appStateDidChange', { app_state: state });
    if (state === 'active') this.wake();
  }

  private wake() {
    this.isHalted = false;
    this.overdue?.forEach((run) => this.guard(run));
    this.overdue = null;
  }

  /** Whether something is still on its way that the next moment will show. */
  isBusy(): boolean {
    return this.requests.length > 0 || this.isDrawing();
  }

  isDrawing(): boolean {
    return [...this.timers.values()].some((ms) => ms < 10);
  }

  readonly after = (run: () => void, ms = 0): NodeJS.Timeout => {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      this.guard(run);
    }, ms);
    this.timers.set(timer, ms);
    return timer;
  };

  reportError(error: unknown): true {
    const { stack = '' } = Object(error) as Partial<Error>;
    const callers = [...stack.matchAll(/^ +at (?:Object\.|new )?([\w$.]+) /gm)].map(([, name]) => name);
    const place = callers
      .filter((name) => name !== 'reactConsoleErrorHandler')
      .slice(0, 4)
      .join(' < ');
    const complaint = `${String(error).split('\n')[0]}${place && `, in ${place}`}`;
    if (!this.errors.includes(complaint)) this.errors.push(complaint);
    return true;
  }

  guard(run: () => unknown): void {
    try {
      run();
    } catch (error) {
      const { ErrorUtils } = this.realm as { ErrorUtils?: { reportFatalError(error: unknown): void } };
      if (ErrorUtils) ErrorUtils.reportFatalError(error);
      else this.reportError(error);
      this.reportError('React Native forgets all that waits for its turn');
    }
  }

  switchOff(): void {
    for (const timer of this.timers.keys()) this.stop(timer);
    for (const line of this.lines.values()) {
      line
        .removeAllListeners()
        .on('error', () => undefined)
        .terminate();
    }
  }

  private call(module: string, method: string, ...values: unknown[]) {
    this.guard(() =>
      this.modules
        .get(module)?.()
        [method]?.(...values),
    );
  }

  private stop(timer: NodeJS.Timeout | undefined) {
    if (timer) this.overdue?.delete(timer);
    if (timer && this.timers.delete(timer)) clearTimeout(timer);
  }

  private clock() {
    const stop = (timer?: NodeJS.Timeout) => this.stop(timer);
    const call = (timer: NodeJS.Timeout, run: () => void) => (this.overdue ? this.overdue.set(timer, run) : run());
    const once = (run: () => void, ms: number) => {
      const timer = this.after(() => call(timer, run), ms);
      return timer;
    };
    const every = (run: () => void, ms: number) => {
      const timer = setInterval(() => this.guard(() => call(timer, run)), ms);
      this.timers.set(timer, ms);
      return timer;
    };
    return {
      nativePerformanceNow: () => performance.now(),
      setTimeout: (run: (...values: unknown[]) => void, ms = 0, ...values: unknown[]) => once(() => run(...values), ms),
      setInterval: (run: (...values: unknown[]) => void, ms = 0, ...values: unknown[]) =>
        every(() => run(...values), Math.max(ms, 10)),
      requestAnimationFrame: (run: (now: number) => void) => once(() => run(performance.now()), 16),
      clearTimeout: stop,
      clearInterval: stop,
      cancelAnimationFrame: stop,
    };
  }
}
