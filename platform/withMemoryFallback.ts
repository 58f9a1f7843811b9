import { currentAppState } from './appState';
import { whenActive } from './whenActive';

interface Device {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  clear?(): Promise<void>;
  onRemovedElsewhere?(key: string, listener: () => void): () => void;
}

/** What a device that is full or locked refuses to write is there as long as the application runs. */
export function withMemoryFallback<D extends Device>(device: D): D {
  const held = new Map<string, string>();
  const { clear, onRemovedElsewhere } = device;
  const set = async (key: string, value: string): Promise<void> => {
    try {
      await device.set(key, value);
      held.delete(key);
    } catch {
      held.set(key, value);
      // An iPhone is locked seconds after somebody has left. The next start needs a token that was renewed since.
      if (currentAppState() === 'background') whenActive(() => held.get(key) === value && void set(key, value));
    }
  };
  return {
    ...device,
    get: async (key) => held.get(key) ?? device.get(key),
    set,
    remove(key) {
      held.delete(key);
      return device.remove(key);
    },
    ...(clear && {
      clear() {
        held.clear();
        return clear();
      },
    }),
    ...(onRemovedElsewhere && {
      onRemovedElsewhere: (key: string, listener: () => void) =>
        onRemovedElsewhere(key, () => {
          held.delete(key);
          listener();
        }),
    }),
  };
}
