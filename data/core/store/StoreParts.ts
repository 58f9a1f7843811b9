import type { ActionRecord } from '../actions';
import type { CachedState } from './cachedState';
import type { EpicRunner } from './epicRunner';
import type { DispatchOptions, PendingRequests } from './pendingRequests';
import type { Refetching } from './refetching';

/** What `createScreenStore` passes to the functions that start requests and handle responses. */
export interface StoreParts {
  state: CachedState;
  pending: PendingRequests;
  refetching: Refetching;
  epics: EpicRunner;
  dispatch(record: ActionRecord, options: DispatchOptions): void;
}
