/**
 * A device's clock may be minutes off. Whatever counts from or to a time that the server has named asks here what time
 * it is there, or limits would end too early or too late.
 */
const second = 1000;

/** How far the server's clock is ahead of this one: at least, and at most. */
let least = -Infinity;
let most = Infinity;
let ahead = 0;

export const serverNow = (): number => Date.now() + ahead;

/** The server has told its time, in whole seconds, between a question and its answer. Each time makes it more exact. */
export function hearServerTime(told: number, askedAt: number, answeredAt = Date.now()): void {
  // A clock that was set back meanwhile says nothing about how long the answer took.
  if (!Number.isFinite(told) || answeredAt < askedAt) return;
  const [from, to] = [told - answeredAt, told + second - askedAt];
  // What was known has lost its worth once one of the clocks has been set.
  const isSet = from > most || to < least;
  least = isSet ? from : Math.max(least, from);
  most = isSet ? to : Math.min(most, to);
  ahead = least <= 0 && most >= 0 ? 0 : (least + most) / 2;
}
