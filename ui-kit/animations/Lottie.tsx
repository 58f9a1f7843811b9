import { type Ref, useCallback, useImperativeHandle, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { animationsEnabled } from '#/platform/animationsEnabled';
import { supportsNativeDriver } from '../base/supportsNativeDriver';
import { useMotionSafeEffect } from '../useMotionSafeEffect';
import type { AnimationScene } from './AnimationScene';

export interface LottiePlayer {
  /** Plays all of it once, or from one frame to another. */
  play(startFrame?: number, endFrame?: number): void;
  /** Stops and goes back to the first frame. */
  reset(): void;
}

export interface LottieProps {
  source: AnimationScene;
  /** Repeats an animation that plays by itself. */
  loop?: boolean;
  autoPlay?: boolean;
  resizeMode?: 'contain' | 'cover' | 'center';
  style?: StyleProp<ViewStyle>;
  ref?: Ref<LottiePlayer>;
}

/** Plays an `AnimationScene`. Without `autoPlay`, it shows the first frame until `play` is called. */
export function Lottie({ source, loop = true, autoPlay = false, resizeMode = 'contain', style, ref }: LottieProps) {
  const { frames, framesPerSecond, width, height, Draw } = source;
  const [frame] = useState(() => {
    // `Animated.loop` restarts at the initial value, so that must be 0. Users who want less motion see the last frame.
    const first = new Animated.Value(0);
    if (autoPlay) first.setValue(frames);
    return first;
  });
  const [box, setBox] = useState<{ width: number; height: number } | null>(null);

  const animate = useCallback(
    (start: number, end: number) => {
      frame.setValue(start);
      return Animated.timing(frame, {
        toValue: end,
        duration: (Math.max(end - start, 0) / framesPerSecond) * 1000,
        easing: Easing.linear,
        useNativeDriver: supportsNativeDriver,
      });
    },
    [frame, framesPerSecond],
  );

  useImperativeHandle(
    ref,
    () => ({
      play: (start = 0, end = frames) => (animationsEnabled.get() ? animate(start, end).start() : frame.setValue(end)),
      reset: () => frame.setValue(0),
    }),
    [animate, frame, frames],
  );

  const startAutoPlay = useCallback(() => {
    if (!autoPlay) return () => undefined;
    const run = animate(0, frames);
    const playing = loop ? Animated.loop(run) : run;
    playing.start();
    return () => {
      playing.stop();
      frame.setValue(frames);
    };
  }, [autoPlay, animate, frame, frames, loop]);
  useMotionSafeEffect(startAutoPlay);

  const fits = box && [box.width / width, box.height / height];
  const scale = !fits || resizeMode === 'center' ? 1 : resizeMode === 'cover' ? Math.max(...fits) : Math.min(...fits);
  return (
    <View
      aria-hidden
      style={[styles.frame, { aspectRatio: width / height }, style]}
      onLayout={({ nativeEvent }) => setBox(nativeEvent.layout)}
    >
      {box && (
        <View style={{ width, height, flexShrink: 0, transform: [{ scale }] }}>
          <Draw frame={frame} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
