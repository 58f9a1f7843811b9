import dayjs from 'dayjs';

/* eslint own/no-device-time: off -- The server only says how long a code is valid, so the device measures it. */
const minuteMs = 60_000;

/** Returns when a new code expires, as stores keep it: local time without a time zone, rounded up to seconds. */
export function expiryAfter(minutes: number, now = Date.now()): string {
  return dayjs(Math.ceil(now / 1000) * 1000 + minutes * minuteMs).format('YYYY-MM-DDTHH:mm:ss');
}

/** Returns 0 in the last second. */
export function secondsLeft(expiry: string | null | undefined, now = Date.now()): number {
  return expiry ? Math.max(0, Math.trunc((dayjs(expiry).valueOf() - now) / 1000)) : 0;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

export function countdownText(seconds: number): string {
  return `${twoDigits(Math.trunc(seconds / 60))} : ${twoDigits(seconds % 60)}`;
}
