import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { noteMovement, whenStill } from './settled.native';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('waits for a movement that begins after it was asked, and for no other', () => {
  const [first, cancelled, later] = [vi.fn(), vi.fn(), vi.fn()];
  whenStill(first);
  const cancel = whenStill(cancelled);
  vi.advanceTimersByTime(50);
  noteMovement(true);
  vi.advanceTimersByTime(1000);
  expect(first).not.toHaveBeenCalled();
  cancel();
  noteMovement(false);
  expect(first).toHaveBeenCalledTimes(1);
  expect(cancelled).not.toHaveBeenCalled();
  whenStill(later);
  vi.advanceTimersByTime(150);
  expect(later).toHaveBeenCalledTimes(1);
});
