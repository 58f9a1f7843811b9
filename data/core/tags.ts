import { tap } from 'rxjs';
import { createEmitter } from '#/platform/createEmitter';
import { refusalOf } from './parseResponse';
import { wrapCall, type Call } from './calls';

/** Names data that several queries return. */
export type CacheTag =
  | 'balance'
  | 'duels'
  | 'forms'
  | 'goods'
  | 'kudos'
  | 'messages'
  | 'outfits'
  | 'profile'
  /** Sales and other activities, and with them missions, evaluations and their rankings. */
  | 'sales'
  | 'stories'
  | 'tickets'
  /** The rows of the user's own sales. */
  | 'transactions'
  | 'votes';

let sequenceNumber = 0;
const invalidatedAt = new Map<CacheTag, number>();
const tagsInvalidated = createEmitter<readonly CacheTag[]>();

/** Numbers queries and invalidations in one sequence, so that a comparison tells which came first. */
export const nextSequenceNumber = (): number => ++sequenceNumber;

export const lastInvalidation = (): number => Math.max(0, ...invalidatedAt.values());

/** `since` is a sequence number. */
export const wereInvalidatedSince = (tags: readonly CacheTag[], since: number): boolean =>
  tags.some((tag) => (invalidatedAt.get(tag) ?? 0) > since);

export const onTagsInvalidated = tagsInvalidated.listen;

/**
 * Call this when the server changes data by itself some time after a mutation, or when a refusal shows that the data is
 * old. Otherwise use `invalidatesTags`.
 */
export function invalidateTags(...tags: readonly CacheTag[]): void {
  const now = nextSequenceNumber();
  for (const tag of tags) invalidatedAt.set(tag, now);
  tagsInvalidated.emit(tags);
}

/** After a lost response the server may still apply the mutation, so invalidate again later. */
const lateInvalidationMs = 15_000;

/**
 * Invalidates these tags when the mutation has settled, even without a response, since the server may have applied it.
 */
export const invalidatesTags = <P, A>(call: Call<P, A>, ...tags: CacheTag[]): Call<P, A> =>
  invalidatesTagsWhen(() => true, call, ...tags);

/** Like `invalidatesTags`, but leaves the tags alone if `hasChanged` is false for the response. */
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

/** Names the data that a query returns. Mutations that invalidate one of these tags cause a refetch. */
export const providesTags = <P, A>(call: Call<P, A>, ...tags: CacheTag[]): Call<P, A> => wrapCall(call, call, { tags });
