import type { ActionRecord } from '../actions';
import { inSlice } from '../actions';
import type { ScreenHandle } from '../screenHandle';
import type { DispatchOptions } from './pendingRequests';
import type { Failure, RequestResult, SliceApi } from './screenStore';

export const cancelled: Failure = { isSuccess: false, refusal: null, isCancelled: true };

/** Once the user has signed out, it does nothing more: the next user would be the one who sends. */
export function createSliceApi<S>(
  name: string,
  screen: ScreenHandle,
  getState: () => S,
  dispatch: (record: ActionRecord, options: DispatchOptions) => void,
): SliceApi<S> {
  const makeSender =
    (isSilent: boolean): SliceApi['sendRequest'] =>
    (request, ...[payload]) =>
      new Promise((resolve) => {
        const trigger = request.triggerWithName(name, ...([payload] as never));
        if (screen.hasSessionEnded()) resolve(cancelled);
        else dispatch(trigger, { screen, isSilent, onSettled: resolve as (result: RequestResult) => void });
      });
  const dispatchToSlice = (record: ActionRecord) => {
    if (!screen.hasSessionEnded()) dispatch(inSlice(record, name), { screen });
  };
  return {
    screen,
    getState,
    sendRequest: makeSender(false),
    sendSilently: makeSender(true),
    set: (value, ...[payload]) => dispatchToSlice(value.triggerWithName(name, ...([payload] as never))),
    dispatchToSlice,
  };
}
