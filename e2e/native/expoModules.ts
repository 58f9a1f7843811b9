/*
 * Builds the native side of Expo that the app talks to. expoGlobal creates an emitter for each
 * linked module, fills it with stubs, and lays the members from simulatedModules over them. The
 * simulated members read and change the device, so a test can prepare its state and check it
 * afterwards. Secrets, the push token and the database rows are kept in the memory object from the
 * device's options, not in the modules themselves.
 */
import { randomFillSync, randomUUID } from 'node:crypto';
import { setTimeout as pause } from 'node:timers/promises';
import { linkScheme } from '#/config/linkScheme';
import { assetOf } from './bundles';
import type { Device, Memory } from './Device';
import { Emitter } from './Emitter';
import { linkedExpoModules } from './linkedModules';
import { networkOf } from './network';
import { loadFont } from './fonts';

export type ExpoModules = Record<string, Emitter>;

/** Returns what Expo's native code provides to the app: its modules, and their base classes. */
export function expoGlobal(device: Device) {
  const known = simulatedModules(device);
  // The loop below goes through the linked modules only, so a simulation under a name that isn't
  // linked has no effect.
  const linked = linkedExpoModules(device.options.platform);
  const modules: ExpoModules = {};
  for (const [name, { functions, promises, classes }] of linked) {
    // Functions that aren't simulated below do nothing and return null.
    const members: Record<string, unknown> = { __expo_module_name__: name };
    // A separate class for each name, so that `instanceof` can tell them apart.
    for (const own of classes) members[own] = class extends Emitter {};
    for (const own of functions) members[own] = () => null;
    for (const own of promises) {
      members[own] = async () => {
        // Only the name is recorded, without the module or the arguments.
        device.nativeCalls.add(own);
        return null;
      };
    }
    // Later sources win, so a simulated member replaces the stub of the same name. For a module
    // without a simulation, Object.assign skips the undefined.
    modules[name] = Object.assign(new Emitter(), members, known[name]);
  }
  // Describes a native view to React Native. An event such as onLoad is listed as topLoad, with
  // onLoad as the name of its handler. An unknown view gets empty lists.
  const viewConfig = (name: string) => {
    const { props = [], events = [] } = linked.get(name) ?? {};
    return {
      validAttributes: Object.fromEntries(props.map((prop) => [prop, true])),
      directEventTypes: Object.fromEntries(
        events.map((event) => [event.replace(/^on/, 'top'), { registrationName: event }]),
      ),
    };
  };
  const classes = { EventEmitter: Emitter, NativeModule: Emitter, SharedObject: Emitter, SharedRef: Emitter };
  const reloadAppAsync = async () => void device.nativeCalls.add('reloadAppAsync');
  return { modules, global: { ...classes, modules, getViewConfig: viewConfig, uuidv4: randomUUID, reloadAppAsync } };
}

/**
 * Returns the members that have to do more than a stub, by module name. Most state is looked up at
 * the time of a call, so a test can change the link or the camera permission while the app runs.
 */
function simulatedModules(device: Device): Record<string, object> {
  const { memory, theme, platform } = device.options;
  const { secrets } = memory;
  const manifest = { name: 'Brellium', slug: 'brellium', scheme: ['brellium', linkScheme(theme)] };
  return {
    ExpoFetchModule: networkOf(device),
    ExponentConstants: { manifest: JSON.stringify(manifest), executionEnvironment: 'bare' },
    ExpoApplication: {
      applicationId: 'app.brellium',
      nativeApplicationVersion: '1.0.0',
      nativeBuildVersion: '1',
      androidId: memory.id,
      getIosIdForVendorAsync: async () => memory.id,
    },
    ExpoPushTokenManager: pushServiceOf(device),
    ExpoNotificationPermissionsModule: { getPermissionsAsync: async () => device.realm.copy({ granted: true }) },
    // On Android, clearing the badge also dismisses the notifications.
    ...(platform === 'android' && {
      ExpoBadgeModule: { setBadgeCountAsync: async () => device.nativeCalls.add('dismissAllNotificationsAsync') },
    }),
    ExpoAsset: { downloadAsync: async (_address: string, fingerprint: string) => assetOf(fingerprint) },
    ExpoFontLoader: {
      getLoadedFonts: () => [],
      // Parses the font right away, so an unreadable file rejects this promise instead of failing
      // later, when a text is measured.
      loadAsync: async (family: string, file: string) => void device.fonts.set(family, loadFont(file)),
    },
    ExpoLinking: { getLinkingURL: () => device.link, clearInitialURL: () => void (device.link = null) },
    ExpoCrypto: { getRandomValues: (bytes: Uint8Array) => void randomFillSync(bytes) },
    ExpoTaskManager: { EVENT_NAME: 'TaskManager.executeTask' },
    ExponentImagePicker: {
      getCameraPermissionsAsync: async () => cameraPermission(device),
      requestCameraPermissionsAsync: async () => {
        // Asking leaves a record but doesn't change the answer, which depends on the device's
        // camera setting alone.
        device.nativeCalls.add('requestCameraPermissionsAsync');
        return cameraPermission(device);
      },
      launchCameraAsync: async () =>
        device.realm.copy({ assets: [{ uri: 'file:///taken.jpg', width: 700, height: 500 }] }),
    },
    ExpoImageManipulator: {
      // Ignores what is to be drawn: the result has a fixed address and the same size as the photo
      // above.
      manipulate: () => ({
        renderAsync: async () => ({
          saveAsync: async () => device.realm.copy({ uri: 'file:///drawn.jpg', width: 700, height: 500 }),
        }),
      }),
    },
    FileSystem: {
      FileSystemFile: class extends Emitter {
        type = 'image/jpeg';
        constructor(readonly uri: string) {
          super();
        }
        validatePath = () => undefined;
        /**
         * Nothing is read from the disk. Each file has the same content, whatever its address.
         */
        bytes = async () => Buffer.from('a picture');
      },
    },
    ExpoMediaLibraryNext: {
      Asset: class extends Emitter {
        static create = async (uri: string) => void device.library.push(uri);
      },
    },
    ExpoNotificationsEmitter: {
      getLastNotificationResponse: () => device.realm.copy(device.launch.notification ?? null),
    },
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
      // The value comes before the key here, the other way round than in the map.
      setValueWithKeyAsync: async (value: string, key: string) => void secrets.set(key, value),
      deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
    },
    ExpoSQLite: { defaultDatabaseDirectory: '/data', ...databaseOf(memory) },
  };
}

/**
 * Translates the camera setting of the device: 'given' is granted, 'refusedForGood' is denied for
 * good, and any other value is denied, but the app may ask again.
 */
const cameraPermission = ({ camera, realm }: Device) =>
  realm.copy({
    granted: camera === 'given',
    status: camera === 'given' ? 'granted' : 'denied',
    canAskAgain: camera !== 'refusedForGood',
  });

/** iOS returns the same push token after unregistering. Android creates a new one, and takes a while to unregister. */
function pushServiceOf({ options: { platform, memory }, requests }: Device) {
  const newToken = () => (platform === 'ios' ? `token of ${memory.id}` : randomUUID());
  return {
    // The first call creates the token, and later ones return the same until it is unregistered.
    getDevicePushTokenAsync: async () => (memory.pushToken ??= newToken()),
    async unregisterForNotificationsAsync() {
      if (memory.pushToken && platform === 'android') {
        requests.push('push service');
        await pause(1000);
        // Looks for the entry again, because the list may have changed during the pause.
        requests.splice(requests.indexOf('push service'), 1);
      }
      // Cleared after the pause, so on Android a call within that second still gets the old token.
      memory.pushToken = null;
    },
  };
}

/** Simulates just enough of SQLite for a key-value store. */
function databaseOf(memory: Memory) {
  // This is the map in the memory itself, not a copy: what a test puts there is visible to the
  // app, and the rows outlast the database objects.
  const rows = memory.database;
  // Answers by the first word of a statement, with the values of the first row. An empty list or
  // undefined means that there is no row.
  const answers: Record<string, (key: string, value: unknown) => unknown> = {
    PRAGMA: () => [1],
    // Without a key, the app wants the number of rows.
    SELECT: (key) => (key === undefined ? [rows.size] : rows.has(key) ? [rows.get(key)] : []),
    // Replaces the value if the key exists already.
    INSERT: (key, value) => void rows.set(key, value),
    DELETE: (key) => void (key === undefined ? rows.clear() : rows.delete(key)),
  };
  class NativeStatement extends Emitter {
    source = '';
    /**
     * Takes the first two bound values as key and value, whatever their names. "SELECT value …"
     * with the key "a" returns ["x"] if "x" is stored under "a", and an empty list if nothing is.
     */
    runSync(_database: unknown, values: Record<string, unknown>) {
      const [key, value] = Object.values(values);
      const [verb = ''] = this.source.split(' ');
      // Fails before anything changes, so the rows stay as they were. Reading still works when the
      // disk is full.
      if (memory.isFull && /^(INSERT|DELETE)$/.test(verb)) throw new Error('database or disk is full');
      const firstRowValues = answers[verb]?.(key as string, value) ?? [];
      return { lastInsertRowId: 0, changes: 1, firstRowValues };
    }
    /**
     * Finds the column in the text of the statement: "SELECT value …" gives ["value"].
     */
    getColumnNamesSync = () => [/\b(user_version|count|value)\b/.exec(this.source)?.[0]];
    /**
     * runSync has already returned the first row, and null says that no other follows.
     */
    stepSync = () => null;
    resetSync = () => undefined;
    finalizeSync = () => undefined;
  }
  class NativeDatabase extends Emitter {
    initSync = () => undefined;
    execSync = () => undefined;
    /**
     * The statement exists before its source does. This hands the source over, and runSync reads
     * it later.
     */
    prepareSync = (statement: NativeStatement, source: string) => void (statement.source = source);
  }
  return { NativeDatabase, NativeStatement };
}
