/** Lets one part ask a screen for something, or tell it, without knowing it. */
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

/** Home pages load the new notifications again. */
export const notificationsArrived = signal();
/** The duel lobby loads its requests again. */
export const duelsChanged = signal();
/** Somebody has published a story or taken it back: home pages load theirs again. */
export const announcementsChanged = signal();
