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

export interface DismissibleSheetProps {
  isOpen: boolean;
  /** Not visible. Screen readers say it when the sheet opens. */
  title: string | undefined;
  /** Called after a swipe down on the header, or a press beside the sheet. */
  onClose: () => void;
  /** The height that stays free above the sheet. */
  gap: number;
  /** The user can drag the sheet by it. */
  header?: ReactNode;
  children?: ReactNode;
}

// How far a finger moves until the sheet follows it, and until the sheet closes.
const dragThreshold = 8;
const closeThreshold = 80;

const isDownwards = ({ dx, dy }: PanResponderGestureState) => dy > dragThreshold && dy > Math.abs(dx);

/** A sheet that slides in over its parent. Its children are only mounted while it is visible. */
export function DismissibleSheet({ isOpen, title, onClose, gap, header, children }: DismissibleSheetProps) {
  const { Colors } = useTheme();
  const [height, setHeight] = useState(0);
  const [isMounted, setMounted] = useState(isOpen);
  if (isOpen && !isMounted) setMounted(true);

  const [shift] = useState(() => new Animated.Value(1));
  // Until then, a press beside the sheet is probably the second one of a double tap that opened it.
  const isFullyOpen = useRef(false);
  useEffect(() => {
    isFullyOpen.current = false;
    if (!height || !isMounted) return;
    const move = Animated.timing(shift, {
      toValue: isOpen ? 0 : 1,
      duration: 280,
      useNativeDriver: supportsNativeDriver,
    });
    move.start(({ finished }) => {
      if (!finished) return;
      isFullyOpen.current = isOpen;
      if (!isOpen) setMounted(false);
    });
    return () => move.stop();
  }, [shift, isOpen, isMounted, height]);

  // Otherwise the focus would stay on the screen below.
  const sheet = useRef<ViewInstance>(null);
  useEffect(() => (isOpen ? moveFocusTo(sheet.current) : undefined), [isOpen]);

  const latest = useLatest({ onClose, height });
  const [pan] = useState(() => {
    const end = ({ dy }: PanResponderGestureState) => {
      if (dy > closeThreshold) latest.current.onClose();
      else Animated.spring(shift, { toValue: 0, bounciness: 0, useNativeDriver: supportsNativeDriver }).start();
    };
    return PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_event, gesture) => isDownwards(gesture),
      // Dragging ends the opening animation before it can set this.
      onPanResponderGrant: () => void (isFullyOpen.current = true),
      onPanResponderMove: (_event, { dy }) => shift.setValue(Math.max(0, dy) / latest.current.height),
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
      {isMounted && (
        <>
          <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity }]}>
            <Touchable
              aria-label={t('dialog_close_lowercase')}
              activeOpacity={1}
              onPress={() => isFullyOpen.current && onClose()}
              style={[StyleSheet.absoluteFill, styles.backdropButton]}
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
  backdropButton: { cursor: 'auto' },
  sheet: { position: 'absolute', left: 0, right: 0, bottom: 0, borderTopLeftRadius: 12, borderTopRightRadius: 12 },
  // Otherwise browsers would scroll instead of dragging the sheet.
  header: Platform.select({ web: { touchAction: 'pan-x' } as object, default: {} }),
  content: { flex: 1, minHeight: 0 },
});
