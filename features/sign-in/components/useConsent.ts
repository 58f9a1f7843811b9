import { useRef, useState } from 'react';
import type { ViewInstance } from 'react-native';
import { focusControl } from '#/platform/focus';

/** State of a consent that a form may need, for `ConsentRow`. */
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
    /** Moves the focus to the box if the consent is missing, because not everybody sees its color. */
    check(): boolean {
      const isRight = isGiven || !isNeeded;
      setMissed(!isRight);
      if (!isRight) focusControl(box.current);
      return isRight;
    },
  };
}
