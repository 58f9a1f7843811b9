import { createRequire } from 'node:module';
import { vi } from 'vitest';

/** Replaces modules that only render. Their mocks have every export, which can be called and has every property. */
const { mockEverything } = vi.hoisted(() => {
  const isMissing = (name: string | symbol) => name === 'then' || typeof name === 'symbol';
  const anything: object = new Proxy(() => undefined, {
    get: (_target, name) => (isMissing(name) ? undefined : anything),
    apply: () => anything,
  });
  const everyName = { get: (_names: object, name: string | symbol) => (isMissing(name) ? undefined : anything) };
  return { mockEverything: () => new Proxy({}, { ...everyName, has: (_names, name) => !isMissing(name) }) };
});

vi.mock('@expo/vector-icons/createIconSet', mockEverything);
vi.mock('@react-navigation/drawer', mockEverything);
vi.mock('@react-navigation/elements', mockEverything);
vi.mock('@react-navigation/native', () => import('@react-navigation/core'));
vi.mock('@shopify/flash-list', mockEverything);
vi.mock('expo-image-picker', mockEverything);
vi.mock('expo-linear-gradient', mockEverything);
vi.mock('react-native-safe-area-context', mockEverything);

// Node.js can't load fonts. Like Metro, return their address.
createRequire(import.meta.url).extensions['.ttf'] = (module, file) => (module.exports = file);
