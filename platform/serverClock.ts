const second = 1000;

/** The server's clock is ahead of the device's by at least and at most this many milliseconds. */
let minOffset = -Infinity;
let maxOffset = Infinity;
let offset = 0;

/** Returns the server's time. Use it to compare with times from the server: the device's clock may be minutes off. */
export const serverNow = (): number => Date.now() + offset;

/** Call this with the time in a response, which is rounded down to a second. Each call makes `serverNow` more exact. */
export function syncServerTime(serverTime: number, sentAt: number, receivedAt = Date.now()): void {
  // If the device's clock was set back meanwhile, the duration of the request is unknown.
  if (!Number.isFinite(serverTime) || receivedAt < sentAt) return;
  const [from, to] = [serverTime - receivedAt, serverTime + second - sentAt];
  // One of the clocks has been set, so the earlier limits no longer count.
  const isSet = from > maxOffset || to < minOffset;
  minOffset = isSet ? from : Math.max(minOffset, from);
  maxOffset = isSet ? to : Math.min(maxOffset, to);
  offset = minOffset <= 0 && maxOffset >= 0 ? 0 : (minOffset + maxOffset) / 2;
}
