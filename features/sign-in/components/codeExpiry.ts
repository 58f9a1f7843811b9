import dayjs from 'dayjs';

/* eslint own/no-device-time: off -- The server only says for how long a code holds; beginning and end are counted here. */
const minuteMs = 60_000;

/** When a code that has just been sent runs out, as the stores keep it: local time without a zone, in whole seconds. */
export function expiryAfter(minutes: number, now = Date.now()): string {
  return dayjs(Math.ceil(now / 1000) * 1000 + minutes * minuteMs).format('YYYY-MM-DDTHH:mm:ss');
}

/** Whole seconds until then; none is left once less than one is. */
export function secondsLeft(expiry: string | null | undefined, now = Date.now()): number {
  return expiry ? Math.max(0, Math.trunc((dayjs(expiry).valueOf() - now) / 1000)) : 0;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

export function countdownText(seconds: number): string {
  return `${twoDigits(Math.trunc(seconds / 60))} : ${twoDigits(seconds % 60)}`;
}
