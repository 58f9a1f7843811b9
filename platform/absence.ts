import { type AppStateName, currentAppState, onAppStateChange } from './appState';

interface Absence {
  maxMs: number;
  onLeave: () => void;
  /** Called when the user is back in time. */
  onReturn: () => void;
  onTooLong: () => void;
}

/**
 * Calls `onTooLong` when the user has left the app for `maxMs`. Android does so only when the user returns, because it
 * stops timers in the background. Returns the function that ends this.
 */
export function watchAbsence({ maxMs, onLeave, onReturn, onTooLong }: Absence): () => void {
  let leftAt: number | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const end = () => {
    clearTimeout(timer);
    leftAt = null;
  };
  const giveUp = () => {
    end();
    onTooLong();
  };
  const look = (state: AppStateName) => {
    if (leftAt === null) {
      if (state === 'active') return;
      leftAt = Date.now();
      timer = setTimeout(giveUp, maxMs);
      onLeave();
    } else if (state === 'active') {
      if (Date.now() - leftAt >= maxMs) return giveUp();
      end();
      onReturn();
    }
  };
  const stopListening = onAppStateChange(look);
  // The user may already have left.
  look(currentAppState());
  return () => {
    end();
    stopListening();
  };
}
