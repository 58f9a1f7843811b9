import { type Ref, useCallback, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, AppState, Easing, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { drivesNatively } from '../base/drivesNatively';
import type { AnimationScene } from './AnimationScene';

export interface LottiePlayer {
  /** Plays all of it, or from one frame to another. */
  play(startFrame?: number, endFrame?: number): void;
  /** Stops and goes back to the first frame. */
  reset(): void;
}

export interface LottieProps {
  source: AnimationScene;
  loop?: boolean;
  autoPlay?: boolean;
  resizeMode?: 'contain' | 'cover' | 'center';
  style?: StyleProp<ViewStyle>;
  ref?: Ref<LottiePlayer>;
}

/** Plays one of our drawn animations. Without `autoPlay` it waits on its first frame. */
export function Lottie({ source, loop = true, autoPlay = false, resizeMode = 'contain', style, ref }: LottieProps) {
  const { frames, framesPerSecond, width, height, Draw } = source;
  const [frame] = useState(() => new Animated.Value(0));
  const [box, setBox] = useState<{ width: number; height: number } | null>(null);
  const isLooping = useRef(false);

  const play = useCallback(
    (startFrame = -1, endFrame = -1) => {
      const start = Math.max(startFrame, 0);
      const end = endFrame < 0 ? frames : endFrame;
      frame.stopAnimation();
      frame.setValue(start);
      const run = Animated.timing(frame, {
        toValue: end,
        duration: (Math.max(end - start, 0) / framesPerSecond) * 1000,
        easing: Easing.linear,
        useNativeDriver: drivesNatively,
      });
      // A part of an animation is shown once, whatever the whole does.
      isLooping.current = loop && startFrame < 0 && endFrame < 0;
      (isLooping.current ? Animated.loop(run) : run).start();
    },
    [frame, frames, framesPerSecond, loop],
  );

  const reset = useCallback(() => {
    isLooping.current = false;
    frame.stopAnimation();
    frame.setValue(0);
  }, [frame]);

  useImperativeHandle(ref, () => ({ play, reset }), [play, reset]);

  useEffect(() => {
    if (autoPlay) play();
    return () => frame.stopAnimation();
  }, [autoPlay, frame, play]);

  // This system forgets a running loop while the application is away.
  const lastState = useRef<string | null>(null);
  useEffect(() => {
    if (Platform.OS !== 'ios') return;
    const listener = AppState.addEventListener('change', (state) => {
      const wasAway = lastState.current === 'inactive' || lastState.current === 'background';
      if (wasAway && state === 'active' && isLooping.current) play();
      lastState.current = state;
    });
    return () => listener.remove();
  }, [play]);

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
