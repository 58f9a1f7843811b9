import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { setTransitionRunning, afterAllTransitions } from './transitions.native';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('waits for a transition that is about to start', () => {
  const [first, cancelled, later] = [vi.fn(), vi.fn(), vi.fn()];
  afterAllTransitions(first);
  const cancel = afterAllTransitions(cancelled);
  vi.advanceTimersByTime(50);
  setTransitionRunning(true);
  vi.advanceTimersByTime(1000);
  expect(first).not.toHaveBeenCalled();
  cancel();
  setTransitionRunning(false);
  expect(first).toHaveBeenCalledTimes(1);
  expect(cancelled).not.toHaveBeenCalled();
  afterAllTransitions(later);
  vi.advanceTimersByTime(150);
  expect(later).toHaveBeenCalledTimes(1);
});
