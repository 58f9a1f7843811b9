export const minute = 60_000;
export const hour = 60 * minute;
export const day = 24 * hour;

/** The tenant's clock. Tests can move it. */
export class Clock {
  moved = 0;

  now(): number {
    return Date.now() + this.moved;
  }
}

/** Returns the local time without an offset, as the server sends it. */
export function timeText(time: number | Date): string {
  const at = new Date(time);
  const two = (value: number) => String(value).padStart(2, '0');
  const date = `${String(at.getFullYear()).padStart(4, '0')}-${two(at.getMonth() + 1)}-${two(at.getDate())}`;
  return `${date}T${two(at.getHours())}:${two(at.getMinutes())}:${two(at.getSeconds())}`;
}

/** Returns the beginning of the day, or of the one that is `days` later. */
export function dayStart(time: number, days = 0): number {
  const at = new Date(time);
  return new Date(at.getFullYear(), at.getMonth(), at.getDate() + days).getTime();
}

export function monthStart(time: number, months = 0): number {
  const at = new Date(time);
  return new Date(at.getFullYear(), at.getMonth() + months, 1).getTime();
}
