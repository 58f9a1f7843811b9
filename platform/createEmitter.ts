/** Lets modules notify each other without importing each other. */
export function createEmitter<News = void>() {
  const listeners = new Set<(event: News) => void>();
  return {
    /** Returns the function that stops listening. */
    listen(listener: (event: News) => void): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    emit(event: News): void {
      for (const listener of listeners) listener(event);
    },
  };
}
