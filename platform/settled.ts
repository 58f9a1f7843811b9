/** What a screen needs of the navigator to know when its opening movement is over. */
export interface Settling {
  addListener(event: 'transitionEnd', listener: () => void): () => void;
  getState(): { type?: string; routes: readonly unknown[] } | undefined;
}

/** Calls back once a screen has settled. A browser opens screens without a movement. */
export function whenSettled(_navigation: Settling | undefined, callback: () => void): () => void {
  return whenStill(callback);
}

/** Calls back once no screen is moving, whichever that may be. */
export function whenStill(callback: () => void): () => void {
  const timer = setTimeout(callback, 0);
  return () => clearTimeout(timer);
}

/** The navigator tells here when it moves screens. */
export function noteMovement(_isMoving: boolean): void {}
