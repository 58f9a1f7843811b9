import { tap } from 'rxjs';
import { createEmitter } from '#/platform/createEmitter';
import { refusalOf } from './parseResponse';
import { wrapCall, type Call } from './calls';

/** What several pages show, and what is sent from one of them may change. */
export type CacheTag =
  | 'balance'
  | 'duels'
  | 'forms'
  | 'goods'
  | 'kudos'
  | 'messages'
  | 'outfits'
  | 'profile'
  /** What people sell or do, and so missions, evaluations and their rankings. */
  | 'sales'
  | 'stories'
  | 'tickets'
  /** One's own sales, row by row. */
  | 'transactions'
  | 'votes';

let sequenceNumber = 0;
const invalidatedAt = new Map<CacheTag, number>();
const tagsInvalidated = createEmitter<readonly CacheTag[]>();

/** Counts on with each question and each change, and so tells which of two came first. */
export const nextSequenceNumber = (): number => ++sequenceNumber;

export const lastInvalidation = (): number => Math.max(0, ...invalidatedAt.values());

/** Whether something sent since then may have changed one of the facts. */
export const wereInvalidatedSince = (tags: readonly CacheTag[], since: number): boolean =>
  tags.some((tag) => (invalidatedAt.get(tag) ?? 0) > since);

/** Tells which facts may have changed. */
export const onTagsInvalidated = tagsInvalidated.listen;

/** For what the server changes by itself, a while after something was sent. */
export function invalidateTags(...tags: readonly CacheTag[]): void {
  const now = nextSequenceNumber();
  for (const tag of tags) invalidatedAt.set(tag, now);
  tagsInvalidated.emit(tags);
}

/** A slow server may still be at work on what it was sent when nobody waits for its answer any more. */
const lateInvalidationMs = 15_000;

/**
 * For what is sent: names what it changes. Every page that shows such a fact has it on its way again as soon as there
 * is an answer, and also when none came, since it may have got through; then once more a little later.
 */
export const invalidatesTags = <P, A>(call: Call<P, A>, ...tags: CacheTag[]): Call<P, A> =>
  invalidatesTagsWhen(() => true, call, ...tags);

/** The same for what changes them with some answers only. */
export function invalidatesTagsWhen<P, A>(
  hasChanged: (response: A) => boolean,
  call: Call<P, A>,
  ...tags: CacheTag[]
): Call<P, A> {
  const observer = {
    next: (response: A) => hasChanged(response) && invalidateTags(...tags),
    error(reason: unknown) {
      invalidateTags(...tags);
      if (!refusalOf(reason)) setTimeout(() => invalidateTags(...tags), lateInvalidationMs);
    },
  };
  return wrapCall(call, (payload: P) => call(payload).pipe(tap(observer)));
}

/** For what is read: names the facts that it tells. */
export const providesTags = <P, A>(call: Call<P, A>, ...tags: CacheTag[]): Call<P, A> => wrapCall(call, call, { tags });
