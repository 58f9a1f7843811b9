import { of, throwError } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { shareBetweenStores } from './shareBetweenStores';

it('shares a response among identical queries that are sent at once', () => {
  vi.useFakeTimers();
  const send = vi.fn((id: number) => (id === 9 ? throwError(() => new Error('no')) : of(id)));
  const call = shareBetweenStores(send);
  const load = (id: number) => {
    const seen: unknown[] = [];
    call(id).subscribe({ next: (response) => seen.push(response), error: () => seen.push('failed') });
    return seen[0];
  };
  expect([load(1), load(1)]).toEqual([1, 1]);
  expect(send).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(1000);
  expect([load(1), load(2)]).toEqual([1, 2]);
  expect(send).toHaveBeenCalledTimes(3);
  expect([load(9), load(9)]).toEqual(['failed', 'failed']);
  expect(send).toHaveBeenCalledTimes(5);
  vi.useRealTimers();
});
