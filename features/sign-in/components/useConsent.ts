import { useRef, useState } from 'react';
import type { ViewInstance } from 'react-native';
import { focusControl } from '#/platform/focus';

/** What somebody has to agree to before a form is sent, for a `ConsentRow`. */
export function useConsent(isNeeded: boolean) {
  const box = useRef<ViewInstance>(null);
  const [isGiven, setGiven] = useState(false);
  const [isMissed, setMissed] = useState(false);
  return {
    row: { box, isGiven, isInvalid: isMissed && !isGiven, onChange: setGiven },
    give: () => setGiven(true),
    clear() {
      setGiven(false);
      setMissed(false);
    },
    /** Leads to the box, whose colour not everybody sees. */
    check(): boolean {
      const isRight = isGiven || !isNeeded;
      setMissed(!isRight);
      if (!isRight) focusControl(box.current);
      return isRight;
    },
  };
}
