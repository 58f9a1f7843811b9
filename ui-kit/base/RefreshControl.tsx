import { cloneElement, type ReactElement, useRef, useState } from 'react';
import {
  ActivityIndicator,
  type GestureResponderEvent,
  type RefreshControlProps,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native';
import { useTheme } from '../theme';

interface Props extends RefreshControlProps {
  /** The scroll view, which React Native Web renders inside its refresh control. */
  children?: ReactElement<ScrollViewProps>;
}

// How far the user has to pull for a refresh, and how far the spinner follows.
const pullLength = 70;
const maxDistance = 90;

/** Returns true if something under the finger is scrolled down: pulling scrolls that up first. */
function isScrolled(from: unknown, frame: unknown): boolean {
  for (let node = from as Element | null; node && node !== frame; node = node.parentElement) {
    if (node.scrollTop > 0) return true;
  }
  return false;
}

/** Pull to refresh for browsers, where React Native Web's own control does nothing. */
export function RefreshControl({ refreshing, onRefresh, enabled = true, tintColor, style, children }: Props) {
  const { Colors, Elevation } = useTheme();
  const start = useRef<{ x: number; y: number } | null>(null);
  const [distance, setDistance] = useState(0);

  const press = ({ nativeEvent, target, currentTarget }: GestureResponderEvent) => {
    const [finger, another] = nativeEvent.touches;
    const isPull = enabled && !refreshing && finger && !another && !isScrolled(target, currentTarget);
    start.current = isPull ? { x: finger.pageX, y: finger.pageY } : null;
    setDistance(0);
  };
  const pull = ({ nativeEvent }: GestureResponderEvent) => {
    const [finger] = nativeEvent.touches;
    if (!start.current || !finger) return;
    const [across, down] = [finger.pageX - start.current.x, finger.pageY - start.current.y];
    // A gesture that begins sideways or upward is no pull, even if it turns downward.
    if (!distance && (down < 0 || Math.abs(across) > down)) start.current = null;
    else setDistance(Math.min(maxDistance, Math.max(0, down)));
  };
  const release = () => {
    if (distance >= pullLength) onRefresh?.();
    setDistance(0);
  };

  const top = refreshing ? pullLength : distance;
  return (
    <View
      style={[styles.frame, style]}
      onTouchStart={press}
      onTouchMove={pull}
      onTouchEnd={release}
      onTouchCancel={() => setDistance(0)}
    >
      {/* Keeps the browser from reloading the page when the list is pulled. */}
      {children && cloneElement(children, { style: [children.props.style, styles.scroller] })}
      {top > 0 && (
        <View
          pointerEvents="none"
          style={[
            styles.sign,
            Elevation.Level2,
            { backgroundColor: Colors.DefaultBackground, opacity: top / pullLength, transform: [{ translateY: top }] },
          ]}
        >
          <ActivityIndicator
            color={tintColor}
            animating={refreshing || distance >= pullLength}
            hidesWhenStopped={false}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flexGrow: 1, flexShrink: 1, overflow: 'hidden' },
  scroller: { overscrollBehaviorY: 'contain' } as object,
  sign: {
    position: 'absolute',
    top: -44,
    alignSelf: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
