import { useEffect, useRef, useState } from 'react';
import { isDialogOpen, showConfirm } from '#/ui-kit/dialog';
import { useBackPress } from '#/ui-kit/useBackPress';
import { useLatest } from '#/ui-kit/useLatest';
import type { OtpForm } from '#/ui-kit/widgets/OtpFormContent';
import { countdownText, secondsLeft } from './codeExpiry';

interface CodeEntry {
  /** The step of the form. Step 1 requests the code. */
  activeIndex: number;
  /** The server is checking the code, or sending one. */
  isLoading?: boolean;
  /** When the last code expires. */
  otpTime?: string;
  /** Clears the fields of the first step. */
  onClear: () => void;
  /** Returns to the first step. */
  onCancel: () => void;
  /** Returns to the previous step. Defaults to the first one. */
  onBack?: () => void;
  /** Sends another code after the last one has expired. Without it, the user returns to the first step. */
  onRefresh?: () => void;
}

/**
 * Holds the code that the user types, and counts down until it expires. The remaining time is computed every second, so
 * the countdown doesn't drift.
 */
export function useCodeEntry(props: CodeEntry) {
  const { activeIndex, isLoading, otpTime, onClear, onCancel, onBack, onRefresh = onCancel } = props;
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
      // The user will get another code.
      clearCode();
      onCancel();
    }
  });
  const refresh = () => {
    clearCode();
    onRefresh();
  };
  const showExpired = () => {
    showConfirm({
      title: 'dialog_warning',
      text: 'login_otp_expired',
      positive: { text: 'dialog_refresh', onPress: refresh },
      negative: { text: 'dialog_okay', onPress: restart },
    });
  };
  const latest = useLatest({ isLoading, showExpired });

  useEffect(() => {
    const tick = () => {
      const seconds = secondsLeft(otpTime);
      if (seconds > 0) {
        setTimerText(countdownText(seconds));
        return;
      }
      // The server may still accept the code, or an alert say why it hasn't.
      if (latest.current.isLoading || isDialogOpen()) return;
      clearInterval(timer.current);
      latest.current.showExpired();
    };
    if (secondsLeft(otpTime) > 0) timer.current = setInterval(tick, 1000);
    return () => clearInterval(timer.current);
  }, [otpTime, latest]);

  const fields = { code, codeRef, onCodeChange: setCode, onRetry: restart };
  // The phone may already have filled in the code during the transition.
  const onShown = (page: number) => page === 1 && !code && codeRef.current?.focus();
  return { fields, timerText, onShown };
}
