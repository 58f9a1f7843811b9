/**
 * A device's clock may be minutes off. Whatever counts from or to a time that the server has named asks here what time
 * it is there, or limits would end too early or too late.
 */
const second = 1000;

/** How far the server's clock is ahead of this one: at least, and at most. */
let minOffset = -Infinity;
let maxOffset = Infinity;
let offset = 0;

export const serverNow = (): number => Date.now() + offset;

/** The server has told its time, in whole seconds, between a question and its answer. Each time makes it more exact. */
export function syncServerTime(serverTime: number, sentAt: number, receivedAt = Date.now()): void {
  // A clock that was set back meanwhile says nothing about how long the answer took.
  if (!Number.isFinite(serverTime) || receivedAt < sentAt) return;
  const [from, to] = [serverTime - receivedAt, serverTime + second - sentAt];
  // What was known has lost its worth once one of the clocks has been set.
  const isSet = from > maxOffset || to < minOffset;
  minOffset = isSet ? from : Math.max(minOffset, from);
  maxOffset = isSet ? to : Math.min(maxOffset, to);
  offset = minOffset <= 0 && maxOffset >= 0 ? 0 : (minOffset + maxOffset) / 2;
}
