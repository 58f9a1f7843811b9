import type { ReactNode } from 'react';
import { memo, useEffect, useRef, useState } from 'react';
import { Animated, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { drivesNatively } from '../base/drivesNatively';
import { connectSlice } from '../connectSlice';
import { t, useLanguage } from '../texts';
import { useTheme } from '../theme';
import { useIsInFront } from '../useIsInFront';
import { DotsIndicator } from './DotsIndicator';
import { OverScreen } from './OverScreen';

export interface ILoaderProps {
  isLoading?: boolean;
  /** False keeps the loader inside its owner's area. */
  fullSize?: boolean;
  backdropColor?: string;
  /** The longest time that the loader stays, in ms, however long the loading goes on. */
  delay?: number;
  activityIndicatorContainerStyle?: StyleProp<ViewStyle>;
  activityIndicatorColor?: string;
  activityIndicatorSize?: number;
  /** Drawn in place of the dots. */
  children?: ReactNode;
}

/** True from the start of a loading until the first of the windows opened since then has run out. */
function useWindow(isLoading: boolean, delay: number | undefined): boolean {
  const [isOpen, setOpen] = useState(false);
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);

  useEffect(() => {
    if (!delay || !isLoading) return;
    setOpen(true);
    timers.current.push(setTimeout(() => setOpen(false), delay));
  }, [delay, isLoading]);
  useEffect(() => {
    const started = timers.current;
    return () => started.forEach(clearTimeout);
  }, []);

  return !delay || isOpen;
}

/** A busy indicator over the screen. It keeps further presses away, save on iOS, where it lets them through. */
export const Loader = memo(function Loader({
  isLoading = false,
  fullSize = true,
  backdropColor = '#000000D0',
  delay,
  activityIndicatorContainerStyle,
  activityIndicatorColor,
  activityIndicatorSize = 10,
  children,
}: ILoaderProps) {
  const { Colors } = useTheme();
  useLanguage();
  const isInWindow = useWindow(isLoading, delay);
  const isInFront = useIsInFront();
  if (!isLoading || !isInWindow) return null;

  const indicator = (
    <View style={[styles.indicator, activityIndicatorContainerStyle]} role="progressbar" aria-label={t('loading')}>
      {children ?? <DotsIndicator color={activityIndicatorColor ?? Colors.AccentColor} size={activityIndicatorSize} />}
    </View>
  );
  if (Platform.OS === 'ios') {
    return (
      <View style={[StyleSheet.absoluteFill, styles.area]} pointerEvents="none">
        {indicator}
      </View>
    );
  }
  const dimmed = (
    <Dimming style={!fullSize && StyleSheet.absoluteFill} color={backdropColor}>
      {indicator}
    </Dimming>
  );
  if (!fullSize) return dimmed;
  // A screen that reloads behind another one must not keep people from the one that they see.
  return isInFront && <OverScreen>{dimmed}</OverScreen>;
});

const quickAnswerMs = 150;

/** Dims slowly, so that an answer that comes at once doesn't make the screen flicker. */
function Dimming({ color, style, children }: { color: string; style: StyleProp<ViewStyle>; children: ReactNode }) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: 1,
      delay: quickAnswerMs,
      duration: 250,
      useNativeDriver: drivesNatively,
    });
    fade.start();
    return () => fade.stop();
  }, [opacity]);
  return <Animated.View style={[styles.area, style, { backgroundColor: color, opacity }]}>{children}</Animated.View>;
}

/** A full-screen loader that shows while one of the watched requests of a slice is running. */
export const createLoader = connectSlice(Loader, () => ({ fullSize: true }));

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', zIndex: 100 },
  indicator: { height: 100, borderRadius: 10, alignItems: 'center', justifyContent: 'center', zIndex: 1 },
});
