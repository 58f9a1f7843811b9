import type { TransitionSource } from './transitions';

export type { TransitionSource } from './transitions';

export function afterTransition(navigation: TransitionSource | undefined, callback: () => void): () => void {
  // Only a stack slides screens in, and not its first one. Tabs never send "transitionEnd" for their first screen.
  const state = navigation?.getState();
  const slidesIn = state?.type === 'stack' && state.routes.length > 1;
  if (navigation && slidesIn) return navigation.addListener('transitionEnd', callback);
  const timer = setTimeout(callback, 0);
  return () => clearTimeout(timer);
}

// A phone may take this long to start a transition.
const maxStartDelayMs = 100;
// An interrupted transition may never report its end.
const maxWaitMs = 500;

let isMoving = false;
const waiting = new Set<() => void>();

export function afterAllTransitions(callback: () => void): () => void {
  const end = () => {
    cancel();
    callback();
  };
  const timers = [setTimeout(() => (isMoving ? waiting.add(end) : end()), maxStartDelayMs), setTimeout(end, maxWaitMs)];
  const cancel = () => {
    timers.forEach(clearTimeout);
    waiting.delete(end);
  };
  return cancel;
}

export function setTransitionRunning(isNowMoving: boolean): void {
  isMoving = isNowMoving;
  if (isMoving) return;
  const all = [...waiting];
  waiting.clear();
  all.forEach((callback) => callback());
}
