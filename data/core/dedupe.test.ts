import { of, throwError } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { dedupe } from './dedupe';

it('shares a response among identical queries that are sent at once', () => {
  vi.useFakeTimers();
  const send = vi.fn((id: number) => (id === 9 ? throwError(() => new Error('no')) : of(id)));
  const call = dedupe(send);
  const ask = (id: number) => {
    const seen: unknown[] = [];
    call(id).subscribe({ next: (response) => seen.push(response), error: () => seen.push('failed') });
    return seen[0];
  };
  expect([ask(1), ask(1)]).toEqual([1, 1]);
  expect(send).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(1000);
  expect([ask(1), ask(2)]).toEqual([1, 2]);
  expect(send).toHaveBeenCalledTimes(3);
  expect([ask(9), ask(9)]).toEqual(['failed', 'failed']);
  expect(send).toHaveBeenCalledTimes(5);
  vi.useRealTimers();
});
