import { type AppStateName, currentAppState, onAppStateChange } from './appState';

interface Absence {
  maxMs: number;
  onLeave: () => void;
  /** They are back in time. */
  onReturn: () => void;
  onTooLong: () => void;
}

/**
 * Watches whether somebody leaves the application for too long. A browser and an iPhone say so at once. Android halts
 * timers in the background, and only a native module of our own could go on counting there: so it says so when they are
 * back.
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
  // They may be away already.
  look(currentAppState());
  return () => {
    end();
    stopListening();
  };
}
