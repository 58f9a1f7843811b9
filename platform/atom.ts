import { useSyncExternalStore } from 'react';
import { createEmitter } from './createEmitter';

/** A value outside React that notifies its listeners when it changes. */
export interface Atom<T> {
  get(): T;
  set(next: T): void;
  /** Returns the function that stops listening. */
  listen(listener: () => void): () => void;
}

export function atom<T>(first: T): Atom<T> {
  const { listen, emit } = createEmitter();
  let current = first;
  return {
    get: () => current,
    set(next) {
      if (Object.is(next, current)) return;
      current = next;
      emit();
    },
    listen,
  };
}

/** Returns the current value, and rerenders the component when it changes. */
export const useAtomValue = <T>({ get, listen }: Pick<Atom<T>, 'get' | 'listen'>): T =>
  useSyncExternalStore(listen, get, get);
