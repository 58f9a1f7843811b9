/*
 * Runs sync against a mocked update service and tells from the recorded fetches which answers lead
 * to a download.
 */
import { expect, it, vi } from 'vitest';
import { updates } from './updates.native';

const service = vi.hoisted(() => ({ answer: {}, calls: [] as string[] }));
vi.mock('expo-application', () => ({ nativeApplicationVersion: '1.0.0' }));
vi.mock('expo-updates', () => ({
  isEnabled: true,
  // The spread comes last, so an answer of {} keeps both flags false and a row names only the flag
  // it flips.
  checkForUpdateAsync: async () => ({ isAvailable: false, isRollBackToEmbedded: false, ...service.answer }),
  fetchUpdateAsync: async () => void service.calls.push('fetch'),
}));

it.each([
  ['downloads nothing without an update', {}, []],
  ['downloads a newer bundle', { isAvailable: true }, ['fetch']],
  ['accepts a rollback to the built-in bundle', { isRollBackToEmbedded: true }, ['fetch']],
])('%s', async (_title, answer, calls) => {
  Object.assign(service, { answer, calls: [] });
  await updates.sync({});
  expect(service.calls).toEqual(calls);
});
