import type { ActionRecord } from '../actions';
import type { DispatchOptions } from './pendingRequests';

/** Processes action records one after another. What is dispatched meanwhile waits until it is its turn. */
export function createQueue(process: (record: ActionRecord, options: DispatchOptions) => void) {
  const queue: [record: ActionRecord, options: DispatchOptions][] = [];
  let isProcessing = false;

  return {
    dispatch(record: ActionRecord, options: DispatchOptions = {}): void {
      queue.push([record, options]);
      if (isProcessing) return;
      isProcessing = true;
      try {
        for (let next = queue.shift(); next; next = queue.shift()) process(...next);
      } finally {
        isProcessing = false;
      }
    },
    clear(): void {
      queue.length = 0;
    },
  };
}
