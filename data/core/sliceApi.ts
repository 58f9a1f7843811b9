import type { ApiError } from '../records';
import type { ActionRecord, ComplexAction, PayloadArgs, SimpleAction } from './actions';
import type { ScreenHandle } from './screenHandle';

export interface Failure {
  isSuccess: false;
  /** Why the server refuses a mutation. If null, it may have applied the mutation. */
  refusal: ApiError | null;
  /** The request didn't fail: its screen was closed, or its user has signed out. */
  isCancelled?: true;
}

export type RequestResult<A = unknown> = { isSuccess: true; data: A } | Failure;

/**
 * Sends requests and sets values in one slice, for functions that run after a press and for epics. `screen` is the one
 * that was open then.
 */
export interface SliceApi<S = unknown> {
  readonly screen: ScreenHandle;
  getState(): S;
  /**
   * Sends a request and shows an alert if a mutation fails. The promise never rejects. Return it from `onPress`, and
   * further presses are ignored until it has settled.
   */
  sendRequest<P, A>(request: ComplexAction<P, A>, ...payload: PayloadArgs<P>): Promise<RequestResult<A>>;
  /** Like `sendRequest`, but shows no alert: the caller tells the user about a failure. */
  sendSilently<P, A>(request: ComplexAction<P, A>, ...payload: PayloadArgs<P>): Promise<RequestResult<A>>;
  set<P>(value: SimpleAction<P>, ...chosen: PayloadArgs<P>): void;
  /** Dispatches a record to this slice, unless it names another one. */
  dispatchToSlice(record: ActionRecord): void;
}
