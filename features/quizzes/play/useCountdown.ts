import { useEffect } from 'react';
import { serverNow } from '#/platform/serverClock';
import { useIsScreenFocused } from '#/ui-kit/useIsScreenFocused';
import { useLatest } from '#/ui-kit/useLatest';

interface Countdown {
  /** Milliseconds left, each time that another second is to be shown. */
  onTick?: (left: number) => void;
  /** Less than a second is left, or the deadline had passed before. */
  onTimeUp: () => void;
}

/** Watches one deadline at a time; without one, once stopped, or below another page, it rests. */
export function useCountdown(deadline: Date | null | undefined, isStopped: boolean, countdown: Countdown): void {
  const latest = useLatest({ ...countdown, isStopped });
  const until = deadline?.getTime();
  const isFocused = useIsScreenFocused();
  useEffect(() => {
    if (!until || isStopped || !isFocused) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const tick = () => {
      // The answer may have gone out after this second had begun.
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

/** "02 : 05"; minutes are not capped. */
export function clockText(left: number): string {
  const seconds = Math.floor(left / 1000);
  const two = (value: number) => String(value).padStart(2, '0');
  return `${two(Math.floor(seconds / 60))} : ${two(seconds % 60)}`;
}
