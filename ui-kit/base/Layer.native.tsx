import { useEffect, useLayoutEffect, useState } from 'react';
import { Animated, Keyboard, StyleSheet } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { useIsScreenFocused } from '../useIsScreenFocused';
import { Announce } from '../widgets/Announce';
import type { LayerProps } from './Layer';
import { AboveScreens } from './LayerHost.native';

export type { LayerProps } from './Layer';

const fadeMs = 200;

/**
 * A full-screen overlay, hidden while its screen isn't focused. Not a React Native `Modal`: if one closes while another
 * opens, iOS may leave an empty window that blocks all touches.
 */
export function Layer({ title, visible = true, isClosing, animationType = 'none', ref, children }: LayerProps) {
  const isFocused = useIsScreenFocused();
  const isShown = visible && isFocused;
  const { isMounted, progress } = useFade(isShown, animationType === 'none' ? 0 : fadeMs);
  const { height } = useScreenSize();
  useLayoutEffect(() => {
    if (isShown) Keyboard.dismiss();
  }, [isShown]);
  if (!isMounted) return null;

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  const styles = { none: null, fade: { opacity: progress }, slide: { transform: [{ translateY }] } };
  return (
    <AboveScreens isOpen={isShown && !isClosing}>
      <Announce>{title}</Announce>
      <Animated.View ref={ref} style={[StyleSheet.absoluteFill, styles[animationType]]}>
        {children}
      </Animated.View>
    </AboveScreens>
  );
}

function useFade(isShown: boolean, duration: number) {
  const [progress] = useState(() => new Animated.Value(0));
  const [isFading, setFading] = useState(false);
  if (isShown && duration && !isFading) setFading(true);
  useEffect(() => {
    if (!isFading) return undefined;
    const fade = Animated.timing(progress, { toValue: isShown ? 1 : 0, duration, useNativeDriver: true });
    fade.start(({ finished }) => {
      if (finished && !isShown) setFading(false);
    });
    return () => fade.stop();
  }, [isFading, isShown, duration, progress]);
  return { isMounted: isShown || isFading, progress };
}
