/*
 * Slides a sheet between two resting places, collapsed and expanded, through one animated `shift`
 * that is 0 when expanded. The area's layout gives the height, from which the collapsed shift,
 * `travel`, follows. The handle, the wheel, the ref and the end of a drag all go through `move`,
 * which changes `isFull`; an effect then springs `shift` to its place. During a drag the pan
 * handlers write `shift` directly, and `isDragged` holds that effect back.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, PanResponder, type PanResponderGestureState, Platform, StyleSheet, View } from 'react-native';
import { supportsNativeDriver } from '../base/supportsNativeDriver';
import { ScrollHost } from '../base/ScrollHost';
import { Touchable } from '../base/Touchable';
import { t } from '../texts';
import { useTheme } from '../theme';
import { useLatest } from '../useLatest';
import { HeaderScrollContext } from './SheetHeaderScroll';

export interface BottomSheetHandle {
  expand(): void;
}

export interface BottomSheetProps {
  /** Returns how much of the collapsed sheet is visible, given the height of its parent. */
  restHeight: (areaHeight: number) => number;
  header?: ReactNode;
  children?: ReactNode;
  /** Called when the sheet is expanded or collapsed. */
  onMove?: (isFull: boolean) => void;
  ref?: Ref<BottomSheetHandle>;
}

// How far a finger moves until the sheet follows it, and until the sheet expands or collapses.
const dragThreshold = 8;
const snapThreshold = 50;

const isVertical = ({ dx, dy }: PanResponderGestureState) =>
  Math.abs(dy) > dragThreshold && Math.abs(dy) > Math.abs(dx);

/**
 * A sheet at the bottom of its parent that the user can expand, but not close. Lists inside only scroll while it is
 * expanded: before, swipes on them move the sheet.
 */
export function BottomSheet({ restHeight, header, children, onMove, ref }: BottomSheetProps) {
  const { Colors } = useTheme();
  const [height, setHeight] = useState(0);
  const [isFull, setFull] = useState(false);
  // State rather than a ref, because its change back to false has to run the effect below, which
  // springs the sheet to its place even if `isFull` stayed the same.
  const [isDragged, setDragged] = useState(false);
  const [shift] = useState(() => new Animated.Value(0));
  // How far the collapsed sheet is pushed down: 500 in an area 800 high with a `restHeight` of
  // 300. If `restHeight` returns more than the area has, it is 0 and both places coincide.
  const travel = Math.max(0, height - restHeight(height));

  const isPlaced = useRef(false);
  useEffect(() => {
    if (!height) return;
    // At the first known height the sheet starts below the edge and slides in. After later
    // changes, such as a rotation, it springs from where it is.
    if (!isPlaced.current) shift.setValue(height);
    isPlaced.current = true;
    const toValue = isFull ? 0 : travel;
    if (!isDragged) {
      Animated.spring(shift, { toValue, bounciness: 0, speed: 16, useNativeDriver: supportsNativeDriver }).start();
    }
  }, [height, travel, isFull, isDragged, shift]);

  // Calls that change nothing end here, so `onMove` only reports real changes.
  const move = (toFull: boolean) => {
    if (toFull === isFull) return;
    setFull(toFull);
    onMove?.(toFull);
  };
  // Without a dependency list the handle is renewed with each render, so its `move` compares with
  // the current `isFull`.
  useImperativeHandle(ref, () => ({ expand: () => move(true) }));

  const isHeaderScrolling = useRef(false);
  const [setHeaderScrolling] = useState(() => (isScrolling: boolean) => void (isHeaderScrolling.current = isScrolling));

  const latest = useLatest({ isFull, travel, move });
  // Created once, so that a render during a gesture doesn't replace the responders. Their
  // callbacks therefore read changing values through `latest`.
  const [pans] = useState(() => {
    const start = () => (latest.current.isFull ? 0 : latest.current.travel);
    // With a `travel` of 500, a collapsed sheet dragged by -120 follows to 380 and expands on
    // release, as 120 exceeds 50. After -30 it springs back to 500.
    const end = ({ dy }: PanResponderGestureState) => {
      setDragged(false);
      if (Math.abs(dy) > snapThreshold) latest.current.move(dy < 0);
    };
    const drag = {
      onPanResponderGrant: () => setDragged(true),
      onPanResponderMove: (_event: unknown, { dy }: PanResponderGestureState) =>
        shift.setValue(Math.min(latest.current.travel, Math.max(0, start() + dy))),
      onPanResponderRelease: (_event: unknown, gesture: PanResponderGestureState) => end(gesture),
      onPanResponderTerminate: (_event: unknown, gesture: PanResponderGestureState) => end(gesture),
      onPanResponderTerminationRequest: () => false,
    };
    return {
      header: PanResponder.create({
        ...drag,
        // Capturing takes a vertical drag before the views inside the header get it, while a press
        // that hardly moves still reaches the handle.
        onMoveShouldSetPanResponderCapture: (_event, gesture) => !isHeaderScrolling.current && isVertical(gesture),
      }),
      content: PanResponder.create({
        ...drag,
        onMoveShouldSetPanResponderCapture: (_event, gesture) => !latest.current.isFull && isVertical(gesture),
      }),
    };
  });

  const wheelProps = Platform.OS === 'web' && {
    onWheel: ({ deltaY }: { deltaY: number }) => deltaY > 0 && move(true),
  };

  // With a `travel` of 0 the collapsed sheet already shows everything, so its lists may scroll.
  // Otherwise the padding below equals the part pushed past the edge.
  const isLocked = !isFull && travel > 0;
  return (
    <View
      style={[StyleSheet.absoluteFill, styles.area]}
      pointerEvents="box-none"
      onLayout={(event) => setHeight(event.nativeEvent.layout.height)}
    >
      {height > 0 && (
        <Animated.View
          {...wheelProps}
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
            <HeaderScrollContext value={setHeaderScrolling}>{header}</HeaderScrollContext>
          </View>
          {/* Keeps the content of the collapsed sheet above the screen's edge. */}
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
  // With `hidden`, browsers would scroll to a focused control in the part below the edge.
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
  // Otherwise browsers would scroll instead of dragging the sheet.
  header: Platform.select({ web: { touchAction: 'none' } as object, default: {} }),
  handle: { alignSelf: 'center', paddingHorizontal: 24, paddingTop: 8, paddingBottom: 6 },
  bar: { width: 36, height: 4, borderRadius: 2 },
  content: { flex: 1, minHeight: 0 },
});
