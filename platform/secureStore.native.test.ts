import { expect, it, vi } from 'vitest';
import { secureStore } from './secureStore.native';

const phone = vi.hoisted(() => ({
  isLocked: false,
  kept: new Map<string, string>(),
  listeners: new Set<() => void>(),
}));
vi.mock('expo-secure-store', () => ({
  WHEN_UNLOCKED: 5,
  getItemAsync: async (key: string) => phone.kept.get(key) ?? null,
  async setItemAsync(key: string, value: string) {
    if (phone.isLocked) throw new Error('Locked');
    phone.kept.set(key, value);
  },
  deleteItemAsync: async (key: string) => void phone.kept.delete(key),
}));
vi.mock('./appState', () => ({
  onAppStateChange(listener: () => void) {
    phone.listeners.add(listener);
    return () => phone.listeners.delete(listener);
  },
}));
const leaveOrReturn = () => phone.listeners.forEach((listener) => listener());

it('stores a value later if the phone refuses at first', async () => {
  await secureStore.set('token', 'old');
  phone.isLocked = true;
  await secureStore.set('token', 'new');
  expect([await secureStore.get('token'), phone.kept.get('token')]).toEqual(['new', 'old']);
  leaveOrReturn();
  await vi.waitFor(() => expect(phone.listeners.size).toBe(1));
  phone.isLocked = false;
  leaveOrReturn();
  await vi.waitFor(() => expect(phone.kept.get('token')).toBe('new'));

  // A token that was removed meanwhile doesn't come back.
  phone.isLocked = true;
  await secureStore.set('token', 'newest');
  await secureStore.remove('token');
  phone.isLocked = false;
  leaveOrReturn();
  expect([await secureStore.get('token'), phone.kept.has('token')]).toEqual([null, false]);
});
