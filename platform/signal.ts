/** Lets one part ask another for something, or tell it, without knowing it. */
export function signal<News = void>() {
  const listeners = new Set<(news: News) => void>();
  return {
    /** Returns the function that stops listening. */
    listen(listener: (news: News) => void): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    send(news: News): void {
      for (const listener of listeners) listener(news);
    },
  };
}
