import { useSyncExternalStore } from 'react';
import { createEmitter } from './createEmitter';

/** A value outside all components that tells when it becomes another one. */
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

/** The value of the moment. The component is drawn again with the next one. */
export const useAtomValue = <T>({ get, listen }: Pick<Atom<T>, 'get' | 'listen'>): T =>
  useSyncExternalStore(listen, get, get);
