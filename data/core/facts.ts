import { tap } from 'rxjs';
import { signal } from '#/platform/signal';
import { refusalOf } from './admitted';
import { around, type Call } from './calls';

/** What several pages show, and what is sent from one of them may change. */
export type Fact =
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

let moment = 0;
const changed = new Map<Fact, number>();
const changes = signal<readonly Fact[]>();

/** Counts on with each question and each change, and so tells which of two came first. */
export const nextMoment = (): number => ++moment;

export const lastChange = (): number => Math.max(0, ...changed.values());

/** Whether something sent since then may have changed one of the facts. */
export const isPast = (facts: readonly Fact[], since: number): boolean =>
  facts.some((fact) => (changed.get(fact) ?? 0) > since);

/** Tells which facts may have changed. */
export const onFactsChanged = changes.listen;

/** For what the server changes by itself, a while after something was sent. */
export function noteChange(...facts: readonly Fact[]): void {
  const now = nextMoment();
  for (const fact of facts) changed.set(fact, now);
  changes.send(facts);
}

/** A slow server may still be at work on what it was sent when nobody waits for its answer any more. */
const lateMs = 15_000;

/**
 * For what is sent: names what it changes. Every page that shows such a fact has it on its way again as soon as there
 * is an answer, and also when none came, since it may have got through; then once more a little later.
 */
export const changing = <P, A>(call: Call<P, A>, ...facts: Fact[]): Call<P, A> =>
  changingWhen(() => true, call, ...facts);

/** The same for what changes them with some answers only. */
export function changingWhen<P, A>(isChange: (answer: A) => boolean, call: Call<P, A>, ...facts: Fact[]): Call<P, A> {
  const tell = {
    next: (answer: A) => isChange(answer) && noteChange(...facts),
    error(reason: unknown) {
      noteChange(...facts);
      if (!refusalOf(reason)) setTimeout(() => noteChange(...facts), lateMs);
    },
  };
  return around(call, (payload: P) => call(payload).pipe(tap(tell)));
}

/** For what is read: names the facts that it tells. */
export const telling = <P, A>(call: Call<P, A>, ...tells: Fact[]): Call<P, A> => around(call, call, { tells });
