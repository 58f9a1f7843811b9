import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useTheme } from '../theme';
import { useLatest } from '../useLatest';

export interface IStoryTimerProps {
  /** `active` runs, `stop` pauses, and `complete` is full. With anything else, the bar is empty. */
  status?: string;
  /** The time until the bar is full, in ms. */
  totalTime?: number;
  /** How much of that is left when the bar appears, in ms. */
  remainingTime?: number;
  /** Called when the bar is full after running, but not when it is stopped. */
  onComplete?: () => void;
  /** Doesn't call `onComplete`. */
  showSingleProgress?: boolean;
  /** "reverse" shrinks from full to empty. */
  type?: string;
  defaultColor?: string;
  activeColor?: string;
  storyHeight?: number;
  borderRadius?: number;
}

// The pause before the bar starts over with a new `totalTime`.
const restartMs = 100;

/** One of several bars in a row, one for each story or question. It fills while that one is shown. */
export function StoryTimer({
  status = 'inactive',
  totalTime = 0,
  remainingTime,
  onComplete,
  showSingleProgress,
  type,
  defaultColor,
  activeColor,
  storyHeight = 3,
  borderRadius = 2,
}: IStoryTimerProps) {
  const { Colors } = useTheme();
  const passed = totalTime && remainingTime ? Math.max(0, (1 - remainingTime / totalTime) * 100) : 0;
  const [position] = useState(() => new Animated.Value(passed));
  const latest = useLatest({ onComplete, showSingleProgress });

  const previousTime = useRef(totalTime);
  useEffect(() => {
    let animation: Animated.CompositeAnimation | undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const start = () => {
      if (status !== 'active' || !totalTime) return;
      position.stopAnimation((reached) => {
        animation = Animated.timing(position, {
          toValue: 100,
          duration: ((100 - reached) * totalTime) / 100,
          easing: Easing.linear,
          useNativeDriver: false,
        });
        animation.start(({ finished }) => {
          const { showSingleProgress: isSilent, onComplete: complete } = latest.current;
          if (finished && !isSilent) complete?.();
        });
      });
    };

    const isNewLength = previousTime.current !== totalTime;
    previousTime.current = totalTime;
    if (isNewLength || (status !== 'active' && status !== 'stop')) position.setValue(0);
    if (isNewLength) timer = setTimeout(start, restartMs);
    else start();

    // Stopping doesn't call `onComplete`: the user may have closed the stories, so the next one must not open.
    return () => {
      clearTimeout(timer);
      animation?.stop();
    };
  }, [position, status, totalTime, latest]);

  const outputRange = type === 'reverse' ? [1, 0] : [0, 1];
  const scaleX = status === 'complete' ? 1 : position.interpolate({ inputRange: [0, 100], outputRange });
  const shape = { height: storyHeight, borderRadius };
  return (
    <View style={styles.segment}>
      <View style={[shape, styles.track, { backgroundColor: defaultColor ?? Colors.DefaultBackground }]} />
      <Animated.View
        style={[
          shape,
          styles.bar,
          { transform: [{ scaleX }], backgroundColor: activeColor ?? Colors.DefaultBackground },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  segment: { flex: 1, margin: 3 },
  track: { opacity: 0.5 },
  // Scaled instead of widened, which would need a new layout for each frame.
  bar: { position: 'absolute', left: 0, right: 0, top: 0, transformOrigin: 'left' },
});
