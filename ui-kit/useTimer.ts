import { useEffect, useState } from 'react';

export interface Timer {
  /** Takes the place of what was started before. */
  start(action: () => void, ms: number): void;
  stop(): void;
}

/** One timer that ends with its component; it stays the same for the component's whole life. */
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
