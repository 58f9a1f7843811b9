/*
 * Sets up a second JavaScript context for animations beside the app's realm and gives both a
 * `__workletsModuleProxy` to talk through. Values cross as opaque refs: packing stores a recipe
 * under the ref, and opening runs that recipe for the receiving runtime. Asynchronous calls wait
 * in `device.after`, while synchronous ones run the worklet at once and open its result in the
 * app's runtime. Prop changes made by worklets end in `setAnimatedProps` of the device's screen.
 */
import { createContext } from 'node:vm';
import type { Device } from './Device';
import { realmOf, type Realm } from './realm';
import type { View } from './Screen';

type Call = (...values: unknown[]) => unknown;

/** One of the two JavaScript runtimes: the app's own, or the one for animations. */
interface Runtime extends Realm {
  __valueUnpacker(parts: object): unknown;
  __remoteFunctionUnpacker(name?: string): object;
  __shareableHostUnpacker(first: unknown, decorate: unknown): unknown;
  __shareableGuestUnpacker(home: number, shared: object, decorate: unknown): unknown;
  __synchronizableUnpacker(flag: object, isFixed: boolean): unknown;
}

/** A serialized value, which each runtime recreates. */
type Serialized = (runtime: Runtime) => unknown;

/**
 * Runs worklets as phones do: from their source, in a runtime that only has what it is sent. A worklet that calls a
 * function of the app's own runtime fails here, too.
 */
export function animationRuntime(device: Device): void {
  const appRuntime = device.realm as Runtime;
  // The recipes by ref. Both bridges share them, so a ref packed in one runtime opens in the
  // other. Anything that isn't a ref opens as undefined.
  const serialized = new WeakMap<object, Serialized>();

  const pack = (create: Serialized): object => {
    const packed = { __serializableRef: true };
    serialized.set(packed, create);
    return packed;
  };
  const same = (value: unknown) => pack(() => value);
  const open = (packed: unknown, runtime: Runtime) => serialized.get(packed as object)?.(runtime);
  const openAll = (packed: unknown[], runtime: Runtime) => packed.map((one) => open(one, runtime));
  const openParts = (packed: object, runtime: Runtime) => {
    // Created with the receiving runtime's own `Object`, so that prototype checks there recognize
    // the result.
    const parts = new runtime.Object() as Record<string, unknown>;
    for (const [key, one] of Object.entries(packed)) parts[key] = open(one, runtime);
    return parts;
  };
  // Keeps one result per runtime, so a worklet opened twice is the same function with the same
  // closure. Plain objects and arrays do without this and are recreated at each opening.
  const once = (create: Serialized): Serialized => {
    const made = new Map<Runtime, unknown>();
    return (runtime) => {
      if (!made.has(runtime)) made.set(runtime, create(runtime));
      return made.get(runtime);
    };
  };
  const packParts = (parts: object) => pack((runtime) => openParts(parts, runtime));
  const packArray = (values: unknown[]) => pack((runtime) => openAll(values, runtime));
  const packCode = (parts: object) => pack(once((runtime) => runtime.__valueUnpacker(openParts(parts, runtime))));

  /** Numbers and booleans that both runtimes share. */
  const flags = new WeakMap<object, { value: unknown }>();
  // Opening passes on a fresh ref to the same holder, so a change reaches all copies: after
  // `createSynchronizable(1)` and a `synchronizableSetDirty` to 2 in one runtime, the other reads
  // 2.
  const packFlag = (shared: { value: unknown }): object => {
    const flag = pack((runtime) => runtime.__synchronizableUnpacker(packFlag(shared), true));
    flags.set(flag, shared);
    return flag;
  };

  const jobs: Call[] = [];
  // Also runs jobs that are queued meanwhile: if A queues B, both are done before this returns. If
  // one throws, those behind it stay queued for the next call.
  const finishJobs = () => {
    for (let job = jobs.shift(); job; job = jobs.shift()) job();
  };
  // Jobs that the worklet has queued finish before its result is returned, so synchronous callers
  // see their effects, too.
  const runOnUI = (packed: unknown, values: unknown[] = []) => {
    const result = (open(packed, uiRuntime) as Call)(...values);
    finishJobs();
    return result;
  };

  const bridgeOf = (home: Runtime) => ({
    /** Each unpacker comes as three strings: source, location and source map. */
    loadUnpackersWithCode: (...texts: string[]) =>
      texts.forEach((source, i) => i % 3 === 0 && uiRuntime.evaluate(`${source}()`)),

    createSerializableString: same,
    createSerializableNumber: same,
    createSerializableBoolean: same,
    createSerializableBigInt: same,
    createSerializableNull: () => same(null),
    createSerializableUndefined: () => same(undefined),
    createSerializableHostObject: same,
    createSerializableArrayBuffer: same,
    createSerializableRegExp: (source: string, flags: string) => same(new RegExp(source, flags)),
    createSerializableError: (name: string, message: string) => same(Object.assign(new Error(message), { name })),
    createSerializableArray: packArray,
    createSerializableSet: (values: unknown[]) => pack((runtime) => new runtime.Set(openAll(values, runtime))),
    createSerializableMap: (keys: unknown[], values: unknown[]) =>
      pack((runtime) => new runtime.Map(keys.map((key, i) => [open(key, runtime), open(values[i], runtime)]))),
    createSerializableObject: packParts,
    createSerializableLEGACY: packParts,
    createSerializableTurboModuleLike: packParts,
    createSerializableWorklet: packCode,
    // Opens as the function itself at home, but as a guard in the other runtime.
    createSerializableNonWorkletFunction(own: Call, name = own.name) {
      const create: Serialized = once((runtime) => {
        if (runtime === home) return own;
        const guard = runtime.__remoteFunctionUnpacker(name);
        // Makes the guard a ref as well, so that a worklet can pass it to `scheduleOnRN`, where it
        // opens as the original function again.
        serialized.set(guard, create);
        return guard;
      });
      return pack(create);
    },
    // The animation runtime is the host, whatever `owner` says, and it alone opens the first
    // value. The guest gets the ref `shared` instead.
    createShareable(owner: number, first: object, _isPrompt: boolean, forHost: object, forGuest: object) {
      const shared: object = pack(
        once((runtime) =>
          runtime === uiRuntime
            ? runtime.__shareableHostUnpacker(open(first, runtime), open(forHost, runtime))
            : runtime.__shareableGuestUnpacker(owner, shared, open(forGuest, runtime)),
        ),
      );
      return shared;
    },
    createSynchronizable: (value: unknown) => packFlag({ value }),
    synchronizableGetDirty: (flag: object) => flags.get(flag)?.value,
    synchronizableSetDirty: (flag: object, value: unknown) => void (flags.get(flag)!.value = value),
    registerCustomSerializable: () => undefined,

    // Opens both lists before the first worklet runs and pairs them by index. With the values
    // [[1], [2]], the first worklet gets 1 and finishes its jobs before the second gets 2.
    scheduleOnUI: (all: object, values: object) =>
      device.after(() => {
        const valuesOf = open(values, uiRuntime) as unknown[][];
        (open(all, uiRuntime) as Call[]).forEach((run, i) => runOnUI(same(run), valuesOf[i]));
      }),
    scheduleOnRuntimeWithId: (_id: number, packed: object) => device.after(() => runOnUI(packed)),
    // The worklet has to return a ref, since any other result opens as undefined.
    runOnUISync: (packed: object) => open(runOnUI(packed), appRuntime),
    runOnRuntimeSyncWithId: (_id: number, packed: object) => open(runOnUI(packed), appRuntime),
    scheduleOnRN: (own: object, values?: object) =>
      device.after(() => (open(own, appRuntime) as Call)(...((values ? open(values, appRuntime) : []) as unknown[]))),
    handlePromise: (settle: object, value: object) =>
      device.after(() => (open(settle, appRuntime) as Call)(open(value, appRuntime))),
    reportFatalErrorOnJS: (message: string) => device.reportError(message),

    getStaticFeatureFlag: () => false,
    setDynamicFeatureFlag: () => undefined,
    getUIRuntimeHolder: () => ({}),
    getUISchedulerHolder: () => ({}),
  });

  const uiRuntime = realmOf(
    createContext({
      __RUNTIME_KIND: 2,
      __RUNTIME_NAME: 'UI',
      _WORKLET: true,
      __DEV__: false,
      performance: { now: () => performance.now() },
      HermesInternal: { enqueueJob: (job: Call) => void jobs.push(job) },
      __drainMicrotasks: finishJobs,
      // Reads the time when the frame runs, not when it is requested, from the same clock as
      // `_getAnimationTimestamp`.
      __nativeRequestAnimationFrame: (run: Call) => void device.after(() => run(performance.now()), 16),
      _toString: String,
      _createSerializableHostObject: same,
      _createSerializableString: same,
      _createSerializableNumber: same,
      _createSerializableBoolean: same,
      _createSerializableBigInt: same,
      _createSerializableUndefined: () => same(undefined),
      _createSerializableNull: () => same(null),
      _createSerializableArray: packArray,
      _getAnimationTimestamp: () => performance.now(),
      // There is nothing to flush, because `_updateProps` applies changes at once.
      _maybeFlushUIUpdatesQueue: () => undefined,
      _updateProps: (changes: { shadowNodeWrapper: View; updates: View['props'] }[]) =>
        changes.forEach(({ shadowNodeWrapper, updates }) => device.screen.setAnimatedProps(shadowNodeWrapper, updates)),
    }),
  ) as Runtime;
  // The two bridges differ only in `home`, which decides where a plain function opens as itself.
  Object.assign(uiRuntime, { global: uiRuntime, __workletsModuleProxy: bridgeOf(uiRuntime) });
  appRuntime.__workletsModuleProxy = bridgeOf(appRuntime);
}
