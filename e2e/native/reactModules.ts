import { animationRuntime } from './animationRuntime';
import type { Device } from './Device';
import { linkedReactModules } from './linkedModules';
import { webSocketsOf } from './network';
import type { View } from './Screen';

type Module = Record<string, unknown>;
type Done = (error: object | null, found?: unknown) => void;

/** Returns a lookup for the modules of React Native and other packages. Modules that no build links are null. */
export function reactModules(device: Device): (name: string) => Module | null {
  const linked = linkedReactModules(device.options.platform);
  const made = new Map<string, Module>();
  const known = simulatedModules(device);
  return (name) => {
    if (!linked.has(name)) return null;
    const module =
      made.get(name) ?? withEmptyFunctions(known[name] ?? {}, (member) => linked.promises.has(`${name}.${member}`));
    made.set(name, module);
    return module;
  };
}

/** Functions that aren't simulated below do nothing. */
function withEmptyFunctions(module: Module, isPromise: (member: string) => boolean = () => false): Module {
  return new Proxy(module, {
    get(target, member) {
      if (typeof member !== 'string' || member in target) return Reflect.get(target, member) as unknown;
      return (target[member] = isPromise(member)
        ? async () => null
        : () => (member === 'getConstants' ? {} : undefined));
    },
  });
}

const constants = (device: Device, values: object): Module => ({ getConstants: () => device.realm.copy(values) });

function simulatedModules(device: Device): Record<string, Module> {
  const links = {
    canOpenURL: async () => device.opensLinks,
    async openURL() {
      if (!device.opensLinks) throw new Error('Could not open URL');
    },
  };
  const { width, height } = device.shape;
  const screenReader = screenReaderOf(device);
  return {
    PlatformConstants: constants(device, {
      reactNativeVersion: { major: 0, minor: 88, patch: 2 },
      ...(device.options.platform === 'ios'
        ? { osVersion: '18.0', systemName: 'iOS', interfaceIdiom: 'phone' }
        : { Version: 35, uiMode: 'normal' }),
    }),
    DeviceInfo: constants(device, { Dimensions: device.dimensions() }),
    RNCSafeAreaContext: constants(device, {
      initialWindowMetrics: { insets: device.insets, frame: { x: 0, y: 0, width, height } },
    }),
    I18nManager: constants(device, { isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'tr_TR' }),
    StatusBarManager: constants(device, { HEIGHT: device.shape.top }),
    SourceCode: constants(device, { scriptURL: 'file:///application/index.bundle' }),
    AppState: constants(device, { initialAppState: device.launch.isInBackground ? 'background' : 'active' }),
    NativeMicrotasksCxx: { queueMicrotask: (run: () => void) => queueMicrotask(() => device.guard(run)) },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (run: (time: object) => void) => device.after(() => run({ didTimeout: false })),
    },
    NativePerformanceCxx: { now: () => performance.now() },
    NativeDOMCxx: {
      ...device.screen.measurements,
      getParentNode: (view: View) => device.screen.ancestorsOf(view)[0]?.owner,
      isConnected: ({ tag }: View) => device.screen.all().some((view) => view.tag === tag),
    },
    NativeAnimatedModule: device.animations.module,
    NativeAnimatedTurboModule: device.animations.module,
    WorkletsModule: { installTurboModule: () => animationRuntime(device) },
    ReanimatedModule: { installTurboModule: () => (device.realm.__reanimatedModuleProxy = withEmptyFunctions({})) },
    RNGestureHandlerModule: { installUIRuntimeBindings: () => true },
    AccessibilityInfo: screenReader,
    AccessibilityManager: screenReader,
    IntentAndroid: links,
    LinkingManager: links,
    DialogManagerAndroid: alertsOf(device),
    RNCAsyncStorage: storage(device),
    WebSocketModule: webSocketsOf(device),
  };
}

function alertsOf(device: Device): Module {
  const buttons = ['buttonPositive', 'buttonNegative', 'buttonNeutral'];
  type Press = (action: string, button: string) => void;
  return {
    getConstants: () =>
      device.realm.copy({ buttonClicked: 'clicked', ...Object.fromEntries(buttons.map((key) => [key, key])) }),
    showAlert(words: Record<string, string>, _fail: unknown, onAction: Press) {
      const press = (button: string) => () => {
        device.alert = null;
        device.guard(() => onAction('clicked', button));
      };
      device.alert = Object.fromEntries(buttons.map((button) => [words[button] ?? '', press(button)]));
    },
  };
}

function screenReaderOf({ announcements }: Device): Module {
  const say = (words: string) => void announcements.push(words);
  return { announceForAccessibility: say, announceForAccessibilityWithOptions: say };
}

function storage({ options: { memory }, after }: Device): Module {
  const { values } = memory;
  const change = (make: () => void, done: Done) => {
    if (!memory.isFull) make();
    after(() => done(memory.isFull ? { message: 'database or disk is full' } : null));
  };
  return {
    multiGet: (keys: string[], done: Done) =>
      after(() =>
        done(
          null,
          keys.map((key) => [key, values.get(key) ?? null]),
        ),
      ),
    multiSet: (pairs: [string, string][], done: Done) =>
      change(() => pairs.forEach(([key, value]) => values.set(key, value)), done),
    multiRemove: (keys: string[], done: Done) => change(() => keys.forEach((key) => values.delete(key)), done),
    getAllKeys: (done: Done) => after(() => done(null, [...values.keys()])),
    clear: (done: Done) => change(() => values.clear(), done),
  };
}
