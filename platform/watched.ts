import { useSyncExternalStore } from 'react';
import { signal } from './signal';

/** A value outside all components that tells when it becomes another one. */
export interface Watched<T> {
  get(): T;
  set(next: T): void;
  /** Returns the function that stops listening. */
  listen(listener: () => void): () => void;
}

export function watched<T>(first: T): Watched<T> {
  const { listen, send } = signal();
  let current = first;
  return {
    get: () => current,
    set(next) {
      if (Object.is(next, current)) return;
      current = next;
      send();
    },
    listen,
  };
}

/** The value of the moment. The component is drawn again with the next one. */
export const useWatched = <T>({ get, listen }: Pick<Watched<T>, 'get' | 'listen'>): T =>
  useSyncExternalStore(listen, get, get);
