import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { inSystemWindow, noteTouch, systemWindows } from './systemWindows';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('a window of the system has gone once somebody touches the application, however long its answer takes', async () => {
  let answer = (_photo: string) => {};
  const photo = inSystemWindow(() => new Promise<string>((resolve) => (answer = resolve)));
  // The second half of a double press comes before the window.
  vi.advanceTimersByTime(200);
  noteTouch();
  expect(systemWindows.get()).toBe(1);
  vi.advanceTimersByTime(5000);
  noteTouch();
  expect(systemWindows.get()).toBe(0);

  const next = inSystemWindow(() => Promise.resolve());
  answer('photo');
  await Promise.all([photo, next]);
  expect(systemWindows.get()).toBe(1);
  vi.advanceTimersByTime(500);
  expect(systemWindows.get()).toBe(0);
});
