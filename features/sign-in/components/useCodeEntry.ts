import { useEffect, useRef, useState } from 'react';
import { showConfirm } from '#/ui-kit/dialog';
import { useBackPress } from '#/ui-kit/useBackPress';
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
  /** One page back; without this it is the first one. */
  onBack?: () => void;
  /** Somebody whose code has run out wants another one; without this they are led back to ask for it. */
  onRefresh?: () => void;
}

/**
 * The code that somebody types, and the time that they have for it. The clock is asked each second, so the countdown
 * never drifts.
 */
export function useCodeEntry({ activeIndex, otpTime, onClear, onCancel, onBack, onRefresh = onCancel }: CodeEntry) {
  const [code, setCode] = useState('');
  const [timerText, setTimerText] = useState('-:-');
  const codeRef = useRef<OtpForm>(null);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);

  const clearCode = () => {
    codeRef.current?.handleReset();
    setCode('');
  };
  const restart = () => {
    clearInterval(timer.current);
    clearCode();
    onClear();
    onCancel();
  };
  useBackPress(activeIndex > 1, () => {
    if (activeIndex > 2 && onBack) onBack();
    else {
      // Whoever asks once more gets another one.
      clearCode();
      onCancel();
    }
  });
  const refresh = () => {
    clearCode();
    onRefresh();
  };
  const tellExpired = () => {
    showConfirm({
      title: 'dialog_warning',
      text: 'login_otp_expired',
      positive: { text: 'dialog_refresh', onPress: refresh },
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

  const fields = { code, codeRef, onCodeChange: setCode, onRetry: restart };
  // A phone may have filled in the code while the page was sliding in.
  const onShown = (page: number) => page === 1 && !code && codeRef.current?.focus();
  return { fields, timerText, onShown };
}
