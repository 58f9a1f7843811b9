import { useEffect, useRef, useState } from 'react';
import { Dialog } from '../dialog';
import { t } from '../texts';
import { countdownText, secondsLeft } from './codeExpiry';

interface CodeExpiry {
  /** When the last code runs out. */
  otpTime?: string;
  /** False on the pages where a code that has run out bothers nobody. */
  isNeeded: boolean;
  /** A new code is wanted for what has been typed. */
  onRefresh: () => void;
  /** Everything from the start. */
  onRestart: () => void;
}

/** Counts down to the end of a code, and says so when it has come. The clock is asked each time, so it never drifts. */
export function useCodeExpiry({ otpTime, ...rest }: CodeExpiry) {
  const [text, setText] = useState('-:-');
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const latest = useRef(rest);
  useEffect(() => {
    latest.current = rest;
  });

  const stop = () => clearInterval(timer.current);
  useEffect(() => {
    stop();
    if (secondsLeft(otpTime) > 0) {
      timer.current = setInterval(() => {
        const seconds = secondsLeft(otpTime);
        if (seconds > 0) {
          setText(countdownText(seconds));
          return;
        }
        stop();
        const { isNeeded, onRefresh, onRestart } = latest.current;
        if (!isNeeded) return;
        const buttons = {
          positiveButton: { text: t('dialog_refresh'), onPress: onRefresh },
          negativeButton: { text: t('dialog_okay'), onPress: onRestart },
        };
        Dialog?.create(t('dialog_warning'), t('login_otp_expired'), buttons, true, 'warning');
      }, 1000);
    }
    return stop;
  }, [otpTime]);

  return { text, stop };
}
