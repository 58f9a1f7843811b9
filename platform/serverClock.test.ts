import { afterEach, expect, it, vi } from 'vitest';
import { syncServerTime, serverNow } from './serverClock';

afterEach(() => vi.useRealTimers());

const noon = Date.UTC(2026, 2, 1, 12);

/** Returns how many milliseconds `serverNow` is wrong after responses that took this long. */
function errorAfter(deviceIsAhead: number, ...answers: number[]): number {
  let truth = noon + 300;
  vi.setSystemTime(truth + deviceIsAhead);
  for (const ms of answers) {
    const askedAt = Date.now();
    truth += ms / 2;
    const told = Math.floor(truth / 1000) * 1000;
    truth += ms / 2;
    vi.setSystemTime(truth + deviceIsAhead);
    syncServerTime(told, askedAt);
  }
  return Math.abs(serverNow() - truth);
}

it.each([0, 60_000, -60_000, -5 * 3_600_000])("returns the server's time on a clock that is %d ms ahead", (ahead) => {
  expect(errorAfter(ahead, 80)).toBeLessThan(600);
  expect(errorAfter(ahead, 350, 200, 350, 280, 4000)).toBeLessThan(200);
});

it('leaves a correct clock alone on slow networks', () => {
  expect(errorAfter(0, 80, 9000, 300)).toBe(0);
});
