import { useEffect, useState } from 'react';

export interface Timer {
  /** Also cancels the action started before. */
  start(action: () => void, ms: number): void;
  stop(): void;
}

/** Returns a timer that stops when the component unmounts. It is the same object in every render. */
export function useTimer(): Timer {
  const [timer] = useState((): Timer => {
    let running: ReturnType<typeof setTimeout> | undefined;
    return {
      start(action, ms) {
        clearTimeout(running);
        running = setTimeout(action, ms);
      },
      stop: () => clearTimeout(running),
    };
  });
  useEffect(() => timer.stop, [timer]);
  return timer;
}
