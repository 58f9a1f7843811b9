import type { Result } from '#/data/records';
import { localized } from './world/texts';

/** A body that is sent with a status of its own or that is no JSON. */
export class Reply {
  constructor(
    readonly status: number,
    readonly body: unknown,
    readonly headers: Record<string, string> = {},
  ) {}
}

/** Ends a call with an error answer. */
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

/** What was sent is not what the route takes. */
export function badRequest(name: string, wanted: string): never {
  throw new Refusal(400, '400', `${name}: ${wanted} is needed.`);
}

/** The answer of whatever saves, sends or spends. A refusal of the firm's has status 200, too, and says why. */
export const done = (Data?: unknown): Result => ({
  IsError: false,
  ErrorCode: null,
  ErrorMessages: [],
  ...(Data === undefined ? {} : { Data }),
});

const defaultReason = localized('Bu işlem şu anda yapılamıyor.', 'This cannot be done right now.');

/** Codes come as numbers here, and as texts where a call ends with another status. */
export const refused = (code: string, reason = defaultReason): Result => ({
  IsError: true,
  ErrorCode: Number(code) || code,
  ErrorMessages: [reason],
});

/** For rules that give null when all went well, and otherwise the code of the refusal. */
export const outcome = (code: string | null): Result => (code === null ? done() : refused(code));
