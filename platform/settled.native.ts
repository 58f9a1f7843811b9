import type { Settling } from './settled';

export type { Settling } from './settled';

export function whenSettled(navigation: Settling | undefined, callback: () => void): () => void {
  // The first screen of a navigator appears without a movement, so no end of one would ever be told.
  const opensAlone = !navigation || (navigation.getState()?.routes.length ?? 1) < 2;
  if (!opensAlone) return navigation.addListener('transitionEnd', callback);
  const timer = setTimeout(callback, 0);
  return () => clearTimeout(timer);
}
