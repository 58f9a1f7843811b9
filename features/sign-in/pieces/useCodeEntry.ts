import { useEffect, useRef, useState } from 'react';
import { ask } from '#/ui-kit/dialog';
import { useLatest } from '#/ui-kit/useLatest';
import type { OtpForm } from '#/ui-kit/widgets/OtpFormContent';
import { countdownText, secondsLeft } from './codeExpiry';

interface CodeEntry {
  /** Of the form: 1 is where the code is asked for. */
  activeIndex: number;
  /** When the last code runs out. */
  otpTime?: string;
  /** Empties the fields of the first page. */
  onClear: () => void;
  /** Back to the first page. */
  onCancel: () => void;
  /** Somebody whose code has run out wants another one; without this they are led back to ask for it. */
  onRefresh?: () => void;
}

/**
 * The code that somebody types, and the time that they have for it. The clock is asked each second, so the countdown
 * never drifts.
 */
export function useCodeEntry({ activeIndex, otpTime, onClear, onCancel, onRefresh = onCancel }: CodeEntry) {
  const [code, setCode] = useState('');
  const [timerText, setTimerText] = useState('-:-');
  const codeRef = useRef<OtpForm>(null);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);

  const restart = () => {
    clearInterval(timer.current);
    codeRef.current?.handleReset();
    setCode('');
    onClear();
    onCancel();
  };
  const tellExpired = () => {
    // Somebody who is typing another address no longer waits for the old code.
    if (activeIndex === 1) return;
    ask({
      title: 'dialog_warning',
      text: 'login_otp_expired',
      positive: { text: 'dialog_refresh', onPress: onRefresh },
      negative: { text: 'dialog_okay', onPress: restart },
    });
  };
  const expire = useLatest(tellExpired);

  useEffect(() => {
    const tick = () => {
      const seconds = secondsLeft(otpTime);
      if (seconds > 0) {
        setTimerText(countdownText(seconds));
        return;
      }
      clearInterval(timer.current);
      expire.current();
    };
    if (secondsLeft(otpTime) > 0) timer.current = setInterval(tick, 1000);
    return () => clearInterval(timer.current);
  }, [otpTime, expire]);

  return { code, timerText, codeRef, onCodeChange: setCode, onRetry: restart };
}
