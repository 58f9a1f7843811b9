import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, PanResponder, type PanResponderGestureState, Platform, StyleSheet, View } from 'react-native';
import { supportsNativeDriver } from '../base/supportsNativeDriver';
import { ScrollHost } from '../base/ScrollHost';
import { Touchable } from '../base/Touchable';
import { t } from '../texts';
import { useTheme } from '../theme';
import { useLatest } from '../useLatest';
import { HeaderTouch } from './SheetHeaderScroll';

export interface BottomSheetHandle {
  /** Draws the sheet up to its full height. */
  expand(): void;
}

export interface BottomSheetProps {
  /** How much of the sheet shows at first, given the height of the area that it lies in. */
  restHeight: (areaHeight: number) => number;
  header?: ReactNode;
  children?: ReactNode;
  /** Called each time the sheet goes up or down. */
  onMove?: (isFull: boolean) => void;
  ref?: Ref<BottomSheetHandle>;
}

// So far a finger has to move for the sheet to go with it, and then for the sheet to stay there.
const startOfDrag = 8;
const swipeLength = 50;

const isVertical = ({ dx, dy }: PanResponderGestureState) => Math.abs(dy) > startOfDrag && Math.abs(dy) > Math.abs(dx);

/**
 * A sheet over the lower part of its area that can be drawn up over all of it, and never away. Lists inside scroll
 * once it is up; before that, a finger that moves on them moves the sheet.
 */
export function BottomSheet({ restHeight, header, children, onMove, ref }: BottomSheetProps) {
  const { Colors } = useTheme();
  const [height, setHeight] = useState(0);
  const [isFull, setFull] = useState(false);
  const [isDragged, setDragged] = useState(false);
  const [shift] = useState(() => new Animated.Value(0));
  const travel = Math.max(0, height - restHeight(height));

  const isPlaced = useRef(false);
  useEffect(() => {
    if (!height) return;
    if (!isPlaced.current) shift.setValue(height);
    isPlaced.current = true;
    const toValue = isFull ? 0 : travel;
    if (!isDragged) {
      Animated.spring(shift, { toValue, bounciness: 0, speed: 16, useNativeDriver: supportsNativeDriver }).start();
    }
  }, [height, travel, isFull, isDragged, shift]);

  const move = (toFull: boolean) => {
    if (toFull === isFull) return;
    setFull(toFull);
    onMove?.(toFull);
  };
  useImperativeHandle(ref, () => ({ expand: () => move(true) }));

  const isHeaderTaken = useRef(false);
  const [takeHeader] = useState(() => (isTaken: boolean) => void (isHeaderTaken.current = isTaken));

  // The responders are made once and look up here what is the case when a finger moves.
  const now = useLatest({ isFull, travel, move });
  const [pans] = useState(() => {
    const start = () => (now.current.isFull ? 0 : now.current.travel);
    const end = ({ dy }: PanResponderGestureState) => {
      setDragged(false);
      if (Math.abs(dy) > swipeLength) now.current.move(dy < 0);
    };
    const drag = {
      onPanResponderGrant: () => setDragged(true),
      onPanResponderMove: (_event: unknown, { dy }: PanResponderGestureState) =>
        shift.setValue(Math.min(now.current.travel, Math.max(0, start() + dy))),
      onPanResponderRelease: (_event: unknown, gesture: PanResponderGestureState) => end(gesture),
      onPanResponderTerminate: (_event: unknown, gesture: PanResponderGestureState) => end(gesture),
      onPanResponderTerminationRequest: () => false,
    };
    return {
      header: PanResponder.create({
        ...drag,
        onMoveShouldSetPanResponderCapture: (_event, gesture) => !isHeaderTaken.current && isVertical(gesture),
      }),
      content: PanResponder.create({
        ...drag,
        onMoveShouldSetPanResponderCapture: (_event, gesture) => !now.current.isFull && isVertical(gesture),
      }),
    };
  });

  // A mouse wheel has no finger that the sheet could follow.
  const wheel = Platform.OS === 'web' && {
    onWheel: ({ deltaY }: { deltaY: number }) => deltaY > 0 && move(true),
  };

  const isLocked = !isFull && travel > 0;
  return (
    <View
      style={[StyleSheet.absoluteFill, styles.area]}
      pointerEvents="box-none"
      onLayout={(event) => setHeight(event.nativeEvent.layout.height)}
    >
      {height > 0 && (
        <Animated.View
          {...wheel}
          style={[styles.sheet, { backgroundColor: Colors.DefaultBackground, transform: [{ translateY: shift }] }]}
        >
          <View {...pans.header.panHandlers} style={styles.header}>
            <Touchable
              aria-label={t(isFull ? 'less' : 'more')}
              eventName="sheet_handle"
              hitSlop={10}
              style={styles.handle}
              onPress={() => move(!isFull)}
            >
              <View style={[styles.bar, { backgroundColor: Colors.ProgressBackground }]} />
            </Touchable>
            <HeaderTouch value={takeHeader}>{header}</HeaderTouch>
          </View>
          {/* What lies below the screen's edge is no room for the content. */}
          <View
            {...pans.content.panHandlers}
            style={[styles.content, !isDragged && isLocked && { paddingBottom: travel }]}
          >
            <ScrollHost value={{ isLocked }}>{children}</ScrollHost>
          </View>
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Most of the sheet lies below its area at first, and a browser would scroll there to what has the focus.
  area: { overflow: Platform.select({ web: 'clip' as 'hidden', default: 'hidden' }) },
  sheet: {
    flex: 1,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: -2 },
    shadowOpacity: 0.08,
    shadowRadius: 6,
    elevation: 8,
  },
  // In a browser the finger would scroll the page.
  header: Platform.select({ web: { touchAction: 'none' } as object, default: {} }),
  handle: { alignSelf: 'center', paddingHorizontal: 24, paddingTop: 8, paddingBottom: 6 },
  bar: { width: 36, height: 4, borderRadius: 2 },
  content: { flex: 1, minHeight: 0 },
});
