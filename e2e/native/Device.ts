import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { createContext, Script } from 'node:vm';
import type { WebSocket } from 'ws';
import { bundleOf, type Platform } from './bundles';
import { expoGlobal, type ExpoModules } from './expoModules';
import { NativeAnimations } from './NativeAnimations';
import { reactModules } from './reactModules';
import { realmOf, type Realm } from './realm';
import { Screen } from './Screen';
import { type Shape, defaultShape } from './shapes';
import type { FontMetrics } from './fonts';

export interface DeviceOptions {
  platform: Platform;
  theme: string;
  /** The address of the local back end. */
  server: string;
  /** What the device stores between launches. */
  memory: Memory;
  shape?: Shape;
}

export class Memory {
  readonly id = randomUUID();
  /** Null while the device isn't registered with the push service. */
  pushToken: string | null = null;
  readonly values = new Map<string, string>();
  readonly secrets = new Map<string, string>();
  readonly database = new Map<string, unknown>();
  /** Phones with a full disk refuse to delete, too. */
  isFull = false;
}

/** How the system launches the app. */
export interface Launch {
  link?: string;
  notification?: object;
  /** A push message starts the app in the background. */
  isInBackground?: boolean;
}

type CallableModule = Record<string, (...values: unknown[]) => void>;

// Still used for the bar above the e-mail keyboard, because nothing replaces it.
const knownWarning = /^InputAccessoryView is deprecated/;

const scripts = new Map<string, Script>();

function scriptFor(platform: Platform): Script {
  const file = bundleOf(platform);
  const script = scripts.get(file) ?? new Script(readFileSync(file, 'utf8'), { filename: 'bundle' });
  scripts.set(file, script);
  return script;
}

/** Runs a finished bundle, with simulated native modules. */
export class Device {
  /** Crashes, red boxes and logged warnings, such as missing translations. */
  readonly errors: string[] = [];
  readonly platform: Platform;
  shape: Shape;
  readonly screen: Screen;
  readonly animations = new NativeAnimations(this);
  /** Fonts that the app has loaded, by family. */
  readonly fonts = new Map<string, FontMetrics>();
  readonly expo: ExpoModules;
  readonly realm: Realm;
  /** Names of native functions that were called and have no effect here. */
  readonly nativeCalls = new Set<string>();
  readonly announcements: string[] = [];
  /** Photos that the app has saved to the user's library. */
  readonly library: string[] = [];
  /** False if no installed app can open links. */
  opensLinks = true;
  /** The user's answer to the camera permission request. */
  camera: 'given' | 'refused' | 'refusedForGood' = 'given';
  /** The open native dialog on Android: what each button does, by its text. */
  alert: Record<string, () => void> | null = null;
  /** The last link that has opened the app, until the app clears it. */
  link: string | null;
  /** iOS wakes the app for a push message and suspends it again at once. Requests then fail. */
  isSuspended: boolean;
  /** True once the app has ended. Its pending requests then get no responses. */
  isOff = false;
  /** React Native's root tag of the current window. */
  window = 1;
  /** Addresses of pending requests. */
  readonly requests: string[] = [];
  /** The last successful response from each address. */
  readonly responses = new Map<string, string>();
  /** Open WebSockets, by React Native's ids. */
  readonly webSockets = new Map<number, WebSocket>();
  private readonly modules = new Map<string, () => CallableModule>();
  private readonly timers = new Map<NodeJS.Timeout, number>();
  /** Callbacks of timers that have ended in the background. Android runs them when the app returns. */
  private overdue: Map<NodeJS.Timeout, () => void> | null = null;

  constructor(
    readonly options: DeviceOptions,
    readonly launch: Launch = {},
  ) {
    const { platform, theme, server, shape = defaultShape[platform] } = options;
    this.platform = platform;
    this.shape = shape;
    this.link = launch.link ?? null;
    this.isSuspended = !!launch.isInBackground && platform === 'ios';
    this.screen = new Screen(this);
    const { global: expo, modules } = expoGlobal(this);
    this.expo = modules;

    const context = createContext({
      // Bundles that aren't built for one tenant read these at launch.
      process: { env: { APP_THEME: theme, APP_SERVER: server } },
      // Hermes has these, a new Node.js context doesn't.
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
        this.reportError(isFatal ? `Fatal: ${String(error)}` : error),
    });
    this.realm = realmOf(context);

    this.guard(() => scriptFor(platform).runInContext(context));
    this.openWindow();
  }

  private openWindow() {
    this.window += 10;
    this.call('AppRegistry', 'runApplication', 'main', { rootTag: this.window, initialProps: {}, fabric: true });
  }

  /** Replaces the window. The system creates the new one before it destroys the old one. */
  replaceWindow(): void {
    this.wake();
    const old = this.window;
    this.openWindow();
    const stop = this.realm.RN$stopSurface as (window: number) => void;
    this.after(() => stop(old), 500);
  }

  /** Emits a system event, such as a press on the back button, a link, or a change of the app's state. */
  emit(event: string, value?: unknown): void {
    this.call('RCTDeviceEventEmitter', 'emit', event, this.realm.copy(value));
  }

  get insets() {
    const { top, bottom } = this.shape;
    return { top, right: 0, bottom, left: 0 };
  }

  /** Returns the dimensions as the system reports them: on Android, in pixels. */
  dimensions(): object {
    const { width, height, scale, fontScale } = this.shape;
    const size = { width, height, scale, fontScale };
    const pixels = { ...size, width: width * scale, height: height * scale, densityDpi: 160 * scale };
    return this.platform === 'ios'
      ? { window: size, screen: size }
      : { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels };
  }

  reshape(shape: Shape): void {
    this.shape = shape;
    this.emit('didUpdateDimensions', this.dimensions());
    this.screen.reshape();
  }

  setAppState(state: 'active' | 'background'): void {
    // iOS keeps an app running for half a minute.
    if (state === 'background' && this.platform === 'android') this.overdue ??= new Map();
    this.emit('appStateDidChange', { app_state: state });
    if (state === 'active') this.wake();
  }

  private wake() {
    this.isSuspended = false;
    this.overdue?.forEach((run) => this.guard(run));
    this.overdue = null;
  }

  /** True while requests or short timers are pending. */
  isBusy(): boolean {
    return this.requests.length > 0 || this.hasShortTimers();
  }

  hasShortTimers(): boolean {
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
    const message = `${String(error).split('\n')[0]}${place && `, in ${place}`}`;
    if (!this.errors.includes(message)) this.errors.push(message);
    return true;
  }

  guard(run: () => unknown): void {
    try {
      run();
    } catch (error) {
      const { ErrorUtils } = this.realm as { ErrorUtils?: { reportFatalError(error: unknown): void } };
      if (ErrorUtils) ErrorUtils.reportFatalError(error);
      else this.reportError(error);
      this.reportError('After this error, React Native drops all queued calls');
    }
  }

  switchOff(): void {
    this.isOff = true;
    for (const timer of this.timers.keys()) this.stop(timer);
    for (const socket of this.webSockets.values()) {
      socket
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
