import { onAppStateChange } from './appState';

interface Device {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  clear?(): Promise<void>;
  onRemovedElsewhere?(key: string, listener: () => void): () => void;
}

/** Keeps values in memory while the device can't store them (disk full, iPhone locked). */
export function withMemoryFallback<D extends Device>(device: D): D {
  const unsaved = new Map<string, string>();
  const { clear, onRemovedElsewhere } = device;
  const set = async (key: string, value: string): Promise<void> => {
    try {
      await device.set(key, value);
      unsaved.delete(key);
    } catch {
      unsaved.set(key, value);
      // The next start needs a renewed token, so try again when the user leaves the app or returns to it.
      const stop = onAppStateChange(() => {
        stop();
        if (unsaved.get(key) === value) void set(key, value);
      });
    }
  };
  return {
    ...device,
    get: async (key) => unsaved.get(key) ?? device.get(key),
    set,
    remove(key) {
      unsaved.delete(key);
      return device.remove(key);
    },
    ...(clear && {
      clear() {
        unsaved.clear();
        return clear();
      },
    }),
    ...(onRemovedElsewhere && {
      onRemovedElsewhere: (key: string, listener: () => void) =>
        onRemovedElsewhere(key, () => {
          unsaved.delete(key);
          listener();
        }),
    }),
  };
}
