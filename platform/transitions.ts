/** The parts of a screen's `navigation` that tell when its transition has ended. */
export interface TransitionSource {
  addListener(event: 'transitionEnd', listener: () => void): () => void;
  getState(): { type?: string; routes: readonly unknown[] } | undefined;
}

/** Calls back when the transition to a screen has ended. Browsers have no transitions. */
export function afterTransition(_navigation: TransitionSource | undefined, callback: () => void): () => void {
  return afterAllTransitions(callback);
}

/** Calls back when no transition is running, but after half a second at the latest. */
export function afterAllTransitions(callback: () => void): () => void {
  const timer = setTimeout(callback, 0);
  return () => clearTimeout(timer);
}

/** Called by the root navigator when a transition starts or ends. */
export function setTransitionRunning(_isMoving: boolean): void {}
