type Listener = () => void;

/** Lets the shell ask a screen for something without knowing it. */
function signal() {
  const listeners = new Set<Listener>();
  return {
    /** Returns the function that stops listening. */
    listen(listener: Listener): Listener {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    send(): void {
      for (const listener of listeners) listener();
    },
  };
}

/** Home pages load the new notifications again. */
export const notificationsArrived = signal();
/** The duel lobby loads its requests again. */
export const duelsChanged = signal();
/** Somebody has published a story or taken it back: home pages load theirs again. */
export const announcementsChanged = signal();
