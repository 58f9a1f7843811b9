import type { Result } from '#/data/records';
import { localized } from './world/texts';

/** A response with its own status and headers, or with a body that isn't JSON. */
export class Reply {
  constructor(
    readonly status: number,
    readonly body: unknown,
    readonly headers: Record<string, string> = {},
  ) {}
}

/** Thrown to answer a request with an error. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message: string,
  ) {
    super(message);
  }
}

export function notFound(what: string): never {
  throw new Refusal(404, '404', localized(`${what} bulunamadı.`, `${what} was not found.`));
}

export function badRequest(name: string, expected: string): never {
  throw new Refusal(400, '400', `${name}: expected ${expected}.`);
}

/** Returns the response to a mutation. Refused ones also have status 200, but `IsError`. */
export const done = (Data?: unknown): Result => ({
  IsError: false,
  ErrorCode: null,
  ErrorMessages: [],
  ...(Data === undefined ? {} : { Data }),
});

const defaultReason = localized('Bu işlem şu anda yapılamıyor.', 'This cannot be done right now.');

/** Here `ErrorCode` is a number. In responses with another status than 200 it is a string. */
export const refused = (code: string, reason = defaultReason): Result => ({
  IsError: true,
  ErrorCode: Number(code) || code,
  ErrorMessages: [reason],
});

/** Returns the response for the result of a rule: null, or the code of a refusal. */
export const outcome = (code: string | null): Result => (code === null ? done() : refused(code));
