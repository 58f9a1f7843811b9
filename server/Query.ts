/*
 * Holds the parameters of a request and converts them only when a method asks for one, so an
 * unsuitable value is refused at that moment. The typed methods build on `text`, which returns an
 * empty string for a missing parameter. To them, missing and empty are therefore the same.
 */
import { badRequest } from './answers';

/** The parameters of an address. Names ignore case, and the methods refuse values of another type. */
export class Query {
  private readonly values = new Map<string, [name: string, value: string]>();

  constructor(search: Iterable<[string, string]>) {
    for (const [name, value] of search) {
      // A later value replaces an earlier one whose name differs only in case: `A=1&a=2` leaves
      // `a` with 2. So `applyContract` can put a default `pageSize` first, and one in the request
      // wins.
      this.values.set(name.toLowerCase(), [name, value]);
    }
  }

  /** With the names as they were sent. */
  [Symbol.iterator](): Iterator<[string, string]> {
    return this.values.values();
  }

  has(name: string): boolean {
    return this.values.has(name.toLowerCase());
  }

  text(name: string): string {
    return this.values.get(name.toLowerCase())?.[1] ?? '';
  }

  list(name: string): string[] {
    return this.text(name)
      .split(',')
      .map((part) => part.trim())
      .filter(Boolean);
  }

  flag(name: string): boolean {
    const value = this.text(name).toLowerCase();
    return ['', 'true', 'false'].includes(value) ? value === 'true' : badRequest(name, '"true" or "false"');
  }

  number(name: string, fallback = 0): number {
    const value = this.text(name).trim();
    if (!value) return fallback;
    return Number.isFinite(Number(value)) ? Number(value) : badRequest(name, 'a number');
  }

  /** Returns a whole number from 1 to `most`. */
  count(name: string, fallback: number, most = 100): number {
    const value = this.number(name, fallback);
    // The fallback goes through this check, too, so 0 can't be used as one.
    return Number.isInteger(value) && value > 0 && value <= most
      ? value
      : badRequest(name, `a number from 1 to ${most}`);
  }

  time(name: string): number | null {
    const value = this.text(name);
    const time = new Date(value).getTime();
    // An empty text also gives an invalid date, so this has to come before the check for NaN.
    if (!value) return null;
    return Number.isNaN(time) ? badRequest(name, 'a time') : time;
  }
}
