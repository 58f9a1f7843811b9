import { useEffect, useRef, useState } from 'react';
import { Keyboard, KeyboardAvoidingView, StyleSheet, TextInput, View, type ViewInstance } from 'react-native';
import { measureOnScreen } from '#/platform/screen';
import { OutsidePressListeners } from '../useOutsidePress.native';
import type { KeyboardAvoiderProps } from './KeyboardAvoider';

export type { KeyboardAvoiderProps } from './KeyboardAvoider';

/**
 * Keeps its content above the keyboard while a field inside has the focus. A tap beside the fields closes the keyboard.
 */
export function KeyboardAvoider({ children }: KeyboardAvoiderProps) {
  const place = useRef<ViewInstance>(null);
  const [top, setTop] = useState(0);
  // Only the `KeyboardAvoider` around the focused field adds padding, not that of a screen below a dialog.
  const [isTypedIn, setTypedIn] = useState(false);
  const hasField = useRef(false);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener(
        'keyboardDidShow',
        ({ endCoordinates }) => hasField.current && showField(endCoordinates.screenY),
      ),
      // If the user hides the keyboard, the field stays focused, and the keyboard may reopen without a focus event.
      Keyboard.addListener('keyboardDidHide', () => setTypedIn(hasField.current)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);
  const [pressListeners] = useState(() => new Set<() => void>());

  return (
    <View
      ref={place}
      onLayout={() => measureOnScreen(place.current, ({ y }) => setTop(y))}
      onFocus={() => {
        hasField.current = true;
        setTypedIn(true);
      }}
      onBlur={() => void (hasField.current = false)}
      onTouchEnd={() => pressListeners.forEach((handleEvent) => handleEvent())}
      onStartShouldSetResponder={() => hasField.current}
      onResponderRelease={Keyboard.dismiss}
      style={styles.fill}
    >
      <KeyboardAvoidingView enabled={isTypedIn} behavior="padding" keyboardVerticalOffset={top} style={styles.fill}>
        <OutsidePressListeners value={pressListeners}>{children}</OutsidePressListeners>
      </KeyboardAvoidingView>
    </View>
  );
}

/** The DOM-like API of React Native's views. Only scroll views have `scrollTo`. */
interface Element {
  parentElement: Element | null;
  scrollTop: number;
  scrollTo?: (place: { y: number }) => void;
  getBoundingClientRect(): { top: number; bottom: number };
}

/**
 * iOS scrolls to a focused field before the padding for the keyboard is there, so the keyboard would cover the field
 * until the user types.
 */
function showField(keyboardTop: number) {
  const field = TextInput.State.currentlyFocusedInput();
  measureOnScreen(field ?? null, ({ y, height }) => {
    let scroller: Element | null | undefined = field?.parentElement;
    while (scroller && !scroller.scrollTo) scroller = scroller.parentElement;
    if (!scroller) return;
    // Between the scroll view and the keyboard, there may be a button.
    const { top, bottom } = scroller.getBoundingClientRect();
    const hidden = y + height - Math.min(keyboardTop, bottom);
    // The field's frame ends a few points below its text. If a field is too high, show its beginning.
    if (hidden > 0) scroller.scrollTo?.({ y: scroller.scrollTop + Math.min(hidden + 8, y - top) });
  });
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
