import type { SecureStore } from './secureStore';

/** Adds `hold` to what a device offers. */
export function holdingStore(device: Omit<SecureStore, 'hold'>): SecureStore {
  const held = new Map<string, string>();
  return {
    get: async (key) => held.get(key) ?? device.get(key),
    async set(key, value) {
      await device.set(key, value);
      held.delete(key);
    },
    async hold(key, value) {
      held.set(key, value);
      await device.set(key, value).then(
        () => held.delete(key),
        () => undefined,
      );
    },
    remove(key) {
      held.delete(key);
      return device.remove(key);
    },
    onRemovedElsewhere: (key, listener) =>
      device.onRemovedElsewhere(key, () => {
        held.delete(key);
        listener();
      }),
  };
}
