import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useTheme } from '../theme';
import { useLatest } from '../useLatest';

export interface IStoryTimerProps {
  /** Running, held, or full; anything else is empty. */
  status?: string;
  /** Length of a full run, in ms. */
  totalTime?: number;
  /** What is left of the run when the bar appears, in ms. */
  remainingTime?: number;
  /** Called when a run has filled the bar undisturbed. */
  onComplete?: () => void;
  /** The bar fills without telling anybody. */
  showSingleProgress?: boolean;
  /** "reverse" shrinks from full to empty. */
  type?: string;
  defaultColor?: string;
  activeColor?: string;
  storyHeight?: number;
  borderRadius?: number;
}

// Lets a row of bars take its new length in before the run starts over.
const restartMs = 100;

/** One segment of a row of stories or questions: it fills while its turn lasts and says when it is full. */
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
    let run: Animated.CompositeAnimation | undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const start = () => {
      if (status !== 'active' || !totalTime) return;
      position.stopAnimation((reached) => {
        run = Animated.timing(position, {
          toValue: 100,
          duration: ((100 - reached) * totalTime) / 100,
          easing: Easing.linear,
          useNativeDriver: false,
        });
        run.start(({ finished }) => {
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

    // Ends a run in silence: whoever has closed the stories must not be moved on by one of them.
    return () => {
      clearTimeout(timer);
      run?.stop();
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
  // Stretched, and not widened: nothing around it has to be laid out anew for each step.
  bar: { position: 'absolute', left: 0, right: 0, top: 0, transformOrigin: 'left' },
});
