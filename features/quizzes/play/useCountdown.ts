import { useEffect } from 'react';
import { serverNow } from '#/platform/serverClock';
import { useIsScreenFocused } from '#/ui-kit/useIsScreenFocused';
import { useLatest } from '#/ui-kit/useLatest';

interface Countdown {
  /** Called every second with the milliseconds left. */
  onTick?: (left: number) => void;
  /** Called when less than a second is left, or if the deadline has already passed. */
  onTimeUp: () => void;
}

/** Counts down to a deadline. Calls nothing while it is stopped or another screen is above, but the time goes on. */
export function useCountdown(deadline: Date | null | undefined, isStopped: boolean, countdown: Countdown): void {
  const latest = useLatest({ ...countdown, isStopped });
  const until = deadline?.getTime();
  const isFocused = useIsScreenFocused();
  useEffect(() => {
    if (!until || isStopped || !isFocused) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const tick = () => {
      // The user may have answered since the last tick.
      if (latest.current.isStopped) return;
      const left = until - serverNow();
      if (left < 1000) return latest.current.onTimeUp();
      latest.current.onTick?.(left);
      timer = setTimeout(tick, (left % 1000) + 1);
    };
    tick();
    return () => clearTimeout(timer);
  }, [until, isStopped, isFocused, latest]);
}

/** Returns "02 : 05". Minutes can go beyond 59. */
export function clockText(left: number): string {
  const seconds = Math.floor(left / 1000);
  const two = (value: number) => String(value).padStart(2, '0');
  return `${two(Math.floor(seconds / 60))} : ${two(seconds % 60)}`;
}
