/*
 * Turns unknown values from request bodies into typed ones, or throws a refusal that names the
 * value. `listOf` and `record` build larger checks from smaller ones. `withBody` runs the complete
 * check before the handler, whose type for `body` follows from that check.
 */
import { badRequest } from './answers';
import type { Call, Handler, OpenCall } from './router';

/** Returns a value of the request with its type, or refuses the request. */
export type Check<T> = (value: unknown, name: string) => T;
type Fields = Record<string, Check<unknown>>;
/** Clients omit empty fields or send null. */
type Filled<F extends Fields> = { [Name in keyof F]?: ReturnType<F[Name]> };
/**
 * A check stands for the type it returns, and a plain object of checks for an object in which each
 * field is optional.
 */
type Checked<T> = T extends Check<infer Body> ? Body : T extends Fields ? Filled<T> : never;

export const text: Check<string> = (value, name) => (typeof value === 'string' ? value : badRequest(name, 'a string'));

export const flag: Check<boolean> = (value, name) =>
  typeof value === 'boolean' ? value : badRequest(name, 'true or false');

/** Forms send numbers as strings. */
export const number: Check<number> = (value, name) => {
  // `Number` turns blank strings, null and false into 0, so these have to be excluded before the
  // conversion.
  const isGiven = typeof value === 'number' || (typeof value === 'string' && value.trim() !== '');
  return isGiven && Number.isFinite(Number(value)) ? Number(value) : badRequest(name, 'a number');
};

/** Clients send ids as numbers or strings. */
export const id: Check<string> = (value, name) => (typeof value === 'number' ? String(value) : text(value, name));

/**
 * Accepts only strings, because `text` refuses numbers, and returns milliseconds.
 */
export const time: Check<number> = (value, name) => {
  const at = new Date(text(value, name)).getTime();
  return Number.isNaN(at) ? badRequest(name, 'a time') : at;
};

/**
 * Adds the index to the name, so a wrong third item of `ids` is reported as `ids[2]`.
 */
export const listOf =
  <T>(check: Check<T>): Check<T[]> =>
  (value, name) =>
    Array.isArray(value) ? value.map((one, i) => check(one, `${name}[${i}]`)) : badRequest(name, 'an array');

/** Drops all other fields. */
export const record =
  <F extends Fields>(fields: F): Check<Filled<F>> =>
  (value, name) => {
    // `typeof` is also "object" for null and arrays.
    if (typeof value !== 'object' || value === null || Array.isArray(value)) return badRequest(name, 'an object');
    const given = Object.entries(fields).flatMap(([field, check]) => {
      const one = (value as Record<string, unknown>)[field];
      // Null and missing fields are both left out, so the field's own check never sees them and
      // handlers read undefined for either.
      return one === undefined || one === null ? [] : [[field, check(one, field)]];
    });
    return Object.fromEntries(given) as Filled<F>;
  };

export const upload: Check<FormData> = (value, name) =>
  value instanceof FormData ? value : badRequest(name, 'multipart form data');

/** Returns a handler that receives the checked body, and refuses any other. */
export function withBody<T extends Check<unknown> | Fields, C extends OpenCall = Call>(
  expected: T,
  answer: (call: C & { body: Checked<T> }) => unknown,
): Handler<C> {
  // A function is already a check, while plain fields become one through `record`.
  const check = (typeof expected === 'function' ? expected : record(expected as Fields)) as Check<Checked<T>>;
  return (call) => answer({ ...call, body: check(call.uncheckedBody, 'body') });
}
