import type { ApiError } from '../records';
import type { ActionRecord, ComplexAction, PayloadArgs, SimpleAction } from './actions';
import type { ScreenHandle } from './screenHandle';

/** Why a request has no answer. */
export interface Failure {
  isSuccess: false;
  /** Without one, the server may have applied a mutation all the same. */
  refusal: ApiError | null;
  /** The request didn't fail: its screen was closed, or its user has signed out. */
  isCancelled?: true;
}

/** How a request has ended. */
export type RequestResult<A = unknown> = { isSuccess: true; data: A } | Failure;

/** How presses and steps send requests and set values of one slice, and lead on: in the name of the page as it is then. */
export interface SliceApi<S = unknown> {
  readonly screen: ScreenHandle;
  getState(): S;
  /**
   * Sends a request, and says the usual words where something sent has not got through. The promise ends with it,
   * however that goes: a press that returns it can't be repeated meanwhile.
   */
  sendRequest<P, A>(request: ComplexAction<P, A>, ...payload: PayloadArgs<P>): Promise<RequestResult<A>>;
  /** The same without a word: whoever asks says what has become of it. */
  sendSilently<P, A>(request: ComplexAction<P, A>, ...payload: PayloadArgs<P>): Promise<RequestResult<A>>;
  set<P>(value: SimpleAction<P>, ...chosen: PayloadArgs<P>): void;
  /** For records made elsewhere. */
  dispatchToSlice(record: ActionRecord): void;
}
