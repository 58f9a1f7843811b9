import { expect, it, vi } from 'vitest';
import { deviceInfo } from './deviceInfo.native';

/** On iOS, only the last request gets a token, and none if the device was unregistered after it. */
const apple = vi.hoisted(() => ({
  answer: undefined as ((token: string) => void) | undefined,
  getDevicePushTokenAsync: () => new Promise<string>((resolve) => (apple.answer = resolve)),
  unregisterForNotificationsAsync: async () => void (apple.answer = undefined),
}));
vi.mock('expo', () => ({ requireNativeModule: () => apple }));
vi.mock('expo-application', () => ({}));

it('gets a new token after the device was unregistered', async () => {
  const { push } = deviceInfo;
  void push?.token();
  push?.forget();
  const tokens = Promise.all([push?.token(), push?.token()]);
  await vi.waitFor(() => expect(apple.answer).toBeDefined());
  apple.answer?.('token');
  expect(await tokens).toEqual(['token', 'token']);
});
