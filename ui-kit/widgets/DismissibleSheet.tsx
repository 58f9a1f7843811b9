import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  Animated,
  PanResponder,
  type PanResponderGestureState,
  Platform,
  StyleSheet,
  View,
  type ViewInstance,
} from 'react-native';
import { moveFocusTo } from '#/platform/focus';
import { supportsNativeDriver } from '../base/supportsNativeDriver';
import { landmark } from '../base/landmark';
import { inertWhen } from '../base/inertWhen';
import { Touchable } from '../base/Touchable';
import { t } from '../texts';
import { useTheme } from '../theme';
import { useLatest } from '../useLatest';

export interface ClosingSheetProps {
  isOpen: boolean;
  /** Nobody sees it, but screen readers say it when the sheet opens. */
  title: string | undefined;
  /** Somebody has drawn the sheet down, or pressed beside it. */
  onClose: () => void;
  /** How much of the page stays in sight above it. */
  gap: number;
  /** Takes hold of the sheet. */
  header?: ReactNode;
  children?: ReactNode;
}

// So far a finger has to move for the sheet to go with it, and then for the sheet to close.
const startOfDrag = 8;
const swipeLength = 80;

const isDownwards = ({ dx, dy }: PanResponderGestureState) => dy > startOfDrag && dy > Math.abs(dx);

/** A sheet that comes up over its page and goes away again. What it holds is there only as long as it can be seen. */
export function DismissibleSheet({ isOpen, title, onClose, gap, header, children }: ClosingSheetProps) {
  const { Colors } = useTheme();
  const [height, setHeight] = useState(0);
  const [isThere, setThere] = useState(isOpen);
  if (isOpen && !isThere) setThere(true);

  const [shift] = useState(() => new Animated.Value(1));
  // Until then a press beside it is the second one of somebody who has pressed twice to open it.
  const isUp = useRef(false);
  useEffect(() => {
    isUp.current = false;
    if (!height || !isThere) return;
    const move = Animated.timing(shift, {
      toValue: isOpen ? 0 : 1,
      duration: 280,
      useNativeDriver: supportsNativeDriver,
    });
    move.start(({ finished }) => {
      if (!finished) return;
      isUp.current = isOpen;
      if (!isOpen) setThere(false);
    });
    return () => move.stop();
  }, [shift, isOpen, isThere, height]);

  // A keyboard would otherwise stay on the page below.
  const sheet = useRef<ViewInstance>(null);
  useEffect(() => (isOpen ? moveFocusTo(sheet.current) : undefined), [isOpen]);

  const now = useLatest({ onClose, height });
  const [pan] = useState(() => {
    const end = ({ dy }: PanResponderGestureState) => {
      if (dy > swipeLength) now.current.onClose();
      else Animated.spring(shift, { toValue: 0, bounciness: 0, useNativeDriver: supportsNativeDriver }).start();
    };
    return PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_event, gesture) => isDownwards(gesture),
      // A finger that takes hold of it on its way up ends that movement.
      onPanResponderGrant: () => void (isUp.current = true),
      onPanResponderMove: (_event, { dy }) => shift.setValue(Math.max(0, dy) / now.current.height),
      onPanResponderRelease: (_event, gesture) => end(gesture),
      onPanResponderTerminate: (_event, gesture) => end(gesture),
      onPanResponderTerminationRequest: () => false,
    });
  });

  const opacity = shift.interpolate({ inputRange: [0, 1], outputRange: [0.45, 0], extrapolate: 'clamp' });
  const translateY = shift.interpolate({ inputRange: [0, 1], outputRange: [0, height || 1000] });
  return (
    <View
      style={[StyleSheet.absoluteFill, styles.area]}
      pointerEvents={isOpen ? 'auto' : 'none'}
      {...inertWhen(!isOpen)}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      {isThere && (
        <>
          <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity }]}>
            <Touchable
              aria-label={t('dialog_close_lowercase')}
              activeOpacity={1}
              onPress={() => isUp.current && onClose()}
              style={[StyleSheet.absoluteFill, styles.beside]}
            />
          </Animated.View>
          <Animated.View
            {...landmark('dialog', title)}
            ref={sheet}
            tabIndex={-1}
            style={[styles.sheet, { top: gap, backgroundColor: Colors.DefaultBackground, transform: [{ translateY }] }]}
          >
            <View {...pan.panHandlers} style={styles.header}>
              {header}
            </View>
            <View style={styles.content}>{children}</View>
          </Animated.View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { overflow: 'hidden' },
  backdrop: { backgroundColor: '#000000' },
  beside: { cursor: 'auto' },
  sheet: { position: 'absolute', left: 0, right: 0, bottom: 0, borderTopLeftRadius: 12, borderTopRightRadius: 12 },
  // In a browser the finger would scroll the page.
  header: Platform.select({ web: { touchAction: 'pan-x' } as object, default: {} }),
  content: { flex: 1, minHeight: 0 },
});
