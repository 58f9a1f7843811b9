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
  vi.advanceTimersByTime(400);
  expect(first).not.toHaveBeenCalled();
  cancel();
  setTransitionRunning(false);
  expect(first).toHaveBeenCalledTimes(1);
  expect(cancelled).not.toHaveBeenCalled();
  afterAllTransitions(later);
  vi.advanceTimersByTime(150);
  expect(later).toHaveBeenCalledTimes(1);
});

it("doesn't wait forever for the end of an interrupted transition", () => {
  const callback = vi.fn();
  setTransitionRunning(true);
  afterAllTransitions(callback);
  vi.advanceTimersByTime(500);
  expect(callback).toHaveBeenCalledTimes(1);
  setTransitionRunning(false);
  expect(callback).toHaveBeenCalledTimes(1);
});
