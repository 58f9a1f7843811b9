import type { Store } from 'redux';
import type { ApiError } from '../../records';
import type { RequestOrRootType } from '../actionStatuses';
import type { ActionRecord, ComplexAction, PayloadArgs, SimpleAction } from '../actions';
import type { AnyPage } from '../listPages';
import type { RequestStates } from './namedSlice';
import type { ScreenHandle } from '../screenHandle';

type ValueOf<R> = R extends (state: infer _S, record: ActionRecord) => infer S ? S : never;

/** The state of a store: the values of each slice, and the states of its requests. */
export type StateOf<L> = {
  [N in keyof L]: { [K in keyof L[N]]: ValueOf<L[N][K]> } & RequestStates;
};

export interface ScreenStore<S = unknown> extends Store<S, ActionRecord>, Omit<SliceApi<S>, 'screen'> {
  dispatch<R extends ActionRecord>(record: R): R;
  /**
   * The screen that uses this store, or used it last. Stores outside of screens, such as the drawer's, have none and
   * act for the focused screen.
   */
  screen?: ScreenHandle;
  /** Sends requests and sets values in a slice other than the store's first. */
  in(slice: keyof S & string): SliceApi<S>;
  /** Returns the root types of the queries that fill these values. */
  requestsFor(slice: string, values: Iterable<string>): readonly string[];
  /** Fetches the next page of a list, or the whole list again, with the payload that fetched this page. */
  fetchNextPage(page: AnyPage): Promise<void>;
  refetchList(page: AnyPage): Promise<void>;
  /**
   * Call this when the screen gains or loses focus. On focus, the store refetches queries that have failed or were
   * invalidated, and also old data unless `skipsRefetch` is set.
   */
  setFocused(isFocused: boolean, skipsRefetch?: boolean): void;
  /**
   * Retries the failed queries of all slices, since most of them failed for the same reason. Failed requests that fill
   * no value came from a press and are only retried if `presses` names them.
   */
  retry(slice: string, presses?: readonly RequestOrRootType[]): void;
  /** Clears these values and loads them again as on the first load, with placeholders and epics. */
  resetQueries(slice: string, values: Iterable<string>): void;
  /** Restores the initial state. Responses to running requests are ignored. */
  reset(): void;
  /** Creates a store with the same slices and epics but a state of its own, for a second screen of the same kind. */
  createInstance(): ScreenStore<S>;
  /** Stops the store once its running mutations have settled, so that the user still learns how they ended. */
  dispose(): void;
}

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
