/** What a screen needs of the navigator to know when its opening movement is over. */
export interface TransitionSource {
  addListener(event: 'transitionEnd', listener: () => void): () => void;
  getState(): { type?: string; routes: readonly unknown[] } | undefined;
}

/** Calls back once a screen has settled. A browser opens screens without a movement. */
export function afterTransition(_navigation: TransitionSource | undefined, callback: () => void): () => void {
  return afterAllTransitions(callback);
}

/** Calls back once no screen is moving, whichever that may be. */
export function afterAllTransitions(callback: () => void): () => void {
  const timer = setTimeout(callback, 0);
  return () => clearTimeout(timer);
}

/** The navigator tells here when it moves screens. */
export function setTransitionRunning(_isMoving: boolean): void {}
