import { useEffect, useState } from 'react';
import { Keyboard, Platform } from 'react-native';

// As `KeyboardAvoidingView` does: only iOS reports the keyboard before it moves.
const phase = Platform.OS === 'ios' ? 'Will' : 'Did';

/**
 * Returns true while the phone's keyboard is open. False at first, because a layer closes the keyboard when it opens.
 * Always false in browsers.
 */
export function useIsKeyboardOpen(): boolean {
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener(`keyboard${phase}Show`, () => setOpen(true)),
      Keyboard.addListener(`keyboard${phase}Hide`, () => setOpen(false)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);
  return isOpen;
}
