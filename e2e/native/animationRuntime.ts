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
type Parcel = (where: Runtime) => unknown;

/**
 * Runs worklets as phones do: from their source, in a runtime that only has what it is sent. A worklet that calls a
 * function of the app's own runtime fails here, too.
 */
export function animationRuntime(device: Device): void {
  const script = device.realm as Runtime;
  const parcels = new WeakMap<object, Parcel>();

  const pack = (parcel: Parcel): object => {
    const packed = { __serializableRef: true };
    parcels.set(packed, parcel);
    return packed;
  };
  const same = (value: unknown) => pack(() => value);
  const open = (packed: unknown, where: Runtime) => parcels.get(packed as object)?.(where);
  const openAll = (packed: unknown[], where: Runtime) => packed.map((one) => open(one, where));
  const openParts = (packed: object, where: Runtime) => {
    const parts = new where.Object() as Record<string, unknown>;
    for (const [key, one] of Object.entries(packed)) parts[key] = open(one, where);
    return parts;
  };
  const once = (parcel: Parcel): Parcel => {
    const made = new Map<Runtime, unknown>();
    return (where) => {
      if (!made.has(where)) made.set(where, parcel(where));
      return made.get(where);
    };
  };
  const packParts = (parts: object) => pack((where) => openParts(parts, where));
  const packArray = (values: unknown[]) => pack((where) => openAll(values, where));
  const packCode = (parts: object) => pack(once((where) => where.__valueUnpacker(openParts(parts, where))));

  /** Numbers and booleans that both runtimes share. */
  const flags = new WeakMap<object, { value: unknown }>();
  const packFlag = (shared: { value: unknown }): object => {
    const flag = pack((where) => where.__synchronizableUnpacker(packFlag(shared), true));
    flags.set(flag, shared);
    return flag;
  };

  const jobs: Call[] = [];
  const finishJobs = () => {
    for (let job = jobs.shift(); job; job = jobs.shift()) job();
  };
  const runBeside = (packed: unknown, values: unknown[] = []) => {
    const result = (open(packed, beside) as Call)(...values);
    finishJobs();
    return result;
  };

  const bridgeOf = (home: Runtime) => ({
    /** Each unpacker comes as three strings: source, location and source map. */
    loadUnpackersWithCode: (...texts: string[]) =>
      texts.forEach((source, i) => i % 3 === 0 && beside.evaluate(`${source}()`)),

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
    createSerializableSet: (values: unknown[]) => pack((where) => new where.Set(openAll(values, where))),
    createSerializableMap: (keys: unknown[], values: unknown[]) =>
      pack((where) => new where.Map(keys.map((key, i) => [open(key, where), open(values[i], where)]))),
    createSerializableObject: packParts,
    createSerializableLEGACY: packParts,
    createSerializableTurboModuleLike: packParts,
    createSerializableWorklet: packCode,
    createSerializableNonWorkletFunction(own: Call, name = own.name) {
      const parcel: Parcel = once((where) => {
        if (where === home) return own;
        const guard = where.__remoteFunctionUnpacker(name);
        parcels.set(guard, parcel);
        return guard;
      });
      return pack(parcel);
    },
    createShareable(owner: number, first: object, _isPrompt: boolean, forHost: object, forGuest: object) {
      const shared: object = pack(
        once((where) =>
          where === beside
            ? where.__shareableHostUnpacker(open(first, where), open(forHost, where))
            : where.__shareableGuestUnpacker(owner, shared, open(forGuest, where)),
        ),
      );
      return shared;
    },
    createSynchronizable: (value: unknown) => packFlag({ value }),
    synchronizableGetDirty: (flag: object) => flags.get(flag)?.value,
    synchronizableSetDirty: (flag: object, value: unknown) => void (flags.get(flag)!.value = value),
    registerCustomSerializable: () => undefined,

    scheduleOnUI: (all: object, values: object) =>
      device.after(() => {
        const valuesOf = open(values, beside) as unknown[][];
        (open(all, beside) as Call[]).forEach((run, i) => runBeside(same(run), valuesOf[i]));
      }),
    scheduleOnRuntimeWithId: (_id: number, packed: object) => device.after(() => runBeside(packed)),
    runOnUISync: (packed: object) => open(runBeside(packed), script),
    runOnRuntimeSyncWithId: (_id: number, packed: object) => open(runBeside(packed), script),
    scheduleOnRN: (own: object, values?: object) =>
      device.after(() => (open(own, script) as Call)(...((values ? open(values, script) : []) as unknown[]))),
    handlePromise: (settle: object, value: object) =>
      device.after(() => (open(settle, script) as Call)(open(value, script))),
    reportFatalErrorOnJS: (message: string) => device.reportError(message),

    getStaticFeatureFlag: () => false,
    setDynamicFeatureFlag: () => undefined,
    getUIRuntimeHolder: () => ({}),
    getUISchedulerHolder: () => ({}),
  });

  const beside = realmOf(
    createContext({
      __RUNTIME_KIND: 2,
      __RUNTIME_NAME: 'UI',
      _WORKLET: true,
      __DEV__: false,
      performance: { now: () => performance.now() },
      HermesInternal: { enqueueJob: (job: Call) => void jobs.push(job) },
      __drainMicrotasks: finishJobs,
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
      _maybeFlushUIUpdatesQueue: () => undefined,
      _updateProps: (changes: { shadowNodeWrapper: View; updates: View['props'] }[]) =>
        changes.forEach(({ shadowNodeWrapper, updates }) => device.screen.change(shadowNodeWrapper, updates)),
    }),
  ) as Runtime;
  Object.assign(beside, { global: beside, __workletsModuleProxy: bridgeOf(beside) });
  script.__workletsModuleProxy = bridgeOf(script);
}
