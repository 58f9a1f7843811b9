import { useEffect, useRef, useState } from 'react';
import { Keyboard, KeyboardAvoidingView, StyleSheet, TextInput, View, type ViewInstance } from 'react-native';
import { measureOnScreen } from '#/platform/screen';
import { OutsidePressListeners } from '../useOutsidePress.native';
import type { KeyboardAvoiderProps } from './KeyboardAvoider';

export type { KeyboardAvoiderProps } from './KeyboardAvoider';

/**
 * Fills its place, and leaves room below its content for the keyboard of whoever types in there. A tap beside the
 * fields closes that.
 */
export function KeyboardAvoider({ children }: KeyboardAvoiderProps) {
  const place = useRef<ViewInstance>(null);
  const [top, setTop] = useState(0);
  // What lies below the dialog or page in which somebody types stays as it is.
  const [isTypedIn, setTypedIn] = useState(false);
  const hasField = useRef(false);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener(
        'keyboardDidShow',
        ({ endCoordinates }) => hasField.current && showField(endCoordinates.screenY),
      ),
      // A field whose keyboard was put away can open it again without another word.
      Keyboard.addListener('keyboardDidHide', () => setTypedIn(hasField.current)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);
  const [touches] = useState(() => new Set<() => void>());

  return (
    <View
      ref={place}
      onLayout={() => measureOnScreen(place.current, ({ y }) => setTop(y))}
      onFocus={() => {
        hasField.current = true;
        setTypedIn(true);
      }}
      onBlur={() => void (hasField.current = false)}
      onTouchEnd={() => touches.forEach((handleEvent) => handleEvent())}
      onStartShouldSetResponder={() => hasField.current}
      onResponderRelease={Keyboard.dismiss}
      style={styles.fill}
    >
      <KeyboardAvoidingView enabled={isTypedIn} behavior="padding" keyboardVerticalOffset={top} style={styles.fill}>
        <OutsidePressListeners value={touches}>{children}</OutsidePressListeners>
      </KeyboardAvoidingView>
    </View>
  );
}

/** A native view as the toolkit tells of it. Those that scroll can be told to. */
interface Element {
  parentElement: Element | null;
  scrollTop: number;
  scrollTo?: (place: { y: number }) => void;
}

/** An iPhone looks for a field before there is room for the keyboard, which would cover it until somebody types. */
function showField(keyboardTop: number) {
  const field = TextInput.State.currentlyFocusedInput();
  measureOnScreen(field ?? null, ({ y, height }) => {
    const hidden = y + height - keyboardTop;
    let scroller: Element | null | undefined = field?.parentElement;
    while (scroller && !scroller.scrollTo) scroller = scroller.parentElement;
    if (hidden > 0) scroller?.scrollTo?.({ y: scroller.scrollTop + hidden });
  });
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
