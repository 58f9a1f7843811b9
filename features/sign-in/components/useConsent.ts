import { useRef, useState } from 'react';
import type { ViewInstance } from 'react-native';
import { focusControl } from '#/platform/focus';

/** State of a consent that a form may need, for `ConsentRow`. */
export function useConsent(isNeeded: boolean) {
  const box = useRef<ViewInstance>(null);
  const [isGiven, setGiven] = useState(false);
  const [isMissing, setMissing] = useState(false);
  return {
    row: { box, isGiven, isInvalid: isMissing && !isGiven, onChange: setGiven },
    give: () => setGiven(true),
    clear() {
      setGiven(false);
      setMissing(false);
    },
    /** Moves the focus to the box if the consent is missing, because not everybody sees its color. */
    check(): boolean {
      const isValid = isGiven || !isNeeded;
      setMissing(!isValid);
      if (!isValid) focusControl(box.current);
      return isValid;
    },
  };
}
